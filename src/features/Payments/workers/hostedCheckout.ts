import { call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { getTravelAlertsTimeoutDelay } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { checkoutFailure } from '@/features/BuyTicket/state/actions';
import { isOrderReady } from '@/features/Purchases/rules/orderStatus';
import { createOrderSuccess, updateUses } from '@/features/Purchases/state/purchases/actions';
import type { UnansweredUses } from '@/features/Sales/records/orders';
import {
  areCarriedOut,
  findUsageAgreementsSaga,
  followVoucherOrderSaga,
  type PaymentVerdict,
  untilCarriedOut,
} from '@/features/Trivo/workers/usageAgreements';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { inTime } from '@/store/inTime';
import { ingenicoClient } from '../api/ingenicoClient';
import { tell } from '../effects/alerts';
import { isPageAddress } from '../rules/addresses';
import {
  leaveOrderOpen,
  leavePaymentWindow,
  processIngenicoWebviewPayment,
  setPurchaseStatusMessage,
  togglePaymentRedirectModal,
} from '../state/actions';
import { isKeptWaiting, isPaymentPageOpen, moveOnTo, untilNobodyWaits } from './paymentScreens';

const type = ErrorTypes.SALES_HOSTED_CHECKOUT_ERROR;

/** The provider gets this long to hear of the payment, and the sales service to hear of its success. */
const HEAD_START_MS = 2000;
const VALIDATION_MS = 3000;

const say = (line: 'payment' | 'paymentSuccess' | 'cancelingOrder') =>
  setPurchaseStatusMessage({ message: translate(`payments.processing.${line}`) });

/** Only "FAILED" is a failure. All else, no answer among it, may have been paid. */
function* askStatus(paymentId: string): SagaGenerator<PaymentVerdict> {
  try {
    const { status } = yield* inTime(() => ingenicoClient.api.hostedCheckout.getStatus({ paymentId }), {
      type,
      // No slip: this question has no setting of its own, and shares the travel alerts' time.
      timeoutMs: getTravelAlertsTimeoutDelay(),
    });
    if (status === 'FAILED') return 'refused';
    return status === 'SUCCESS' ? 'paid' : 'unknown';
  } catch {
    return 'unknown';
  }
}

/** Asks whether those uses are paid. A yes is kept at once: the app may end before they are carried out. */
export function* askPayment({ orderedAt, paymentId }: UnansweredUses) {
  const verdict = paymentId ? yield* askStatus(paymentId) : 'unknown';
  if (verdict === 'paid') yield* put(updateUses({ orderedAt, isFree: true, confirmedAt: Date.now() }));
  return verdict;
}

/** Nothing was taken: the checkout ends, and the basket can be paid again. */
export function* backToCheckout() {
  yield* put(checkoutFailure(''));
  if (yield* select(isKeptWaiting)) yield* moveOnTo(TicketingRoutes.Checkout);
}

/**
 * Leads back to the checkout, unless the page was paid all the same, or nobody can tell. An order may be listed unpaid.
 * Answers whether it surely is.
 */
function* cancelVoucherOrder(createdDateTime: string, mayBePaid = false) {
  if (mayBePaid) yield* delay(HEAD_START_MS + VALIDATION_MS);
  try {
    const order = yield* findUsageAgreementsSaga(createdDateTime);
    if (order && (mayBePaid || order.some(isOrderReady))) {
      yield* put(areCarriedOut(order) ? createOrderSuccess({ order }) : leaveOrderOpen({ isPaid: false }));
      return false;
    }
  } catch {
    // The page has told that nothing was taken, unless the traveller has closed it.
    if (mayBePaid) {
      yield* put(leaveOrderOpen({ isPaid: false }));
      return false;
    }
  }
  yield* backToCheckout();
  return !mayBePaid;
}

function* showProcessing(line: Parameters<typeof say>[0]) {
  yield* put(togglePaymentRedirectModal({ isVisible: false }));
  yield* put(say(line));
  if (yield* select(isPaymentPageOpen)) yield* moveOnTo(TicketingRoutes.PaymentProcessing);
}

/** Sees to the order for which that page was opened, and answers whether it is surely unpaid. */
function* processIngenicoWebviewPaymentSaga(
  { payload: { id, isCancelled, mayBePaid } }: ReturnType<typeof processIngenicoWebviewPayment>,
  createdDateTime: string,
  press: UnansweredUses,
) {
  yield* showProcessing(isCancelled ? 'cancelingOrder' : 'payment');
  if (isCancelled) return yield* cancelVoucherOrder(createdDateTime, mayBePaid);
  yield* put(updateUses({ orderedAt: press.orderedAt, paymentId: id, tab: undefined }));
  yield* delay(HEAD_START_MS);
  const verdict = yield* followVoucherOrderSaga(createdDateTime, 'unknown', function* () {
    const told = yield* askPayment({ ...press, paymentId: id });
    if (told === 'paid') {
      yield* delay(VALIDATION_MS);
      yield* put(say('paymentSuccess'));
    }
    return told;
  });
  if (verdict !== 'refused') return false;
  triggerHaptic(HapticEvents.SALES_PAYMENT_FAILED);
  yield* call(() => tell('payments.errors.paymentFailed'));
  yield* backToCheckout();
  return true;
}

/** Whoever has closed the page's own window may have paid there. Until they go on, only the order can tell. */
function* findOrderOnceLeft(createdDateTime: string) {
  while (true) {
    yield* take(leavePaymentWindow);
    const order = yield* untilCarriedOut(createdDateTime);
    if (order) return order;
  }
}

/**
 * Has an order paid on the provider's page, and sees it through to its end. Answers whether it is surely unpaid. It
 * throws only without a page.
 */
export function* payOnHostedPageSaga(
  paymentUrl: string | undefined,
  createdDateTime: string,
  press: UnansweredUses,
): SagaGenerator<boolean> {
  if (!isPageAddress(paymentUrl)) throw new OrvelError(type, { message: 'There is no page to pay on' });
  // A link has led away while the order was made. Nobody has seen its page, so nobody has paid there.
  if (!(yield* select(isKeptWaiting))) {
    yield* backToCheckout();
    return true;
  }
  yield* put(navigate(TicketingRoutes.PaymentWebView, { paymentUrl }));
  const { returned, order } = yield* race({
    returned: take(processIngenicoWebviewPayment),
    order: call(findOrderOnceLeft, createdDateTime),
    isLeft: call(untilNobodyWaits),
  });
  if (returned) return yield* processIngenicoWebviewPaymentSaga(returned, createdDateTime, press);
  if (order) {
    yield* showProcessing('paymentSuccess');
    yield* put(createOrderSuccess({ order }));
  } else yield* put(leaveOrderOpen({ isPaid: false }));
  return false;
}
