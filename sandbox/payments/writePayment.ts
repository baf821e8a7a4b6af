import type { Payment, Status } from './ledger';
import { productWithId } from './products';

const categories: Record<Status, string> = {
  REDIRECTED: 'PENDING_PAYMENT',
  PENDING_APPROVAL: 'PENDING_MERCHANT',
  CAPTURED: 'COMPLETED',
  REJECTED: 'UNSUCCESSFUL',
  CANCELLED: 'UNSUCCESSFUL',
};

export function writePayment({ id, status, paymentProductId, token, card, ...payment }: Payment) {
  const method = productWithId(paymentProductId)?.paymentMethod;
  return {
    id,
    status,
    statusOutput: { statusCategory: categories[status] },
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
