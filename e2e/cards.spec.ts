import type { Page } from '@playwright/test';
import { testCards } from '../sandbox/payments/testCards';
import { expect, test } from './fixtures';
import { use } from './keys';
import { button, heading } from './parts';
import {
  addTicket,
  chooseStations,
  expectThanks,
  goToCheckout,
  openCheckout,
  pay,
  payButton,
  payOnProviderPage,
  payWith,
  skipValidation,
  startPurchase,
} from './purchase';
import type { Sandbox } from './sandbox';
import { readDeciphered } from './storedState';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const saveCard = (page: Page) => page.getByRole('checkbox', { name: /^I authorise/ });

async function openCardForm(page: Page) {
  await openCheckout(page);
  await payWith(page, 'Aurelo');
  await expect(heading(page, 'Aurelo')).toBeFocused();
}

/** On the card form. The card is saved. */
async function payByCard(page: Page, cardNumber: string = testCards.plain) {
  await field(page, 'Card number').fill(cardNumber);
  await field(page, 'Expiry date').fill('1240');
  await field(page, 'CVC').fill('737');
  await saveCard(page).press(' ');
  await payButton(page).click();
}

/** From the status of an order to the checkout of another. */
async function buyAgain(page: Page) {
  await button(page, 'Go to purchases').click();
  await startPurchase(page);
  await chooseStations(page);
  await addTicket(page);
  await goToCheckout(page);
}

async function buyWithNewCard(page: Page) {
  await openCardForm(page);
  await payByCard(page);
  await skipValidation(page);
  await expectThanks(page);
}

/** What the next start would know of the orders and their tickets. */
async function readSavedPurchases(page: Page) {
  const records = (await readDeciphered(page, 'storage')).split('\n');
  const holding = (name: string) =>
    records.filter((record) => record.includes(`"${name}":`)).map((record) => JSON.parse(record));
  // Each ticket lies in a record of its own.
  return {
    orders: Object.values(holding('orders')[0]?.purchases?.orders ?? {}),
    receivables: holding('base64').map(({ entry }) => entry),
  };
}

const paidOnce = { status: 'READY', cancellations: 0 };

async function expectEachPaidOnce(sandbox: Sandbox, count: number) {
  const orders = await sandbox.readOrders();
  expect(orders).toMatchObject(Array(count).fill(paidOnce));
  expect(await sandbox.readPayments()).toMatchObject(
    orders.map(({ referenceForPayment }) => ({ merchantReference: referenceForPayment, status: 'CAPTURED' })),
  );
}

// Most of these go through two or three purchases.
test.slow();
test.beforeEach(({ sandbox }) => sandbox.setSituations({ orderSeconds: 0 }));

test('a new card is saved, pays again and is deleted, and nothing of it is stored or sent in the clear', async ({
  page,
  sandbox,
}) => {
  const sent: string[] = [];
  page.on('request', (request) => sent.push(`${request.url()} ${request.postData()}`));
  page.on('console', (message) => sent.push(message.text()));

  await buyWithNewCard(page);
  await expect(page.getByText(/^Total€ 17\.00$/)).toBeVisible();
  await buyAgain(page);
  await expect(page.getByText(/^\*+1113$/)).toBeVisible();
  await pay(page);
  await skipValidation(page);
  await expectThanks(page);
  await expectEachPaidOnce(sandbox, 2);

  const [{ token = '' } = {}] = await sandbox.readPayments();
  expect(token).not.toBe('');
  await expect.poll(() => readDeciphered(page, 'storage')).toMatch(/X1113/);
  const stored = [
    await readDeciphered(page, 'storage'),
    await readDeciphered(page, 'secureStore'),
    await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, document.cookie])),
  ].join();
  expect(stored).not.toContain(token);
  expect([stored, ...sent].join()).not.toMatch(/9771 ?0000 ?0000 ?1113|"737"/);

  await buyAgain(page);
  await button(page, 'Edit').click();
  await expect(page.getByRole('radio', { name: /^Aurelo, \*+1113$/ })).toBeChecked();
  await use(button(page, 'Options'));
  await use(button(page, 'Delete'));
  await expect(page.getByText('You currently have no saved payment methods.')).toBeVisible();
  await expect(heading(page, 'Saved payment methods')).toBeFocused();
  await expect.poll(() => readDeciphered(page, 'storage')).toContain('"savedPaymentMethods":{}');
  expect(await readDeciphered(page, 'storage')).not.toMatch(/X1113/);
  await button(page, 'Back').click();
  await pay(page);
  await expect(heading(page, 'New payment methods')).toBeVisible();
});

