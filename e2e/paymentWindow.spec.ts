import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { cutOffFromApp } from './login';
import { answer, button, openTab } from './parts';
import {
  expectThanks,
  openCheckout,
  payOnProviderPage,
  payWith,
  skipValidation,
  untilOnProviderPage,
} from './purchase';

/** As browsers within other apps do with all. */
const blockNextWindow = (page: Page) =>
  page.evaluate(() => {
    const opener = document.querySelector('iframe')?.contentWindow;
    if (!opener) throw new Error('Nothing opens windows');
    const { open } = opener;
    opener.open = () => {
      opener.open = open;
      return null;
    };
  });

const openPage = (page: Page) => button(page, 'Open payment page');

test.beforeEach(({ sandbox }) => sandbox.setSituations({ orderSeconds: 0 }));

test.afterEach(async ({ sandbox }) => {
  expect((await sandbox.readPayments()).filter(({ paidAt }) => paidAt)).toHaveLength(1);
});

test('once the press is over, or the window was closed unpaid, the traveller opens it by a button', async ({
  page,
  context,
}) => {
  await context.addInitScript(() =>
    Object.defineProperty(navigator, 'userActivation', { value: { isActive: false } }),
  );
  await openCheckout(page);
  await payWith(page, 'Girolane');
  await expect(page.getByText('You confirm your payment in a new window.')).toBeVisible();
  expect(context.pages()).toEqual([page]);

  await blockNextWindow(page);
  await openPage(page).click();
  await answer(page, 'Ok', 'Allow cookies and pop-up windows for this page');
  await openPage(page).click();
  await (await untilOnProviderPage(page)).close();
  await openPage(page).click();
  await payOnProviderPage(page);
  await skipValidation(page);
  await expectThanks(page);
});

test("a stranger's link to where payments come back neither closes the window nor cancels", async ({
  page,
  context,
  sandbox,
}) => {
  await openCheckout(page);
  await payWith(page, 'Girolane');
  const providerPage = await untilOnProviderPage(page);
  const cancelPage = `${sandbox.address}/provider/ncol/prod/Order_Cancel_UTF8.asp`;
  const stranger = await context.newPage();
  // It closes itself.
  await stranger.goto(`/return.html?${cancelPage}`).catch(() => {});
  await page.clock.runFor(2000);
  expect(providerPage.isClosed()).toBe(false);
  await payOnProviderPage(page);
  await skipValidation(page);
  await expectThanks(page);
});

test('whoever closes the window once they have paid gets the ticket, also when the news come late', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ paymentNews: 'late', orderSeconds: 10 });
  await openCheckout(page);
  await payWith(page, 'Girolane');
  const providerPage = await untilOnProviderPage(page);
  await sandbox.pressOnPaymentPage('confirm');
  await providerPage.close();
  await expect(openPage(page)).toBeVisible();
  await expectThanks(page);
});

test('a page that its provider cuts off from the app is paid once, though it looks closed', async ({
  page,
  context,
}) => {
  await cutOffFromApp(context, /\/provider\/pay\//);
  await openCheckout(page);
  await payWith(page, 'Girolane');
  await untilOnProviderPage(page);
  // The app looks at the payment meanwhile, and must not give it up.
  await page.clock.runFor(35_000);
  await payOnProviderPage(page);
  await skipValidation(page);
  await expectThanks(page);
});

test('a ticket that is paid after the tab of the app was loaded anew comes by itself', async ({ page }) => {
  await openCheckout(page);
  await payWith(page, 'Girolane');
  const providerPage = await untilOnProviderPage(page);
  await page.goto('/');
  await openTab(page, /^Purchases/);
  await expect(button(page, 'Continue payment')).toBeVisible();
  await button(providerPage, 'Pay').click();
  await expect(button(page, 'Ticket QR Code')).toBeVisible();
});
