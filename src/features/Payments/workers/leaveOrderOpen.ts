import { put } from 'typed-redux-saga';
import { syncOrdersInBackground } from '@/features/Purchases/state/purchases/actions';
import { reset } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { leaveOrderOpen } from '../state/actions';

/** Over the tabs alone: no way leads back from it to a pay button. */
export const showPurchaseStatus = (purchaseId: string) =>
  reset([{ routeName: 'App' }, { routeName: TicketingRoutes.PurchaseStatus, params: { purchaseId } }]);

/** The reducers have ended the checkout and the purchase, so the order can be watched. */
export function* leaveOrderOpenSaga({ payload: { orderId } }: ReturnType<typeof leaveOrderOpen>) {
  yield* put(syncOrdersInBackground());
  yield* put(showPurchaseStatus(orderId));
}
