import { escaped, page } from '../page';
import { isWaiting, type Payment } from './ledger';
import { productWithId } from './products';
import { bankAppLinkOf } from './writePayment';

const style = `
  header { justify-content: start; gap: 12px; }
  h2, dd { margin: 0; }
  section, #buttons { display: grid; gap: 12px; }
  dl { display: grid; grid-template-columns: auto minmax(0, 1fr); gap: 4px 16px; margin: 0; }
  dt { color: var(--quiet); }
  dd { text-align: end; overflow-wrap: anywhere; }
  [name='confirm'] { background: var(--accent); color: var(--on-accent); font-weight: 600; }`;

const providerPage = (title: string, content: string, status?: number) =>
  page(title, `${content}<script type="module" src="/provider/assets/page.js"></script>`, { style, status });

function summaryOf({ amount, currencyCode, merchantReference, card, paymentProductId }: Payment): string {
  const rows = {
    Amount: `${(amount / 100).toFixed(2)} ${currencyCode}`,
    Reference: merchantReference,
    ...(card && { Card: `ending in ${card.cardNumber.slice(-4)}` }),
  };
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

/** A button's name is that of its request. */
const buttonsOf = (payment: Payment) => `
  <button type="button" name="confirm">Pay</button>
  ${bankAppLinkOf(payment) ? '<button type="button" name="bankApp">Open the bank app</button>' : ''}
  <button type="button" name="cancel">Cancel</button>`;

/** For a payment that has ended, it only leads back to the app. */
export const payPage = (payment: Payment) =>
  providerPage(
    'Sandbox payment',
    `${summaryOf(payment)}
    <div id="buttons">${isWaiting(payment) ? buttonsOf(payment) : '<p>This payment has ended.</p>'}</div>
    <p id="problem" role="alert"></p>
    <small>No money moves here. The sandbox's own page chooses what the bank says, and plays the bank app.</small>`,
  );

export const cancelPage = () => providerPage('Payment cancelled', '<p>Nothing was taken.</p>');

export const unknownPaymentPage = () =>
  providerPage('Payment not found', '<p>The sandbox was reset or started anew since it was made.</p>', 404);
