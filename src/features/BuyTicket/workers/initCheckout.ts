import { call, put, select } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { getJWTSaga, tellWhyNoToken } from '@/features/MyOrvel/workers/getJWT';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import { navigate } from '@/navigation/actions';
import { PurchasesRoutes, TicketingRoutes } from '@/navigation/routeNames';

/** Uses of vouchers are chosen among the purchases, and the way back leads there. */
export const toLogin = (isWithVouchers: boolean) =>
  navigate(
    TicketingRoutes.AccountLogin,
    isWithVouchers ? { from: PurchasesRoutes.PurchasesOverView } : undefined,
  );

/** An order needs a traveller with a token that lasts. A visitor, or one whose session has ended, logs in first. */
export function* initCheckoutSaga() {
  const token = (yield* select(getSignedInUser)) && (yield* whileLoading(getJWTSaga(false)));
  if (yield* select(getSignedInUser)) {
    if (token) yield* put(navigate(TicketingRoutes.Checkout));
    else yield* call(tellWhyNoToken);
  } else yield* put(toLogin(yield* select(isBuyingWithVouchers)));
}
