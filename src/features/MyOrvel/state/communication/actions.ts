import { createAction } from '@reduxjs/toolkit';
import type { InboxMessage } from '../../records';

export const SET_MESSAGES = 'ORVEL/SET_MESSAGES';

export const setMessages = createAction<{ messages: InboxMessage[] }>(SET_MESSAGES);

export const markMessageAsRead = createAction<{ message: InboxMessage; isRead: boolean }>(
  'ORVEL/MARK_MESSAGE_AS_READ',
);

/** `routeKey` names the screen that shows the message: it closes once the message is gone. */
export const deleteMessage = createAction<{ message: InboxMessage; routeKey: string }>(
  'ORVEL/DELETE_MESSAGE',
);
