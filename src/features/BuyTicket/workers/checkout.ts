import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';
import { getIngenicoRequestTimeoutInterval, isKolvoEnabled } from '@/config/settings';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { ingenicoClient } from '@/features/Payments/api/ingenicoClient';
import type { PaymentProduct } from '@/features/Payments/records';
import { needMoreCardDetails } from '@/features/Payments/rules/savedMethods';
import { setPurchaseStatusMessage } from '@/features/Payments/state/actions';
import { getSelectedPaymentMethod } from '@/features/Payments/state/methodSelectors';
import { getPaymentSessionSaga } from '@/features/Payments/workers/session';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import { dropPastUsesSaga } from '@/features/Trivo/workers/pastUses';
import { translate } from '@/i18n/translate';
import { isRouterAction, navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import { inTime } from '@/store/inTime';
import { needsPayment } from '../rules/order';
import { type checkout, checkoutFailure, setTicketTravelClass } from '../state/actions';
import {
  getVisiblePurchaseCost,
  isBasketReadyToOrder,
  stalloItemHasTravelerCard,
} from '../state/basketSelectors';
import { toLogin } from './initCheckout';
import { placeOrderSaga } from './placeOrder';

const type = ErrorTypes.SALES_CHECKOUT_ERROR;

/** While one of these is on show, the basket has its order, and that may be paid. */
const routesOfAnOrder: readonly string[] = [
  TicketingRoutes.PaymentProcessing,
  TicketingRoutes.PaymentWebView,
  TicketingRoutes.PurchaseStatus,
  TicketingRoutes.TrivoVPurchaseStatus,
];

/** The traveller has turned to something else, and no longer waits for the card form. */
const turnsAway = isAnyOf(isRouterAction, setTicketTravelClass);

/** The session is asked for again: the checkout may have stood open for hours. */
function* loadProduct({ id }: PaymentProduct) {
  const { context, paymentProduct } = ingenicoClient.api;
  yield* getPaymentSessionSaga();
  context.set({ amountValue: yield* select(getVisiblePurchaseCost) });
  const details = yield* inTime(() => paymentProduct.get(id), {
    type,
    timeoutMs: getIngenicoRequestTimeoutInterval(),
  });
  if (!details)
    throw new OrvelError(type, {
      category: ErrorCategories.NO_DATA_RETURN,
      message: 'No timeout and no payment data',
    });
}

function* loadUnlessLeft(product: PaymentProduct) {
  return yield* race([call(loadProduct, product), take(turnsAway)]);
}

/** The form checks a card against the product that the provider's SDK has loaded. */
function* openCardFormSaga(product: PaymentProduct) {
  const [, hasLeft] = yield* whileLoading(loadUnlessLeft(product));
  if (!hasLeft) yield* put(navigate(TicketingRoutes.CreditCardInformation));
}

function* failCheckoutSaga(failure: unknown, isWithVouchers: boolean) {
  const error = toOrvelError(failure, type);
  triggerHaptic(HapticEvents.SALES_CHECKOUT_FAILED);
  yield* put(checkoutFailure(error));
  // Also below a login: one step back from that must not be the processing screen.
  yield* put(navigate(TicketingRoutes.Checkout));
  if (!(yield* select(isAuthenticated))) yield* put(toLogin(isWithVouchers));
  // What has a text of its own was told with the order.
  else if (!error.messageKey) yield* put(showToast({ text: translate('checkout.errors.undefined') }));
}

/** The screen has no button while it is so, but the card form has its own. */
function* isCarParkWithoutCard() {
  return isKolvoEnabled() && !(yield* select(stalloItemHasTravelerCard));
}

/** The pay button: asks for what is still missing to pay, or else orders the basket. */
export function* checkoutPurchase({ payload: { cardDetails } }: ReturnType<typeof checkout>) {
  // A session that ends on the way takes the basket with it.
  const isWithVouchers = yield* select(isBuyingWithVouchers);
  try {
    if (routesOfAnOrder.includes((yield* select(getActiveRoute)).routeName)) return;
    // The checkout may have stood open over midnight.
    const hasChanged = yield* dropPastUsesSaga();
    if (hasChanged || !(yield* select(isBasketReadyToOrder)) || (yield* isCarParkWithoutCard())) {
      // From the card form: the checkout shows what has become of the basket.
      yield* put(navigate(TicketingRoutes.Checkout));
      return;
    }

    const cost = yield* select(getVisiblePurchaseCost);
    const isPaymentNeeded = needsPayment(cost);
    const selected = yield* select(getSelectedPaymentMethod);
    const product = selected.paymentProduct;
    // The page on which vouchers are paid asks for the card itself.
    const asksForCard = !cardDetails && needMoreCardDetails(selected) && !isWithVouchers;
    yield* put(setPurchaseStatusMessage({ message: translate('payments.processing.order') }));

    if (isPaymentNeeded && !product) yield* put(navigate(TicketingRoutes.NewPaymentMethod));
    else if (isPaymentNeeded && product && asksForCard) yield* openCardFormSaga(product);
    else yield* placeOrderSaga(cost, cardDetails);
  } catch (failure) {
    yield* failCheckoutSaga(failure, isWithVouchers);
  }
}
