import { randomUUID } from 'node:crypto';
import { openPayment, type Payment, type Status } from './ledger';
import { writeProducts } from './products';

/* Voucher baskets are paid on a page of the provider's, card number and all. The app never creates a payment. */

const statuses: Record<Status, string> = {
  REDIRECTED: 'IN_PROGRESS',
  PENDING_APPROVAL: 'PENDING',
  CAPTURED: 'SUCCESS',
  REJECTED: 'FAILED',
  CANCELLED: 'FAILED',
};

export const hostedStatusOf = ({ status }: Payment) => statuses[status];

/** They belong to no session, so the logos' addresses are whole. */
export const writeHostedProducts = (provider: string) =>
  writeProducts().paymentProducts.map(({ displayHints, ...product }) => ({
    ...product,
    displayHints: { ...displayHints, logo: `${provider}/assets/${displayHints.logo}` },
  }));

type Wish = Pick<Payment, 'merchantReference' | 'amount' | 'paymentProductId' | 'returnUrl'>;

/** Answers the page's address. */
export function openHostedPage(wish: Wish, provider: string) {
  const { id } = openPayment({ ...wish, currencyCode: 'EUR', returnMac: randomUUID() });
  return `${provider}/pay/${id}`;
}
