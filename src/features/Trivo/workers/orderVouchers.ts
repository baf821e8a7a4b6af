import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorCategories } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import {
  getFilteredTrivoVoucherBasket,
  getPaymentIsNeeded,
} from '@/features/BuyTicket/state/basketSelectors';
import { payOnHostedPageSaga } from '@/features/Payments/workers/hostedCheckout';
import { FARTHEST_MS } from '@/features/Purchases/rules/lostOrder';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import {
  createOrderSuccess,
  fetchReceivables,
  setUnansweredUses,
  setUsesToPay,
} from '@/features/Purchases/state/purchases/actions';
import {
  getOrdersById,
  getReceivablesById,
  getUnansweredUses,
  getUsesToPay,
} from '@/features/Purchases/state/purchases/selectors';
import { fetchTrivoIVouchers, sendTrivoOrder } from '@/features/Purchases/state/purchases/voucherActions';
import { askSales } from '@/features/Purchases/workers/askSales';
import { selectRecent } from '@/features/Purchases/workers/pace';
import { insistOnSaving, orderQuestion, sendOrder } from '@/features/Purchases/workers/sendOrder';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { UnansweredOrder } from '@/features/Sales/records/orders';
import type { TrivoCreateOrderRequest } from '@/features/Sales/records/vouchers';
import { unique } from '@/utils/list';
import { findLostUses } from '../rules/lostUses';
import {
  areCarriedOut,
  CARRYING_OUT_MS,
  findUsageAgreementsSaga,
  followVoucherOrderSaga,
} from './usageAgreements';

type Made = { createdDateTime: string; paymentRedirectUrl?: string } | { agreements: UsageAgreements };
type Ask = Parameters<typeof askSales<Made>>[0];

/** What the service lists since about that press. */
function* listSince({ orderedAt }: UnansweredOrder) {
  return (yield* findUsageAgreementsSaga(new Date(orderedAt - FARTHEST_MS).toISOString())) ?? [];
}

function* selectKnownIds() {
  const received = Object.values(yield* select(getReceivablesById)).flatMap(({ orderId }) => orderId ?? []);
  return [...Object.keys(yield* select(getOrdersById)), ...received].filter(unique);
}

/**
 * A free order uses vouchers up: what an earlier press has made without an answer is not made again. It may be listed
 * only once it is carried out, and gets as long for that as an order with an answer.
 */
function* makeOnce(ask: Ask): SagaGenerator<Made> {
  const uses = yield* select(getFilteredTrivoVoucherBasket);
  function* find(press: UnansweredOrder): SagaGenerator<Made | undefined> {
    const agreements = findLostUses(yield* listSince(press), uses, press);
    return agreements && { agreements };
  }

  const earlier = yield* selectRecent(getUnansweredUses);
  const made = earlier && (yield* find(earlier));
  if (made) return made;
  if (earlier && Date.now() - earlier.orderedAt < CARRYING_OUT_MS)
    throw new OrvelError(orderQuestion.type, {
      category: ErrorCategories.UNKNOWN,
      message: 'An earlier order may still be carried out',
    });
  const knownIds = yield* selectKnownIds();
  return yield* sendOrder({ keep: setUnansweredUses, ask, find, knownIds, mustBeKept: true });
}

/**
 * Without its page nobody can pay an order, so one without an answer is lost. But whoever has closed that page may have
 * paid there: then the order is carried out. One that is pending may be unpaid, and says nothing.
 */
function* makeToPay(ask: Ask): SagaGenerator<Made> {
  const uses = yield* select(getFilteredTrivoVoucherBasket);
  const earlier = yield* selectRecent(getUsesToPay);
  const carriedOut = earlier ? (yield* listSince(earlier)).filter((one) => areCarriedOut([one])) : [];
  const agreements = earlier && findLostUses(carriedOut, uses, earlier);
  if (agreements) return { agreements };
  yield* put(setUsesToPay({ orderedAt: Date.now(), knownIds: yield* selectKnownIds() }));
  yield* insistOnSaving();
  return yield* askSales(ask, orderQuestion);
}

/** Orders the uses of vouchers in the basket. It throws only for an order that was not made, or that nobody can pay. */
export function* orderVouchersSaga(input: TrivoCreateOrderRequest) {
  const isFree = !(yield* select(getPaymentIsNeeded));
  const ask: Ask = (_, { jwt }) => salesApi.orders.createTrivo(input, jwt);
  try {
    // After a kill, the next start has to know that there may be something to fetch.
    yield* put(sendTrivoOrder({ sentAt: Date.now() }));
    const made = yield* isFree ? makeOnce(ask) : makeToPay(ask);
    if (isFree) yield* put(setUnansweredUses(null));

    if ('agreements' in made) yield* put(createOrderSuccess({ order: made.agreements }));
    else if (isFree && !made.paymentRedirectUrl) yield* followVoucherOrderSaga(made.createdDateTime, 'paid');
    else yield* payOnHostedPageSaga(made.paymentRedirectUrl, made.createdDateTime);
  } finally {
    yield* put(fetchReceivables({ isInBackground: true }));
    yield* put(fetchTrivoIVouchers({ isInBackground: true }));
  }
}
