import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { alert } from '@/designSystem/overlays/alert';
import { ErrorCategories } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { getPaymentIsNeeded } from '@/features/BuyTicket/state/basketSelectors';
import { backToCheckout, payOnHostedPageSaga } from '@/features/Payments/workers/hostedCheckout';
import { FARTHEST_MS } from '@/features/Purchases/rules/lostOrder';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import { recent } from '@/features/Purchases/rules/watching';
import {
  createOrderSuccess,
  fetchReceivables,
  sendUses,
  settleUses,
} from '@/features/Purchases/state/purchases/actions';
import {
  getOrdersById,
  getReceivablesById,
  getUnansweredUses,
} from '@/features/Purchases/state/purchases/selectors';
import { fetchTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherActions';
import { askSales } from '@/features/Purchases/workers/askSales';
import { insistOnSaving, orderQuestion, sendOrder } from '@/features/Purchases/workers/sendOrder';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { UnansweredUses } from '@/features/Sales/records/orders';
import type { TrivoCreateOrderRequest, TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { unique } from '@/utils/list';
import { findLostUses, ordersOf, useOf } from '../rules/lostUses';
import { removeTrivoVoucherFromBasket } from '../state/actions';
import { getTrivoVoucherBasket } from '../state/selectors';
import {
  areCarriedOut,
  CARRYING_OUT_MS,
  findUsageAgreementsSaga,
  followVoucherOrderSaga,
  type OrderEnding,
} from './usageAgreements';

type Answer = { createdDateTime: string; paymentRedirectUrl?: string };
type Ask = Parameters<typeof askSales<Answer>>[0];
type Basket = readonly TrivoVoucherBasketItem[];

const isYoung = ({ orderedAt }: UnansweredUses) => Date.now() - orderedAt < CARRYING_OUT_MS;

function* findUses(basket: Basket, presses: readonly UnansweredUses[]) {
  const since = Math.min(...presses.map(({ orderedAt }) => orderedAt)) - FARTHEST_MS;
  const agreements = yield* findUsageAgreementsSaga(new Date(since).toISOString());
  return findLostUses(agreements ?? [], basket, presses);
}

/**
 * What earlier presses have made of the basket after all, so that no use is spent or paid twice. It throws as long as a
 * free one may still be carried out. One that is to be paid is pending until then, and mostly because nobody has paid.
 */
function* findEarlier(basket: Basket, presses: readonly UnansweredUses[]) {
  let found: ReturnType<typeof findLostUses>;
  try {
    found = yield* findUses(basket, presses);
  } catch (failure) {
    // Whoever has closed the page, and pays anew after minutes, knows what they have paid.
    if (presses.some((press) => press.isFree || isYoung(press))) throw failure;
    return undefined;
  }
  const { agreements, left } = found;
  if (agreements && (left.length === 0 || areCarriedOut(agreements))) return { agreements, left };
  if (!agreements && !presses.some((press) => press.isFree && isYoung(press))) return undefined;
  throw new OrvelError(orderQuestion.type, {
    category: ErrorCategories.UNKNOWN,
    message: 'An earlier order may still be carried out',
  });
}

/** The rest is seen before it is ordered. */
function* keepInBasket(left: TrivoVoucherBasketItem[], made: Basket) {
  const products = made
    .map(({ offer }) => offer.product.name)
    .filter(unique)
    .join(', ');
  yield* put(removeTrivoVoucherFromBasket(left));
  alert(translate('checkout.orderedBefore', { products }));
  yield* backToCheckout();
}

/** Whether earlier presses have made some of it, or all. */
function* settleEarlier(basket: Basket) {
  const presses = ordersOf(recent(yield* select(getUnansweredUses)), basket);
  const earlier = presses.length > 0 ? yield* findEarlier(basket, presses) : undefined;
  if (!earlier) return false;
  const { agreements, left } = earlier;
  const made = basket.filter((use) => !left.includes(use));
  yield* left.length > 0 ? keepInBasket(left, made) : put(createOrderSuccess({ order: agreements }));
  yield* put(settleUses(ordersOf(presses, made)));
  return true;
}

/** Free uses are spent at once. */
function* orderFree(press: UnansweredUses, basket: Basket, ask: Ask): SagaGenerator<OrderEnding> {
  const made = yield* sendOrder<Answer | { agreements: UsageAgreements }>({
    keep: sendUses(press),
    forget: settleUses([press]),
    ask,
    *find() {
      const { agreements, left } = yield* findUses(basket, [press]);
      return agreements && left.length === 0 ? { agreements } : undefined;
    },
    mustBeKept: true,
  });
  if ('agreements' in made) {
    yield* put(createOrderSuccess({ order: made.agreements }));
    return 'made';
  }
  return yield* made.paymentRedirectUrl
    ? payOnHostedPageSaga(made.paymentRedirectUrl, made.createdDateTime)
    : followVoucherOrderSaga(made.createdDateTime, 'paid');
}

/** Without its page nobody can pay an order, so one without an answer is lost. */
function* orderToPay(press: UnansweredUses, ask: Ask) {
  yield* put(sendUses(press));
  try {
    yield* insistOnSaving();
    const { paymentRedirectUrl, createdDateTime } = yield* askSales(ask, orderQuestion);
    return yield* payOnHostedPageSaga(paymentRedirectUrl, createdDateTime);
  } catch (failure) {
    yield* put(settleUses([press]));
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
    if (yield* settleEarlier(basket)) return;
    const knownIds = yield* selectKnownIds();
    const press = { orderedAt: Date.now(), knownIds, isFree, uses: basket.map(useOf) };
    const ending = yield* isFree ? orderFree(press, basket, ask) : orderToPay(press, ask);
    if (ending !== 'unknown') yield* put(settleUses([press]));
  } finally {
    yield* put(fetchReceivables({ isInBackground: true }));
    yield* put(fetchTrivoIVouchers({ isInBackground: true }));
  }
}
