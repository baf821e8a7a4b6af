import { getOrderMaxPendingTime } from '@/config/settings';
import type { Payment } from '@/features/Payments/records';
import { isWaitingForTraveller, meaningOf } from '@/features/Payments/rules/paymentStatus';
import type { Order, OrderPaymentStatus, PurchaseUIState, Receivable } from '@/features/Sales/records/orders';
import type { TextKey } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import {
  areReceivablesReady,
  isOrderCanceled,
  isOrderedHere,
  isOrderLost,
  isOrderReady,
  showReceiptAsPending,
} from './orderStatus';
import { getPurchaseUIState, isPaymentInDoubt, judgePayment } from './purchaseState';

/** What the traveller is told of an order. */
export type Verdict = {
  icon: 'Loading' | 'Smile' | 'Sad';
  title: TextKey;
  message: TextKey;
  showsEmail?: boolean;
  offersSupport?: boolean;
  /** Never for a payment that is unknown: it could be made twice. */
  offersRetry?: boolean;
  /** Absent while nobody knows. */
  paymentOutcome?: 'succeeded' | 'failed';
};

const texts = 'purchases.purchaseStatus';

const ready: Verdict = {
  icon: 'Smile',
  title: `${texts}.title`,
  message: `${texts}.confirmation`,
  showsEmail: true,
  paymentOutcome: 'succeeded',
};
const generating: Verdict = { ...ready, icon: 'Loading', title: `${texts}.titlePending` };
const paymentInProgress: Verdict = {
  icon: 'Loading',
  title: 'purchases.receivable.ticket.paymentProcessing',
  message: 'purchases.receivableAlertMessages.ticket.paymentProcessing',
};
/** It was begun on another device, which alone knows whether it is paid, or can still be. */
const paymentUnconfirmed: Verdict = {
  icon: 'Loading',
  title: 'purchases.receivable.ticket.paymentUnconfirmed',
  message: 'purchases.receivableAlertMessages.ticket.paymentUnconfirmed',
};
/** The traveller has done their part, but no confirmation goes out before the bank has done its. */
const awaitingBank: Verdict = { ...paymentInProgress, paymentOutcome: 'succeeded' };
/** Whoever has just paid may be ahead of the provider's news. */
const awaitingTraveller: Verdict = {
  icon: 'Loading',
  title: 'purchases.receivable.ticket.awaiting',
  message: `${texts}.finishAmongPurchases`,
};
const refunded: Verdict = {
  icon: 'Sad',
  title: 'purchases.receivable.ticket.reimburse',
  message: 'purchases.receivableAlertMessages.ticket.reimburse',
  offersSupport: true,
  paymentOutcome: 'failed',
};
const orderFailed: Verdict = {
  icon: 'Sad',
  title: `${texts}.titleFailedOrder`,
  message: `${texts}.somethingWrong`,
  offersSupport: true,
};
/** Most orders time out because nobody paid them, and a free one has cost nothing. */
const orderFailedPerhapsUnpaid: Verdict = { ...orderFailed, message: `${texts}.somethingWrongIfCharged` };

const paymentFailed = (order?: Order | null): Verdict => ({
  icon: 'Sad',
  title: `${texts}.titleFailedPayment`,
  message: `${texts}.confirmationFail`,
  showsEmail: !isOrderLost(order),
  offersSupport: isOrderLost(order),
  offersRetry: order?.status !== 'REIMBURSE',
  paymentOutcome: 'failed',
});

/** An exchange has cost nothing, so nobody is thanked for a purchase. */
const titlesOfExchange: { readonly [Title in TextKey]?: TextKey } = {
  [ready.title]: 'voucher.purchaseStatus.success',
  [orderFailed.title]: 'voucher.purchaseStatus.failure',
};

/** The verdict, with the title for tickets that a voucher was exchanged for. */
export const asExchange = (verdict: Verdict): Verdict => ({
  ...verdict,
  title: titlesOfExchange[verdict.title] ?? verdict.title,
});

export type KnownOfOrder = {
  order?: Order | null;
  receivables?: readonly Receivable[];
  /** There is none when its answer was lost, so that says nothing about the money. */
  payment?: Payment;
  freeTicket?: boolean;
};

/** One without a price counts as paid even if nobody has paid: then only the payment itself tells of money. */
const hasTakenMoney = (order?: Order | null, payment?: Payment) =>
  judgePayment(order?.price?.amount ? order : null, payment) === 'SUCCESS';

/** The verdict on an order that has been made. One of which nothing is known yet counts as pending. */
export function judgeOrder({ order, receivables, payment, freeTicket }: KnownOfOrder): Verdict {
  const isLost = isOrderLost(order) || isOrderCanceled(order);
  // It has been paid, whatever an older record of the payment says.
  if (isOrderReady(order) || (isLost && areReceivablesReady(receivables)))
    return showReceiptAsPending(order, receivables) ? generating : ready;

  const paymentStatus = freeTicket ? 'SUCCESS' : judgePayment(order, payment);
  // Most likely given up on the bank's page. One that was under way may have been taken.
  if (isOrderCanceled(order) && payment && isWaitingForTraveller(payment)) return paymentFailed(order);

  const maxPendingMinutes = getOrderMaxPendingTime() / 60;
  switch (
    getPurchaseUIState(isLost ? 'FAILED' : 'PENDING', paymentStatus, order?.orderedAt, maxPendingMinutes)
  ) {
    case 'TICKET_PENDING':
      return generating;
    case 'TICKET_REIMBURSED':
      return refunded;
    case 'PAYMENT_FAILED':
      return paymentFailed(order);
    case 'PAYMENT_PENDING':
      return awaitingTraveller;
    case 'PAYMENT_PROCESSING':
      if (!payment && order && !isOrderedHere(order)) return paymentUnconfirmed;
      return payment && meaningOf(payment) === 'open' ? awaitingBank : paymentInProgress;
    default:
      if (paymentStatus !== 'SUCCESS') return orderFailedPerhapsUnpaid;
      return {
        ...(hasTakenMoney(order, payment) ? orderFailed : orderFailedPerhapsUnpaid),
        paymentOutcome: 'succeeded',
      };
  }
}

/** Whether the money for an order comes back. */
export const isPaidInVain = (order: Order | null, payment?: Payment): boolean =>
  isOrderLost(order) && hasTakenMoney(order, payment);

type OfOrder = { paymentStatus?: OrderPaymentStatus; isPaidInVain?: boolean; orderedAt?: Instant };

/** In the list, what to say of a product by its order, if not what its own state says. */
export function judgeInList(
  state: PurchaseUIState,
  order: OfOrder,
): Pick<Verdict, 'title' | 'message'> | undefined {
  if (state === 'TICKET_FAILED') {
    const perhapsPaid = isPaymentInDoubt(order.paymentStatus) ? orderFailedPerhapsUnpaid : undefined;
    const verdict = order.isPaidInVain ? orderFailed : perhapsPaid;
    return verdict && { ...verdict, title: 'purchases.receivable.ticket.orderFailed' };
  }
  const isFromHere = order.orderedAt !== undefined;
  return state === 'PAYMENT_PROCESSING' && order.paymentStatus === 'UNKNOWN' && !isFromHere
    ? paymentUnconfirmed
    : undefined;
}

/** None for an order that is not known, or that has nothing in it. */
export const getVerdict = (known: KnownOfOrder): Verdict | undefined =>
  known.order?.items.length ? judgeOrder(known) : undefined;
