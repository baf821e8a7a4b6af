/*
 * Writes a payment in the provider's form, and the link into its bank app. The status told is
 * worked out on each call from the ledger, the clock and the situation, and the payment itself is
 * never changed.
 */
import { situations } from '../situations';
import { isWaiting, type Payment } from './ledger';
import { productWithId } from './products';
import { type ToldStatus, writeStatus } from './statuses';

const lateNewsMs = 8000;

/**
 * A payment that ended at 100,000 ms is told as waiting until 108,000 ms, even if it was refused.
 * Without an end, 0 lies so far back that no news is due.
 */
const isNewsOnItsWay = ({ endedAt = 0 }: Payment) =>
  situations.paymentNews === 'late' && Date.now() < endedAt + lateNewsMs;

/** The bank may have done more than the provider tells. */
function toldStatusOf(payment: Payment): ToldStatus {
  if (isWaiting(payment) || isNewsOnItsWay(payment)) return situations.waitingStatus;
  return payment.status === 'CAPTURED' ? situations.paidStatus : payment.status;
}

export function writePayment(payment: Payment) {
  const { id, paymentProductId, token, card } = payment;
  const method = productWithId(paymentProductId)?.paymentMethod;
  // The product's method makes the key, such as cardPaymentMethodSpecificOutput for product 1. A
  // missing token or card drops out of the JSON.
  return {
    id,
    ...writeStatus(toldStatusOf(payment)),
    paymentOutput: {
      amountOfMoney: { amount: payment.amount, currencyCode: payment.currencyCode },
      references: { merchantReference: payment.merchantReference },
      [`${method}PaymentMethodSpecificOutput`]: { paymentProductId, token, card },
    },
  };
}

/** Nothing for a way to pay that has no bank app. */
export function bankAppLinkOf({ id, paymentProductId }: Payment): string | undefined {
  const scheme = productWithId(paymentProductId)?.appScheme;
  return scheme && `${scheme}confirm/${id}`;
}
