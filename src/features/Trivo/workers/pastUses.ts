import { put, select } from 'typed-redux-saga';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { TicketingRoutes } from '@/navigation/routeNames';
import { isRouteOpen } from '@/navigation/selectors';
import { readDate, startOfToday } from '@/utils/dates/date';
import type { TrivoVoucherBasketItem } from '../records';
import { coveredUses } from '../rules/cover';
import { quotedDays } from '../rules/quotedDays';
import { removeTrivoVoucherFromBasket } from '../state/actions';
import { getTrivoVoucherBasket } from '../state/selectors';

function isStillToCome({ quote }: TrivoVoucherBasketItem) {
  const { first } = quotedDays(quote);
  return first === undefined || !readDate(first).isBefore(startOfToday());
}

/**
 * A use is priced for its day, and leaves the basket with it, as do the partners' products that a subscription leaves
 * without cover. What is being paid stays: its status shows it. Answers whether the basket has changed.
 */
export function* dropPastUsesSaga() {
  if (yield* select(isRouteOpen, TicketingRoutes.PaymentProcessing)) return false;
  const basket = yield* select(getTrivoVoucherBasket);
  const left = coveredUses(basket.filter(isStillToCome), yield* select(getReceivables));
  if (left.length === basket.length) return false;
  yield* put(removeTrivoVoucherFromBasket(left));
  return true;
}
