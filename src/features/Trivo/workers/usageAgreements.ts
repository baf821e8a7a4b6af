import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { leaveOrderOpen } from '@/features/Payments/state/actions';
import { untilNobodyWaits } from '@/features/Payments/workers/paymentScreens';
import { isOrderPending } from '@/features/Purchases/rules/orderStatus';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import { createOrderSuccess } from '@/features/Purchases/state/purchases/actions';
import { askSales } from '@/features/Purchases/workers/askSales';
import { mergeReceivablesSaga } from '@/features/Purchases/workers/receivables';
import { salesApi } from '@/features/Sales/api/salesApi';

const type = ErrorTypes.SALES_CREATE_ORDER_ERROR;

const PAUSE_MS = 6000;
const CARRYING_OUT_MS = 2 * 60_000;

/** What an order made at that time has brought, with its receivables stored. It throws when nobody answers. */
export function* findUsageAgreementsSaga(from: string) {
  const found = yield* askSales(
    (id, { language, jwt }) => salesApi.orders.getUsage(language, jwt, { id }, from),
    { type },
  );
  const [first, ...others] = found.map(({ order }) => ({ ...order, orderedAt: Date.now() }));
  if (!first) return undefined;
  yield* mergeReceivablesSaga({ receivables: found.flatMap(({ receivables }) => receivables) });
  const agreements: UsageAgreements = [first, ...others];
  return agreements;
}

/** The service may list an order long before, unpaid. */
export const areCarriedOut = (agreements: UsageAgreements) => !agreements.some(isOrderPending);

export type PaymentVerdict = 'paid' | 'refused' | 'unknown';
type AskPayment = () => SagaGenerator<PaymentVerdict>;

/** The verdict is kept in `payment`. */
export function* untilCarriedOut(
  from: string,
  payment: { verdict: PaymentVerdict } = { verdict: 'unknown' },
  askPayment?: AskPayment,
) {
  while (yield* select(isAuthenticated)) {
    if (askPayment && payment.verdict === 'unknown') payment.verdict = yield* askPayment();
    if (payment.verdict === 'refused') break;
    yield* delay(PAUSE_MS);
    try {
      const agreements = yield* findUsageAgreementsSaga(from);
      if (agreements && (payment.verdict === 'paid' || areCarriedOut(agreements))) return agreements;
    } catch {
      // Asked again, as after an answer without any.
    }
  }
  return undefined;
}

/**
 * Follows an order made at that time until it is carried out. When that takes too long, the order is left open;
 * a refused payment is for the caller to tell.
 */
export function* followVoucherOrderSaga(from: string, verdict: PaymentVerdict, askPayment?: AskPayment) {
  const payment = { verdict };
  const { agreements } = yield* race({
    agreements: call(untilCarriedOut, from, payment, askPayment),
    isLate: delay(CARRYING_OUT_MS),
    isLeft: call(untilNobodyWaits),
  });
  if (agreements) yield* put(createOrderSuccess({ order: agreements }));
  else if (payment.verdict !== 'refused') yield* put(leaveOrderOpen({ isPaid: payment.verdict === 'paid' }));
  return payment.verdict;
}
