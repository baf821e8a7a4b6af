import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { use } from './keys';
import { chooseTraveller, openLogin, travellers } from './login';
import { alertBox, answer, button, heading, openTab } from './parts';
import {
  addTicket,
  cancelOnProviderPage,
  chooseStations,
  expectInBasket,
  expectThanks,
  goToCheckout,
  openCheckout,
  openPurchase,
  openPurchaseAs,
  pay,
  payButton,
  payOnProviderPage,
  payWith,
  removeTicket,
  skipValidation,
  terms,
  untilOnProviderPage,
  viewBasket,
} from './purchase';
import { comeBackTo, readDeciphered } from './storedState';

const lines = (page: Page) => page.getByRole('listitem');

async function payInTime(page: Page) {
  await payOnProviderPage(page);
  await skipValidation(page);
}

/** Where one stays, somebody may pay there for an order that has ended. */
const expectNoOtherWindow = (page: Page) => expect.poll(() => page.context().pages()).toHaveLength(1);

test.beforeEach(({ sandbox }) => sandbox.setSituations({ orderSeconds: 0 }));

test('the disabled pay button leads to the terms that lie behind it', async ({ page }) => {
  await openCheckout(page);
  await page.setViewportSize({ width: 400, height: 460 });
  await use(payButton(page));
  await expect(terms(page)).toBeFocused();
  await expect(terms(page)).toBeInViewport({ ratio: 1 });
  await expect(terms(page)).toHaveAccessibleDescription(/^To finish your purchase/);
  await expect(payButton(page)).toBeDisabled();
  await page.keyboard.press(' ');
  await expect(payButton(page)).toBeEnabled();
});

test('a visitor comes through the login to the checkout, and back to the products', async ({ page }) => {
  await openPurchase(page);
  await chooseStations(page);
  await addTicket(page);
  await viewBasket(page).click();
  await expect(heading(page, 'Account login')).toBeFocused();

  await page.getByRole('link', { name: /password/i }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill(travellers.withOneCard.email);
  await page.keyboard.press('Enter');
  await button(page, 'Close').click();

  await chooseTraveller(await openLogin(page));
  await expect(heading(page, 'Checkout')).toBeFocused();
  await expect(lines(page)).toHaveText([/^Standard ticketMirel Oskanderx 1.*QuelmarZevrany$/]);
  await expect(payButton(page)).toBeDisabled();

  const opened = page.waitForEvent('popup');
  await use(page.getByRole('link', { name: 'terms and conditions of sale' }));
  await (await opened).close();
  await expect(terms(page)).not.toBeChecked();

  await page.goBack().catch(() => {});
  await expectInBasket(page, 1);
  await expect(heading(page, 'New Purchase')).toBeVisible();
});

test('lines, total and order agree after a change of class and of names', async ({ page, sandbox }) => {
  await openPurchaseAs(page);
  await chooseStations(page);
  await addTicket(page, 'Standard ticket', 2);
  await goToCheckout(page);
  await expect(lines(page)).toHaveText([/x 2€ 34\.002nd class, Single journey on 09\/04\/2031€ 17\.00/]);
  await expect(payButton(page)).toHaveText('Pay € 34');

  await expect(page.getByText('Enjoy 1st class for €17.00 more.')).toBeVisible();
  await use(button(page, 'Upgrade to 1st class'));
  await expect(lines(page)).toHaveText([/x 2€ 51\.001st class.*€ 25\.50/]);
  await expect(payButton(page)).toHaveText('Pay € 51');
  await expect(button(page, "I'm OK in 2nd class")).toBeVisible();

  const second = page.getByRole('group', { name: 'Passenger 2' });
  const [firstName, lastName] = [second.getByPlaceholder('First name'), second.getByPlaceholder('Last name')];
  await button(page, "Edit passenger's name").click();
  // The keyboard passes through a name and leaves it; a tap empties it.
  await use(lastName);
  await expect(firstName).toHaveValue('Mirel');
  await firstName.click();
  await expect(firstName).toHaveValue('');
  await expect(button(page, 'Submit')).toBeDisabled();
  await page.keyboard.type(' Anke Lise ');
  await lastName.click();
  await page.keyboard.type('Van Orst');
  for (const leave of [() => button(page, 'Close').click(), () => page.goBack()]) {
    await leave();
    // A second press of Enter would drop the names.
    await expect(alertBox(page).getByRole('button', { name: 'No' })).toBeFocused();
    await page.keyboard.press('Enter');
  }
  await button(page, 'Submit').click();
  const mirelAndAnke = [/Mirel Oskanderx 1€ 25\.50/, /Anke Lise Van Orstx 1€ 25\.50/];
  await expect(lines(page)).toHaveText(mirelAndAnke);

  await button(page, 'Back').click();
  await addTicket(page);
  await removeTicket(page);
  await goToCheckout(page);
  await expect(lines(page)).toHaveText(mirelAndAnke);

  await payWith(page, 'Girolane');
  await payInTime(page);
  await expectThanks(page);
  expect(await sandbox.readOrders()).toMatchObject([
    {
      cents: 5100,
      status: 'READY',
      cancellations: 0,
      receivables: [
        { travelClass: 'FIRST', traveler: 'Mirel Oskander' },
        { travelClass: 'FIRST', traveler: 'Anke Lise Van Orst' },
      ],
    },
  ]);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'CAPTURED' }]);

  await button(page, 'Go to purchases').click();
  await page.clock.fastForward('23:05:00');
  await openTab(page, 'Expired');
  await button(page, /Expired tickets$/).click();
  await button(page, 'Repurchase').last().click();
  await expectInBasket(page, 1);
  await goToCheckout(page);
  await expect(lines(page)).toHaveText([/Anke Lise Van Orstx 1€ 25\.50/]);
});

