import type { Page } from '@playwright/test';
import { zoneCodes } from '../sandbox/vouchers/codes';
import { expect, test } from './fixtures';
import { logIn, travellers } from './login';
import { answer, button, heading, openTab } from './parts';
import { setClockToMorning } from './planner';
import {
  cancelOnProviderPage,
  expectInBasket,
  pay,
  payButton,
  payOnProviderPage,
  payWith,
  terms,
  untilOnProviderPage,
  viewBasket,
} from './purchase';
import type { Sandbox } from './sandbox';

const lines = (page: Page) => page.getByRole('listitem');

async function openVouchers(page: Page) {
  await openTab(page, 'Purchases');
  await openTab(page, 'Vouchers');
}

/** Signs a traveller in who has this voucher alone. The zone subscription is its first offer. */
async function openVoucher(page: Page, sandbox: Sandbox, code: keyof typeof zoneCodes) {
  await sandbox.giveVoucher(travellers.withOneCard, zoneCodes[code]);
  await setClockToMorning(page);
  await logIn(page);
  await openVouchers(page);
}

async function addUse(page: Page, day?: string) {
  await button(page, 'Use this voucher').first().click();
  if (day) {
    await button(page, /^Selected date/).click();
    const cell = page.getByRole('gridcell', { name: day });
    // A low window hides the month's end, and a traveller has to scroll to it.
    await page.setViewportSize({ width: 400, height: 320 });
    await page.mouse.move(200, 200);
    await page.mouse.wheel(0, 300);
    await expect(cell).toBeInViewport({ ratio: 1 });
    await cell.click();
    await page.setViewportSize({ width: 400, height: 800 });
  }
  await button(page, /^Add to basket \(/).click();
  await expect(page.getByText('The product has been added to your basket.')).toBeVisible();
}

async function goToBasket(page: Page) {
  await button(page, 'Go to basket now').click();
  await expect(heading(page, 'Shopping basket')).toBeVisible();
}

async function orderUse(page: Page) {
  await addUse(page);
  await goToBasket(page);
  await payWith(page, 'Girolane');
}

/** After the payment the app gives provider and service some seconds each. */
const expectCarriedOut = (page: Page) =>
  expect(heading(page, 'Thank you for your purchase!')).toBeVisible({ timeout: 40_000 });

test.beforeEach(({ sandbox }) => sandbox.setSituations({ orderSeconds: 0 }));

test('two uses go to first class and back with their days, and are paid at the second attempt', async ({
  page,
  sandbox,
}) => {
  await openVoucher(page, sandbox, 'withPartnerProducts');
  await addUse(page);
  await button(page, 'Use another voucher').click();
  await addUse(page, '30');
  await goToBasket(page);

  const second = [/x 1€ 21\.50.*2nd class, Valid from 09\/04/, /x 1€ 21\.50.*2nd class, Valid from 30\/04/];
  await expect(lines(page)).toHaveText(second);
  await button(page, 'Upgrade to 1st class').click();
  await expect(payButton(page)).toHaveText('Pay € 111');
  await expect(lines(page)).toHaveText([/1st class, Valid from 09\/04/, /1st class, Valid from 30\/04/]);
  await button(page, "I'm OK in 2nd class").click();
  await expect(payButton(page)).toHaveText('Pay € 43');
  await expect(lines(page)).toHaveText(second);

  await sandbox.setSituations({ payment: 'refused' });
  await payWith(page, 'Girolane');
  await payOnProviderPage(page);
  await expect(heading(page, 'We are processing your payment...')).toBeVisible();
  await page.clock.fastForward(2000);
  await answer(page, 'Ok', 'Payment failure');

  await sandbox.setSituations({ orderSeconds: 0 });
  await pay(page);
  await payOnProviderPage(page);
  await expectCarriedOut(page);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'REJECTED' }, { status: 'CAPTURED' }]);
  expect((await sandbox.readOrders()).at(-1)).toMatchObject({
    cents: 4300,
    receivables: [{ travelDate: '2031-04-09' }, { travelDate: '2031-04-30' }],
  });
  await button(page, 'Go to purchases').click();
  await expect(heading(page, 'Trivo Flex').first()).toBeVisible();
});

test('a payment whose result is lost is not offered again', async ({ page, sandbox }) => {
  await openVoucher(page, sandbox, 'withPartnerProducts');
  await addUse(page);
  await goToBasket(page);
  await sandbox.setSituations({ orderSeconds: 0, paymentStatus: 'answerLost' });
  await payWith(page, 'Girolane');
  await payOnProviderPage(page);
  await expectCarriedOut(page);
  await button(page, 'Close').click();
  await openVouchers(page);
  await expect(button(page, 'Claim new voucher')).toBeVisible();
  await expect(viewBasket(page)).toBeHidden();
  expect(await sandbox.readOrders()).toHaveLength(1);
});

