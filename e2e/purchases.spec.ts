import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { untilKept } from './keptFiles';
import { logIn, travellers } from './login';
import { answer, button, openTab } from './parts';
import { setClockToMorning } from './planner';
import {
  expectInBasket,
  expectThanks,
  openCheckout,
  payOnProviderPage,
  payWith,
  skipValidation,
  untilOnProviderPage,
} from './purchase';
import { scanCode } from './scanCode';

// Most of them buy a ticket first.
test.slow();

const traveller = travellers.withPasses;
const purchases = (page: Page) => page.getByRole('tab', { name: /^Purchases/ });
const code = (page: Page) => button(page, 'Ticket QR Code');

const day = (fromToday: number) => new Date(Date.UTC(2031, 3, 9 + fromToday)).toISOString().slice(0, 10);

test('a ticket that was just bought is one tap away, and its code can be read in both themes', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ orderSeconds: 0 });
  await openCheckout(page);
  await payWith(page, 'Girolane');
  await payOnProviderPage(page);
  await skipValidation(page);
  await expectThanks(page);
  await button(page, 'Go to purchases').click();
  await expect(purchases(page)).toHaveAccessibleName('Purchases 1 item');

  const [order] = await sandbox.readOrders();
  const ticket = order?.receivables[0]?.ticketNumber;
  for (const colorScheme of ['light', 'dark'] as const) {
    await page.emulateMedia({ colorScheme });
    await code(page).click();
    await expect.poll(() => scanCode(page)).toContain(`VELMORA ${ticket}`);
    await button(page, 'Close').click();
  }

  // The code is a background, and browsers print no others.
  await page.emulateMedia({ media: 'print' });
  await expect(code(page).locator('[style*="url("]')).toHaveCSS('print-color-adjust', 'exact');
  await page.emulateMedia({ media: 'screen' });

  await page.setViewportSize({ width: 400, height: 320 });
  await code(page).click();
  await expect(button(page, 'Close')).toBeInViewport({ ratio: 1 });
  await expect.poll(() => scanCode(page)).toContain(`VELMORA ${ticket}`);
});

/** Buys a ticket, but ends the app while the provider's page waits for the traveller. */
async function breakOffPayment(page: Page) {
  await openCheckout(page);
  await payWith(page, 'Girolane');
  await untilOnProviderPage(page);
  await page.goto('/');
  await purchases(page).click();
  await expect(page.getByText('Awaiting payment')).toBeVisible();
}

test('a payment that was cut short is continued', async ({ page, sandbox }) => {
  await sandbox.setSituations({ orderSeconds: 0 });
  await breakOffPayment(page);
  await button(page, 'Continue payment').click();
  await payOnProviderPage(page);
  await skipValidation(page);
  await expectThanks(page);
  await button(page, 'Go to purchases').click();
  await expect(code(page)).toBeVisible();
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'CAPTURED' }]);
});

test('on another device, nobody is told that it is being processed, or that it has failed', async ({
  page,
  otherDevice,
  sandbox,
}) => {
  await breakOffPayment(otherDevice);
  await setClockToMorning(page);
  await logIn(page);
  await purchases(page).click();
  await expect(page.getByText('Payment not confirmed yet')).toBeVisible();
  await expect(
    page.getByText(/If not, you can finish your payment on the device where you began/),
  ).toBeVisible();

  await sandbox.letMinutesPass(20);
  await button(page, 'Refresh').click();
  await expect(page.getByText('Failed order')).toBeVisible();
  await expect(page.getByText(/If you were charged, you will be reimbursed/)).toBeVisible();
});

test('an order that fails after its payment promises no ticket, though neither payment nor ticket has told since', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({
    orderSeconds: 0,
    order: 'failsAfterPayment',
    ticketsOfFailed: 'pending',
    paidStatus: 'CAPTURE_REQUESTED',
  });
  await openCheckout(page);
  await payWith(page, 'Girolane');
  await payOnProviderPage(page);
  await skipValidation(page);
  const reimbursed = page
    .getByRole('main')
    .getByText(/If you were charged, you will be reimbursed within 48h/);
  await expect(reimbursed).toBeVisible();

  await button(page, 'Go to purchases').click();
  await expect(page.getByText('Failed order', { exact: true })).toBeVisible();
  await expect(reimbursed).toBeVisible();
  await expect(purchases(page)).toHaveAccessibleName('Purchases');
  await button(page, 'Please contact us for assistance.').click();
  await expect(button(page, 'By phone')).toBeVisible();
});

test('a payment that was cut short is cancelled', async ({ page, sandbox }) => {
  await breakOffPayment(page);
  await button(page, 'Cancel').click();
  await answer(page, 'Yes');
  await answer(page, 'Ok', 'We have cancelled your order.');
  await expect(page.getByText("You currently don't have any valid tickets.")).toBeVisible();
  expect(await sandbox.readOrders()).toMatchObject([{ status: 'CANCELED' }]);
});