test('a free order needs no way to pay, and a second press makes no second order', async ({
  page,
  sandbox,
}) => {
  await openCheckout(page, 'Child ticket');
  await terms(page).press(' ');
  await expect(payButton(page)).toHaveText('Pay € 0');
  await payButton(page).dblclick();
  await expectThanks(page);
  expect(await sandbox.readOrders()).toMatchObject([{ cents: 0, status: 'READY' }]);
  expect(await sandbox.readPayments()).toEqual([]);
});

test('a car park is paid with one of two cards', async ({ page, sandbox }) => {
  const [expiresFirst, chosen] = ['7701201173850094', '7701209926470051'];
  await openPurchaseAs(page, travellers.withTwoCards);
  await openTab(page, 'Others');
  await addTicket(page, 'Station parking');
  await button(page, 'Zevrany station parking spots').click();
  await page.getByRole('checkbox', { name: 'Open-air car park' }).click();
  await button(page, /^Add to Basket/).click();
  await goToCheckout(page);
  await terms(page).press(' ');
  await expect(button(page, 'Select KOLVO card')).toBeVisible();
  await expect(payButton(page)).toBeDisabled();
  await expect(button(page, "Edit passenger's name")).toBeHidden();

  await use(button(page, 'Select KOLVO card'), 'Shift+Tab');
  await expect(page.getByRole('radio').first()).toHaveAccessibleName(expiresFirst);
  await expect(button(page, 'Use card')).toBeDisabled();
  await page.getByRole('radio', { name: chosen }).press(' ');
  await button(page, `Use card ${chosen}`).click();
  await expect(lines(page)).toHaveText([
    new RegExp(`^Station parking.*Zevrany,Open-air car park, 09/04/2031Kolvo ${chosen}`),
  ]);

  await payWith(page, 'Girolane');
  await payInTime(page);
  await expectThanks(page);
  expect(await sandbox.readOrders()).toMatchObject([
    { status: 'READY', receivables: [{ cardNumber: chosen }] },
  ]);
});

