import type { Action } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import type { TextKey } from '@/i18n/translate';
import { saveIfLasting, saveToPay } from '@/store/saveNow';
import type { sendToSales } from './askSales';
import { changeSales } from './changeSales';

const type = ErrorTypes.SALES_CREATE_ORDER_ERROR;
const notKept: TextKey = 'checkout.orderError.notKept';

export const orderQuestion = {
  type,
  ifLate: 'Timeout error',
  ifEmpty: 'No data in response',
  showLoginNeededAlert: true,
} as const;

/** It throws on a device that can't keep an order. Whoever was signed out meanwhile will hear of that. */
export function* insistOnSaving() {
  if ((yield* saveToPay()) || !(yield* select(isAuthenticated))) return;
  throw new OrvelError(type, { message: 'The order could not be saved', messageKey: notKept });
}

type Way<Made extends object> = {
  /** Keeps the press. */
  keep: Action;
  /** For one that has come to nothing. */
  forget: Action;
  ask: Parameters<typeof sendToSales<Made>>[0];
  /** What the press has come to at the service, as far as that shows it; called until it answers something. */
  settle: Parameters<typeof changeSales<Made>>[0];
  mustBeKept: boolean;
};

/** Sends an order once. As long as nobody knows what has become of it, the press that has sent it is kept. */
export function* sendOrder<Made extends object>({ keep, forget, ask, settle, mustBeKept }: Way<Made>) {
  yield* put(keep);
  try {
    // After a kill, the next press has to know that there may be an order.
    yield* mustBeKept ? insistOnSaving() : saveIfLasting();
    return yield* changeSales(settle, ask, orderQuestion);
  } catch (failure) {
    if (!isUnanswered(toOrvelError(failure, type))) yield* put(forget);
    throw failure;
  }
}