test('the card form can be typed, corrected, pasted into and filled in, by keyboard alone', async ({
  page,
}) => {
  await openCardForm(page);
  const { keyboard } = page;
  const number = field(page, 'Card number');
  const expiry = field(page, 'Expiry date');
  const press = async (key: string, times = 1) => {
    for (let pressed = 0; pressed < times; pressed++) await keyboard.press(key);
  };

  await press('Tab');
  await expect(field(page, "Cardholder's name")).toHaveValue('Mirel Oskander');
  await press('Tab');
  await keyboard.type('97900000x0001113');
  await expect(number).toHaveValue('9790 0000 0001 113');
  await press('Tab');
  await expect(number).toHaveAccessibleDescription('The card number should have 12-19 digits.');

  // Back over a blank and two digits, and forward over a blank and one.
  await press('Shift+Tab');
  await press('Home');
  await press('ArrowRight', 5);
  await press('Backspace', 3);
  await keyboard.type('71');
  await press('Delete', 2);
  await keyboard.type('00');
  await expect(number).toHaveValue(testCards.plain);
  await press('Tab');
  await expect(number).toHaveAccessibleDescription('');

  await keyboard.insertText('3/2040');
  await expect(expiry).toHaveValue('03/40');
  await expect(payButton(page)).toBeDisabled();

  // As a password manager does it: the field never has the focus.
  await page.locator('[autocomplete="cc-csc"]').evaluate((input) => {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, '737');
    input.dispatchEvent(new Event('input', { bubbles: true }));
  });
  await expect(payButton(page)).toBeEnabled();
  await expect(expiry).toBeFocused();
  await use(payButton(page));
  await skipValidation(page);
  await expectThanks(page);

  // The box was left empty.
  await buyAgain(page);
  await expect(button(page, 'Edit')).toBeHidden();
});

test('a saved card is charged and the answer lost: it is paid once, and the status turns to thanks', async ({
  page,
  sandbox,
}) => {
  await buyWithNewCard(page);
  await buyAgain(page);
  await sandbox.setSituations({ payment: 'answerLost', order: 'staysPending' });
  await pay(page);
  await expect(heading(page, 'Payment in progress')).toBeFocused();
  await expect(page.getByText('Please give us 10 minutes to process your payment.')).toBeVisible();
  await expect(page.getByText(/confirmation|failed|Try Again/)).toBeHidden();

  await page.locator('body').evaluate((body) => {
    new MutationObserver(() => {
      const spoken = body.querySelector(':scope > [aria-live]')?.textContent;
      if (spoken && body.dataset.spoken !== spoken) body.dataset.spoken = spoken;
    }).observe(body, { subtree: true, childList: true });
  });
  await sandbox.setSituations({ orderSeconds: 0 });
  await page.clock.fastForward(5000);
  await expect(heading(page, 'Thank you for your purchase!')).toBeVisible();
  await expect(page.locator('body')).toHaveAttribute('data-spoken', /Thank you for your purchase!/);
  await expectEachPaidOnce(sandbox, 2);
});

test('after a card that the bank refuses on its page, "Try Again" leads to a payment with its own status', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ payment: 'refused' });
  await openCardForm(page);
  await payByCard(page, testCards.confirmed);
  await payOnProviderPage(page);
  await expect(heading(page, 'Your payment failed')).toBeVisible();
  // By now nothing but the tabs lies below the status.
  await page.clock.runFor(8000);

  await sandbox.setSituations({ orderSeconds: 0 });
  await button(page, 'Try Again').click();
  await pay(page);
  await expect(field(page, 'Card number')).toHaveValue('');
  await payByCard(page, testCards.confirmed);
  await payOnProviderPage(page);
  // The very first verdict: the right one would follow a wrong one after some seconds.
  const verdict = page.getByRole('heading', { name: /Generating|Thank you|failed/ });
  expect(await verdict.textContent()).not.toMatch(/failed/);
  await page.clock.runFor(8000);
  await expectThanks(page);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'REJECTED' }, { status: 'CAPTURED' }]);
});

for (const minutes of [0, 60]) {
  test(`a page that is closed while its card is charged has the ticket when it is opened ${minutes} minutes later`, async ({
    page,
    sandbox,
  }) => {
    await sandbox.setSituations({ payment: 'stalling', orderSeconds: 0 });
    await openCardForm(page);
    await payByCard(page);
    await expect.poll(sandbox.readPayments).toHaveLength(1);
    expect(await readSavedPurchases(page)).toMatchObject({ orders: [{ status: 'PENDING' }] });

    await page.goto('about:blank');
    await sandbox.letMinutesPass(minutes);
    await page.clock.fastForward(minutes * 60_000);
    await page.goto('/');
    await expect(page.getByRole('tab', { name: /Purchases/ })).toBeVisible();
    await page.clock.fastForward(5000);

    const [order] = await sandbox.readOrders();
    await expect
      .poll(() => readSavedPurchases(page))
      .toMatchObject({
        orders: [{ id: order?.id, status: 'READY' }],
        receivables: [{ orderId: order?.id, status: 'READY', base64: expect.any(String) }],
      });
    await expectEachPaidOnce(sandbox, 1);
  });
}
