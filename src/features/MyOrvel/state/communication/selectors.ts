import type { RootState } from '@/store/rootReducer';

export const getNumberOfUnreadMessages = (state: RootState) =>
  state.communication.messages.filter(({ isRead }) => !isRead).length;
