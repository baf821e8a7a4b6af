import { put, select } from 'typed-redux-saga';
import { getUser, isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { getJWTSaga } from '@/features/MyOrvel/workers/getJWT';
import { navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';

/** An order needs a traveller with a token that lasts: anybody else logs in first. */
export function* initCheckoutSaga() {
  const canOrder = (yield* select(isAuthenticated)) && (yield* getJWTSaga(false)) && (yield* select(getUser));
  yield* put(navigate(canOrder ? TicketingRoutes.Checkout : TicketingRoutes.AccountLogin));
}
