import { put, select } from 'typed-redux-saga';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { TicketingRoutes } from '@/navigation/routeNames';
import { isRouteOpen } from '@/navigation/selectors';
import { coveredUses, isStillToCome } from '../rules/cover';
import { removeTrivoVoucherFromBasket } from '../state/actions';
import { getTrivoVoucherBasket } from '../state/selectors';

/**
 * A use leaves the basket with its day, as do the partners' products that a subscription leaves without cover. What is
 * being paid stays: its status shows it. Answers whether the basket has changed.
 */
export function* dropPastUsesSaga() {
  if (yield* select(isRouteOpen, TicketingRoutes.PaymentProcessing)) return false;
  const basket = yield* select(getTrivoVoucherBasket);
  const left = coveredUses(basket.filter(isStillToCome), yield* select(getReceivables));
  if (left.length === basket.length) return false;
  yield* put(removeTrivoVoucherFromBasket(left));
  return true;
}
