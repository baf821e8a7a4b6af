import { put, select, take } from 'typed-redux-saga';
import { back, isRouterAction, navigate, reset } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { getOpenRoute, isRouteOpen } from '@/navigation/selectors';
import type { RootState } from '@/store/state';

/* The processing screen has no way out of its own: whichever worker finds the traveller there owes them one. */

const { PaymentProcessing, PaymentWebView, PurchaseStatus } = TicketingRoutes;

export const isPaymentPageOpen = (state: RootState) => isRouteOpen(state, PaymentWebView);

/** Also under a screen that a link has opened meanwhile, but not under the payment page. */
export const isKeptWaiting = (state: RootState) =>
  isRouteOpen(state, PaymentProcessing) && !isPaymentPageOpen(state);

/** A link can lead out of a purchase, and then nobody is owed a way on. */
export function* untilNobodyWaits() {
  while (yield* select(isRouteOpen, PaymentProcessing)) yield* take(isRouterAction);
}

/** Over the tabs alone: no way leads back from it to a pay button. */
export const showPurchaseStatus = (purchaseId: string) =>
  reset([{ routeName: 'App' }, { routeName: PurchaseStatus, params: { purchaseId } }]);

/** Goes on to a screen of the purchase. One that is not open yet must not have the payment's screens behind it. */
export function* moveOnTo(routeName: 'Checkout' | 'CreditCardInformation' | 'PaymentProcessing') {
  if (!(yield* select(isRouteOpen, routeName))) {
    for (const screen of [PaymentWebView, PaymentProcessing]) {
      const route = yield* select(getOpenRoute, screen);
      if (route) yield* put(back(route.key));
    }
  }
  yield* put(navigate(routeName));
}
