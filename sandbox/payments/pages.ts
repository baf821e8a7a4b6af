/*
 * Builds the HTML that a browser gets for a payment: the page on which it is confirmed or
 * cancelled, and the short notices for a cancelled and an unknown one. The pay page leaves the
 * work to its form's two addresses and to page.js, which asks each second whether the payment has
 * ended elsewhere.
 */
import { escaped, page } from '../page';
import type { Payment } from './ledger';
import { productWithId } from './products';
import { bankAppLinkOf } from './writePayment';

const style = `
  header { justify-content: start; gap: 12px; }
  h2, dd { margin: 0; }
  section { display: grid; gap: 12px; }
  dl { display: grid; grid-template-columns: auto minmax(0, 1fr); gap: 4px 16px; margin: 0; }
  dt { color: var(--quiet); }
  dd { text-align: end; overflow-wrap: anywhere; }
  [name='confirm'] { background: var(--accent); color: var(--on-accent); font-weight: 600; }`;

function summaryOf({ amount, currencyCode, merchantReference, card, paymentProductId }: Payment): string {
  // 1250 cents become "12.50 EUR". Without a card the spread adds nothing, so that row is left
  // out.
  const rows = {
    Amount: `${(amount / 100).toFixed(2)} ${currencyCode}`,
    Reference: merchantReference,
    ...(card && { Card: `ending in ${card.cardNumber.slice(-4)}` }),
  };
  // The values are escaped because the reference comes from outside; the row names are fixed
  // above.
  return `<section>
    <header>
      <img src="/provider/assets/logos/${paymentProductId}.png" alt="" width="40" height="40" />
      <h2>${productWithId(paymentProductId)?.label}</h2>
    </header>
    <dl>${Object.entries(rows)
      .map(([name, value]) => `<dt>${name}</dt><dd>${escaped(value)}</dd>`)
      .join('')}</dl>
  </section>`;
}

export function payPage(payment: Payment) {
  const bankAppLink = bankAppLinkOf(payment);
  // The form addresses are relative to the last part of the path: from /pay/7_0, "7_0/confirm"
  // leads to /pay/7_0/confirm. The script takes the document's first form, so no other may come
  // before this one.
  return page(
    'Sandbox payment',
    `${summaryOf(payment)}
    <form method="post">
      <button name="confirm" formaction="${payment.id}/confirm">Pay</button>
      ${bankAppLink ? `<a href="${bankAppLink}">Open the bank app</a>` : ''}
      <button name="cancel" formaction="${payment.id}/cancel">Cancel</button>
    </form>
    <small>No money moves here. The sandbox's own page chooses what the bank says, and plays the bank app.</small>
    <script type="module" src="/provider/assets/page.js"></script>`,
    { style },
  );
}

export const cancelPage = () => page('Payment cancelled', '<p>Nothing was taken.</p>', { style });

export const unknownPaymentPage = () =>
  page('Payment not found', '<p>The sandbox was reset or started anew since it was made.</p>', {
    style,
    status: 404,
  });
