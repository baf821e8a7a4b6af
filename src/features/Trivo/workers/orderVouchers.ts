import { put, select } from 'typed-redux-saga';
import { alert } from '@/designSystem/overlays/alert';
import { getPaymentIsNeeded } from '@/features/BuyTicket/state/basketSelectors';
import { leaveOrderOpen } from '@/features/Payments/state/actions';
import { backToCheckout, payOnHostedPageSaga } from '@/features/Payments/workers/hostedCheckout';
import { showDay } from '@/features/Purchases/rules/cell/days';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import {
  createOrderSuccess,
  fetchReceivables,
  forgetUses,
  sendUses,
  settleUses,
  updateUses,
} from '@/features/Purchases/state/purchases/actions';
import { getOrdersById, getReceivablesById } from '@/features/Purchases/state/purchases/selectors';
import { fetchTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherActions';
import { askSales } from '@/features/Purchases/workers/askSales';
import { insistOnSaving, orderQuestion, sendOrder } from '@/features/Purchases/workers/sendOrder';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { UnansweredUses } from '@/features/Sales/records/orders';
import type { TrivoCreateOrderRequest, TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { lateReturns } from '@/platform/lateReturns';
import { readInstant } from '@/utils/dates/date';
import { unique } from '@/utils/list';
import { toVoucherUse } from '../rules/lostUses';
import { removeTrivoVoucherFromBasket } from '../state/actions';
import { getTrivoVoucherBasket } from '../state/selectors';
import { findEarlier, findUses, type MadeUses } from './earlierUses';
import { followVoucherOrderSaga } from './usageAgreements';

type Answer = { createdDateTime: string; paymentRedirectUrl?: string };
type Ask = Parameters<typeof askSales<Answer>>[0];
type Basket = readonly TrivoVoucherBasketItem[];

const nameUses = (uses: Basket) =>
  uses.map((use) => `${use.offer.product.name} (${showDay(toVoucherUse(use).travelDate)})`).join(', ');

/** The rest has to wait, too: it may need the cover of what is still being made. */
function* keepWaiting(awaited: Basket, basket: Basket) {
  if (awaited.length === basket.length) yield* put(leaveOrderOpen({ isPaid: true }));
  else {
    alert(translate('purchases.purchaseStatus.titlePending'), nameUses(awaited));
    yield* backToCheckout();
  }
}

/** Nobody can tell yet whether it is paid. */
function* keepFromPayingTwice() {
  alert(
    translate('purchases.receivable.ticket.paymentProcessing'),
    translate('purchases.receivableAlertMessages.ticket.paymentProcessing'),
  );
  yield* backToCheckout();
}

/** The rest is seen before it is ordered. */
function* keepInBasket({ agreements, found, left }: MadeUses) {
  yield* put(removeTrivoVoucherFromBasket(left));
  alert(translate('checkout.orderedBefore', { products: nameUses(found) }));
  yield* put(settleUses({ uses: found.map(toVoucherUse), orders: agreements }));
  yield* backToCheckout();
}

function* pay(press: UnansweredUses, { paymentRedirectUrl, createdDateTime }: Answer) {
  const { orderedAt } = press;
  yield* put(updateUses({ orderedAt, isFree: false, createdAt: readInstant(createdDateTime) }));
  const isUnpaid = yield* payOnHostedPageSaga(paymentRedirectUrl, createdDateTime, press);
  if (isUnpaid) yield* put(forgetUses(press));
}

/** Free uses are spent at once. */
function* orderFree(press: UnansweredUses, basket: Basket, ask: Ask) {
  const made = yield* sendOrder<Answer | { agreements: UsageAgreements }>({
    keep: sendUses(press),
    forget: forgetUses(press),
    ask,
    *settle() {
      const { agreements, left } = yield* findUses(basket, [press]);
      return agreements && left.length === 0 ? { agreements } : undefined;
    },
    mustBeKept: true,
  });
  if ('agreements' in made) yield* put(createOrderSuccess({ order: made.agreements }));
  // The service may want money for it after all.
  else if (made.paymentRedirectUrl) yield* pay(press, made);
  else {
    const createdAt = readInstant(made.createdDateTime);
    yield* put(updateUses({ orderedAt: press.orderedAt, createdAt, confirmedAt: Date.now() }));
    yield* followVoucherOrderSaga(made.createdDateTime, 'paid');
  }
}

/** Without its page nobody can pay an order, so one without an answer is lost. */
function* orderToPay(press: UnansweredUses, ask: Ask) {
  yield* put(sendUses(press));
  try {
    yield* insistOnSaving();
    yield* pay(press, yield* askSales(ask, orderQuestion));
  } catch (failure) {
    yield* put(forgetUses(press));
    throw failure;
  }
}

function* selectKnownIds() {
  const received = Object.values(yield* select(getReceivablesById)).flatMap(({ orderId }) => orderId ?? []);
  return [...Object.keys(yield* select(getOrdersById)), ...received].filter(unique);
}

/** Orders the uses of vouchers in the basket. It throws only for an order that was not made, or that nobody can pay. */
export function* orderVouchersSaga(input: TrivoCreateOrderRequest) {
  const basket = yield* select(getTrivoVoucherBasket);
  const isFree = !(yield* select(getPaymentIsNeeded));
  const ask: Ask = (_, { jwt }) => salesApi.orders.createTrivo(input, jwt);
  try {
    const earlier = yield* findEarlier(basket);
    if (earlier.state === 'none') {
      const knownIds = yield* selectKnownIds();
      const uses = basket.map(toVoucherUse);
      const press = { orderedAt: Date.now(), knownIds, isFree, tab: lateReturns.tab, uses };
      yield* isFree ? orderFree(press, basket, ask) : orderToPay(press, ask);
    } else if (earlier.state === 'perhapsPaid') yield* keepFromPayingTwice();
    else if (earlier.state === 'awaited') yield* keepWaiting(earlier.awaited, basket);
    else if (earlier.left.length === 0) yield* put(createOrderSuccess({ order: earlier.agreements }));
    else yield* keepInBasket(earlier);
  } finally {
    yield* put(fetchReceivables({ isInBackground: true }));
    yield* put(fetchTrivoIVouchers({ isInBackground: true }));
  }
}