test("a page that is left unpaid, by its own button or the app's, leads back to the basket", async ({
  page,
  sandbox,
}) => {
  await openVoucher(page, sandbox, 'withPartnerProducts');
  await addUse(page);
  await goToBasket(page);
  await payWith(page, 'Girolane');
  await cancelOnProviderPage(page);
  await button(page, 'Close').click();
  await answer(page, 'Cancel payment');
  await expect(heading(page, 'We are cancelling your order...')).toBeVisible();
  await page.clock.fastForward(5000);
  await expect(payButton(page)).toBeEnabled();

  await pay(page);
  await untilOnProviderPage(page);
  await page.goBack().catch(() => {});
  await answer(page, 'Cancel payment');
  await expect(heading(page, 'We are cancelling your order...')).toBeVisible();
  await page.clock.fastForward(5000);
  await expect(payButton(page)).toBeEnabled();
  expect((await sandbox.readPayments()).map(({ paidAt }) => paidAt)).toEqual([undefined, undefined]);
});

test('a free use needs no way to pay, and without an answer its order is left open', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ order: 'staysPending' });
  await openVoucher(page, sandbox, 'free');
  await addUse(page);
  await goToBasket(page);
  await terms(page).press(' ');
  const firstLook = page.waitForRequest((request) => /getUsageAgreements/.test(request.postData() ?? ''));
  await payButton(page).dblclick();
  await firstLook;
  await page.clock.fastForward(120_000);
  await expect(heading(page, 'Generating your order')).toBeVisible();
  expect(await sandbox.readOrders()).toMatchObject([{ cents: 0, status: 'PENDING' }]);

  await sandbox.setSituations({ orderSeconds: 0 });
  await button(page, 'Go to purchases').click();
  await expect(heading(page, 'Trivo Flex')).toBeVisible();
});

test('a ticket is bought again only after a question, as it empties the basket', async ({
  page,
  sandbox,
}) => {
  await sandbox.giveTickets(travellers.withOneCard, ['2031-04-08']);
  await openVoucher(page, sandbox, 'withPartnerProducts');
  await addUse(page);
  await button(page, 'Use another voucher').click();
  await openTab(page, 'Expired');
  await button(page, '1 Expired tickets').click();
  await button(page, 'Repurchase').click();
  await answer(page, 'Cancel');
  await openTab(page, 'Vouchers');
  await expectInBasket(page, 1);

  await openTab(page, 'Expired');
  await button(page, 'Repurchase').click();
  await answer(page, 'Confirm');
  await expect(heading(page, 'New Purchase')).toBeVisible();
  await expectInBasket(page, 1);
});

test('a use that was paid is found though its window was closed there', async ({ page, sandbox }) => {
  await openVoucher(page, sandbox, 'withPartnerProducts');
  await addUse(page);
  await goToBasket(page);
  await payWith(page, 'Girolane');
  const providerPage = await untilOnProviderPage(page);
  await sandbox.pressOnPaymentPage('confirm');
  await providerPage.close();
  await expectCarriedOut(page);
});

test('what was paid before the app was closed is there after the next start', async ({ page, sandbox }) => {
  await openVoucher(page, sandbox, 'withPartnerProducts');
  await addUse(page);
  await goToBasket(page);
  await payWith(page, 'Girolane');
  await untilOnProviderPage(page);
  await sandbox.pressOnPaymentPage('confirm');
  await page.goto('/purchases');
  await expect(heading(page, 'Trivo Flex')).toBeVisible();
});

test('a use that is paid once the app was loaded anew is not paid again', async ({
  page,
  context,
  sandbox,
}) => {
  await openVoucher(page, sandbox, 'withPartnerProducts');
  await orderUse(page);
  await untilOnProviderPage(page);
  await page.goto('/');
  // Anybody can lead there. The page closes itself.
  const stranger = await context.newPage();
  await stranger.goto('/return.html?tab=1&RETURNMAC=another').catch(() => {});
  await sandbox.setSituations({ orderSeconds: 300 });
  await payOnProviderPage(page);

  await openVouchers(page);
  await orderUse(page);
  await expect(heading(page, 'Generating your order')).toBeVisible();
  expect(await sandbox.readPayments()).toHaveLength(1);
  expect(await page.evaluate(() => JSON.stringify(localStorage))).toBe('{}');
});

test('a use that is paid is not paid again after a restart, though its order takes minutes', async ({
  page,
  sandbox,
}) => {
  await openVoucher(page, sandbox, 'withPartnerProducts');
  await orderUse(page);
  await sandbox.setSituations({ orderSeconds: 300 });
  // The earliest moment from which only the saved state can tell that the page has led back.
  await page.evaluate(() => {
    const { removeItem } = Storage.prototype;
    Storage.prototype.removeItem = function (name) {
      removeItem.call(this, name);
      location.assign('/');
    };
  });
  await Promise.all([page.waitForEvent('load'), payOnProviderPage(page)]);

  await openVouchers(page);
  await orderUse(page);
  await expect(heading(page, 'Generating your order')).toBeVisible();
  await sandbox.letMinutesPass(5);
  await button(page, 'Go to purchases').click();
  await expect(heading(page, 'Trivo Flex')).toBeVisible();
  expect(await sandbox.readPayments()).toHaveLength(1);
});