test('a dearer order is not paid, and one whose answer is lost is paid once', async ({ page, sandbox }) => {
  await openCheckout(page);
  await sandbox.setSituations({ orderSeconds: 0, newOrder: 'dearer' });
  await payWith(page, 'Girolane');
  await answer(page, 'OK', 'Order failed');
  await expect(payButton(page)).toBeEnabled();

  await sandbox.setSituations({ orderSeconds: 0, change: 'answerLost' });
  await pay(page);
  await payInTime(page);
  await expectThanks(page);
  expect(await sandbox.readOrders()).toMatchObject([{ status: 'CANCELED' }, { status: 'READY' }]);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'CAPTURED' }]);
});

test('after a failed order another day keeps the basket, though all products could not be had', async ({
  page,
  sandbox,
}) => {
  await openPurchaseAs(page);
  await chooseStations(page);
  await page.getByRole('link', { name: 'Show more tickets' }).click();
  await addTicket(page, 'Pet ticket');
  await goToCheckout(page);
  await sandbox.setSituations({ newOrder: 'dearer', fullProductList: 'oneFailing' });
  await payWith(page, 'Girolane');
  await answer(page, 'OK', 'Order failed');
  await button(page, 'Back').click();
  await expectInBasket(page, 1);

  await sandbox.setSituations({});
  await page.clock.fastForward('17:00:00');
  await expect(page.getByText('Departs on 10/04/2031')).toBeVisible();
  await expect(page.getByRole('group', { name: /^Pet ticket\./ })).toContainText('1');
  await expectInBasket(page, 1);
});

test('a refused payment is tried again with the whole basket', async ({ page, sandbox }) => {
  await sandbox.setSituations({ payment: 'refused' });
  await openPurchaseAs(page);
  await chooseStations(page);
  await addTicket(page);
  await page.getByRole('link', { name: 'Show more tickets' }).click();
  await addTicket(page, 'Pet ticket');
  await goToCheckout(page);
  await payWith(page, 'Girolane');
  await payOnProviderPage(page);
  await expect(heading(page, 'Your payment failed')).toBeVisible();

  await sandbox.setSituations({ orderSeconds: 0 });
  await button(page, 'Try Again').click();
  await expect(terms(page)).toBeVisible();
  await expect(lines(page)).toHaveText([/^Pet ticket/, /^Standard ticket/]);
  await pay(page);
  await payInTime(page);
  await expectThanks(page);
  expect(await sandbox.readOrders()).toMatchObject([{ cents: 1890 }, { cents: 1890, status: 'READY' }]);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'REJECTED' }, { status: 'CAPTURED' }]);
});

test('whoever logs in after a refused payment comes to the checkout, and orders in their own name', async ({
  page,
  context,
  sandbox,
}) => {
  await sandbox.setSituations({ payment: 'refused' });
  await openCheckout(page);
  await button(page, 'Upgrade to 1st class').click();
  await payWith(page, 'Girolane');
  await payOnProviderPage(page);
  await button(page, 'Try Again').click();
  await expect(terms(page)).toBeVisible();
  await button(page, 'Back').click();

  await sandbox.setSituations({ orderSeconds: 0 });
  const otherTab = await context.newPage();
  await otherTab.goto('/auth/login');
  await button(otherTab, 'Log out').click();
  await expect(button(otherTab, 'Log in')).toBeVisible();
  await expect.poll(() => readDeciphered(otherTab, 'storage')).not.toContain(travellers.withOneCard.email);
  await otherTab.close();
  await comeBackTo(page);
  await openTab(page, /^Others/);
  await expect(page.getByText('Log in so that we can look for it')).toBeVisible();

  await viewBasket(page).click();
  await chooseTraveller(await openLogin(page), travellers.withoutCard);
  await expect(lines(page)).toHaveText([/Tavin Brenmoorx 1€ 25\.50/]);
  await payWith(page, 'Girolane');
  await payInTime(page);
  await expectThanks(page);
  expect((await sandbox.readOrders()).at(-1)).toMatchObject({
    cents: 2550,
    receivables: [{ traveler: 'Tavin Brenmoor' }],
  });
});

