import { put, select } from 'typed-redux-saga';
import { getUser, isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { getJWTSaga } from '@/features/MyOrvel/workers/getJWT';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import { navigate } from '@/navigation/actions';
import { PurchasesRoutes, TicketingRoutes } from '@/navigation/routeNames';

/** An order needs a traveller with a token that lasts: anybody else logs in first. */
export function* initCheckoutSaga() {
  const canOrder = (yield* select(isAuthenticated)) && (yield* getJWTSaga(false)) && (yield* select(getUser));
  if (canOrder) yield* put(navigate(TicketingRoutes.Checkout));
  // Uses of vouchers are chosen among the purchases, and the way back leads there.
  else if (yield* select(isBuyingWithVouchers))
    yield* put(navigate(TicketingRoutes.AccountLogin, { from: PurchasesRoutes.PurchasesOverView }));
  else yield* put(navigate(TicketingRoutes.AccountLogin));
}
