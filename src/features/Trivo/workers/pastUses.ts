import { put, select } from 'typed-redux-saga';
import { TicketingRoutes } from '@/navigation/routeNames';
import { isRouteOpen } from '@/navigation/selectors';
import { readDate, startOfToday } from '@/utils/dates/date';
import type { TrivoVoucherBasketItem } from '../records';
import { quotedDays } from '../rules/quotedDays';
import { removeTrivoVoucherFromBasket } from '../state/actions';
import { getTrivoVoucherBasket } from '../state/selectors';

function isStillToCome({ quote }: TrivoVoucherBasketItem) {
  const { first } = quotedDays(quote);
  return first === undefined || !readDate(first).isBefore(startOfToday());
}

/**
 * A use is priced for its day, and leaves the basket with it. What is being paid stays: its status shows it. Answers
 * whether the basket has changed.
 */
export function* dropPastUsesSaga() {
  if (yield* select(isRouteOpen, TicketingRoutes.PaymentProcessing)) return false;
  const basket = yield* select(getTrivoVoucherBasket);
  const left = basket.filter(isStillToCome);
  if (left.length === basket.length) return false;
  yield* put(removeTrivoVoucherFromBasket(left));
  return true;
}
