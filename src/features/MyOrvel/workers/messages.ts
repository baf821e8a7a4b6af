/*
 * Keeps the inbox list in the store in step with the service. Reading, marking and deleting all go
 * through replaceMessages, which expects each inboxApi call to answer the whole new list and puts
 * that in place of the old one.
 */
import { call, put, select } from 'typed-redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { back } from '@/navigation/actions';
import { getAppState } from '@/store/app/selectors';
import { inboxApi } from '../api/inboxApi';
import type { InboxMessage } from '../records';
import { type deleteMessage, type markMessageAsRead, setMessages } from '../state/communication/actions';

/** Answers whether it worked. If not, the list stays as it was and the traveller is told nothing. */
function* replaceMessages(read: () => Promise<InboxMessage[]>) {
  try {
    yield* put(setMessages({ messages: yield* call(read) }));
    return true;
  } catch (failure) {
    yield* put(logOrvelError(toOrvelError(failure, ErrorTypes.MYORVEL_FETCH_MESSAGES_ERROR)));
    return false;
  }
}

export function* syncMessagesSaga() {
  // In any other app state nothing is read, and the list stays as it is.
  if ((yield* select(getAppState)) === 'active') yield* replaceMessages(inboxApi.getMessages);
}

export function* markMessageSaga({ payload: { message, isRead } }: ReturnType<typeof markMessageAsRead>) {
  yield* replaceMessages(() => inboxApi.markMessageAsRead(message, isRead));
}

export function* deleteMessageSaga({ payload: { message, routeKey } }: ReturnType<typeof deleteMessage>) {
  // The screen closes after the new list is stored. When the deletion fails it stays open, with
  // its message still in the list.
  if (yield* replaceMessages(() => inboxApi.deleteMessage(message))) yield* put(back(routeKey));
}
