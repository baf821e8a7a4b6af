import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/store/state';
import type { InboxMessage } from '../../records';

export const getMyOrvelReducer = (state: RootState) => state.communication;
export const getMessages = (state: RootState) => getMyOrvelReducer(state).messages;

const filterUnreadMessages = (messages: readonly InboxMessage[]) => messages.filter(({ isRead }) => !isRead);

export const getNumberOfUnreadMessages = createSelector(
  getMessages,
  (messages) => filterUnreadMessages(messages).length,
);