test("a payment that is cancelled, on the provider's page or by closing it, leads back to the checkout", async ({
  page,
  sandbox,
}) => {
  await openCheckout(page);
  await payWith(page, 'Girolane');
  await cancelOnProviderPage(page);
  await skipValidation(page);
  await answer(page, 'OK', 'Unable to continue your payment');
  await expect(terms(page)).toBeChecked();

  await pay(page);
  await untilOnProviderPage(page);
  await button(page, 'Close').click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await untilOnProviderPage(page);
  expect((await sandbox.readOrders()).at(-1)).toMatchObject({ cancellations: 0 });

  await button(page, 'Close').click();
  await answer(page, 'Cancel payment');
  await expect(payButton(page)).toBeEnabled();
  await expectNoOtherWindow(page);
  expect((await sandbox.readOrders()).at(-1)).toMatchObject({ cancellations: 1 });
  expect((await sandbox.readPayments()).map(({ paidAt }) => paidAt)).toEqual([undefined, undefined]);
});

test('nobody pays on a page whose order has timed out, or waits before a slow provider without a sign', async ({
  page,
  sandbox,
}) => {
  await openCheckout(page);
  await pay(page);
  await button(page, /^Payment method ?Aurelo$/).click();
  await sandbox.setSituations({ services: { provider: 'slow' } });
  await pay(page);
  await expect(page.getByRole('dialog', { name: 'Loading...' })).toBeVisible();
  await expect(page.getByLabel('Card number')).toBeVisible();

  await sandbox.setSituations({});
  await button(page, 'Back').click();
  await button(page, 'Edit').click();
  await button(page, /^Payment method ?Girolane$/).click();
  await pay(page);
  await untilOnProviderPage(page);
  await sandbox.letMinutesPass(21);
  await page.clock.fastForward(30_000);
  await expect(heading(page, 'Failed Order')).toBeVisible();
  await expectNoOtherWindow(page);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'REDIRECTED' }]);
});

test('a browser that can not write its database orders nothing that is to be paid, and says why', async ({
  page,
  sandbox,
}) => {
  await openCheckout(page);
  await page.evaluate(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('The disk is full', 'QuotaExceededError');
    };
  });
  await payWith(page, 'Girolane');
  await answer(page, 'OK', "This device can't keep your purchase");
  await expect(payButton(page)).toBeEnabled();
  expect(await sandbox.readOrders()).toEqual([]);
});

test('without the bank app the order is cancelled, and the traveller is told', async ({ page, sandbox }) => {
  await openCheckout(page);
  await payWith(page, 'Zelvo Pay');
  await answer(page, 'Ok', "Can't find application on your device");
  await expect(payButton(page)).toBeEnabled();
  expect(await sandbox.readOrders()).toMatchObject([{ cancellations: 1 }]);
});

test('a provider who offers no way to pay is asked again', async ({ page, sandbox }) => {
  await sandbox.setSituations({ waysToPay: 'none', orderSeconds: 0 });
  await openCheckout(page);
  await pay(page);
  await expect(heading(page, 'New payment methods')).toBeFocused();
  await expect(page.getByRole('alert')).toContainText('Something went wrong');
  await sandbox.setSituations({});
  await button(page, 'Reload').click();
  await button(page, /Girolane$/).click();
  await expect(payButton(page)).toBeVisible();
});

test("yesterday's basket is not paid, and one that has emptied says so", async ({ page, sandbox }) => {
  await openCheckout(page);
  await terms(page).press(' ');
  await sandbox.setSituations({ services: { sales: 'failing' } });
  await page.clock.setSystemTime(new Date(2031, 3, 10, 0, 5));
  await payButton(page).click();
  await expect(page.getByText('Your basket is empty.')).toBeVisible();
  await expect(payButton(page)).toBeHidden();

  await button(page, 'Back to the products').click();
  await expect(button(page, 'Reload')).toBeVisible();
  await sandbox.setSituations({});
  await button(page, 'Reload').click();
  await goToCheckout(page);
  await expect(lines(page)).toHaveText([/Single journey on 10\/04\/2031/]);
  expect(await sandbox.readOrders()).toEqual([]);
});
