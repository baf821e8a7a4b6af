import type { RootState } from '@/store/state';

export const getNumberOfUnreadMessages = (state: RootState) =>
  state.communication.messages.filter(({ isRead }) => !isRead).length;