test('a ticket that is over leaves the badge and joins its group by itself, and is bought again for today', async ({
  page,
  sandbox,
}) => {
  await sandbox.giveTickets(traveller, [day(0)]);
  await setClockToMorning(page);
  await logIn(page, traveller);
  await expect(purchases(page)).toHaveAccessibleName('Purchases 2 items');
  await purchases(page).click();
  await openTab(page, 'Expired');
  const lastOver = button(page, /^\d+ +Expired tickets$/).first();
  await expect(lastOver).toHaveText(/^1 /);

  await page.clock.fastForward('20:10:00');
  await expect(lastOver).toHaveText(/^3 /);
  await expect(purchases(page)).toHaveAccessibleName('Purchases');

  await lastOver.click();
  await button(page, 'Repurchase').first().click();
  await expectInBasket(page, 1);
  await expect(button(page, /^From:/)).toHaveText(/Oscavelle-Nord/);
  await expect(page.getByText('Departs on 10/04/2031')).toBeVisible();
});

test('a damaged list of tickets takes none away that is valid, nor does the restart after it', async ({
  page,
  sandbox,
}) => {
  await sandbox.giveTickets(traveller, [day(0), day(1)]);
  await setClockToMorning(page);
  await logIn(page, traveller);
  await purchases(page).click();
  const ticketCodes = page.getByText(/^Ticket code:/);
  await expect(ticketCodes).toHaveCount(3);
  const before = await ticketCodes.allInnerTexts();

  for (const ticketList of ['nullEntry', 'withoutProduct', 'besideErrors', 'nullList'] as const) {
    await sandbox.setSituations({ ticketList });
    await openTab(page, 'Home');
    await page.clock.fastForward('06:00');
    const list = page.waitForResponse((answer) =>
      /getReceivablesByCustomer/.test(String(answer.request().postData())),
    );
    await purchases(page).click();
    await (await list).finished();
    await page.waitForTimeout(500);
    await expect(ticketCodes).toHaveText(before);
    await page.reload();
    await purchases(page).click();
    await expect(ticketCodes).toHaveText(before);
  }
});

test('old tickets are drawn wherever their long list is scrolled to', async ({ page, sandbox }) => {
  await sandbox.giveTickets(
    traveller,
    Array.from({ length: 60 }, (_, nth) => day(-1 - nth)),
  );
  await setClockToMorning(page);
  await logIn(page, traveller);
  await purchases(page).click();
  await openTab(page, 'Expired');
  await button(page, /^62 +Expired tickets$/).click();
  const pictures = page.getByRole('img', { name: 'Expired' });
  // Some in sight, and more below: a list that is still short would be scrolled past.
  const areDrawn = (all: Element[]) => {
    const tops = all.map((one) => one.getBoundingClientRect().top);
    return tops.some((top) => top > 0 && top < innerHeight) && Math.max(...tops) > 5000;
  };
  for (let stop = 0; stop < 6; stop++) {
    await expect.poll(() => pictures.evaluateAll(areDrawn)).toBe(true);
    await page.mouse.wheel(0, 2000);
  }
});

test.describe('without a connection', () => {
  test.use({ serviceWorkers: 'allow' });

  test('the tickets stand there after a reload as they were', async ({ page, context, sandbox }) => {
    await sandbox.giveTickets(traveller, [day(0), day(1)]);
    await setClockToMorning(page);
    await logIn(page, traveller);
    await purchases(page).click();
    await expect(code(page).first()).toBeVisible();
    const ticketCodes = page.getByText(/^Ticket code:/);
    await expect(ticketCodes).toHaveCount(3);
    const before = await ticketCodes.allInnerTexts();
    await untilKept(page);

    await context.setOffline(true);
    await page.reload();
    await purchases(page).click();
    await expect(ticketCodes).toHaveText(before);
    await code(page).first().click();
    await expect.poll(() => scanCode(page)).toContain('VELMORA');
  });

  test('at twenty past midnight, whoever is on the last train still has the code of the day', async ({
    page,
    context,
    sandbox,
  }) => {
    await sandbox.giveTickets(traveller, [day(0)]);
    await setClockToMorning(page);
    await logIn(page, traveller);
    await purchases(page).click();
    await expect(code(page)).toHaveCount(2);
    await untilKept(page);

    await context.setOffline(true);
    await page.clock.fastForward('16:25:00');
    await page.reload();
    await expect(purchases(page)).toHaveAccessibleName('Purchases 2 items');
    await purchases(page).click();
    await expect(code(page)).toHaveCount(2);
  });
});
