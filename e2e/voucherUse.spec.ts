import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { use } from './keys';
import { logIn, travellers, untilCardsAreSaved } from './login';
import { answer, button, heading, openTab } from './parts';
import { setClockToMorning } from './planner';
import { viewBasket } from './purchase';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const offer = (page: Page, place: number) => button(page, 'Use this voucher').nth(place);

// Prices and activations take their time, and no clock can hurry them.
test.slow();

async function openPurchases(page: Page) {
  await setClockToMorning(page);
  await logIn(page, travellers.withVouchers);
  await openTab(page, 'Purchases');
}

async function openVouchers(page: Page) {
  await openPurchases(page);
  await tab(page, 'Vouchers').click();
  await expect(offer(page, 0)).toBeVisible();
  // The partners' offers need one.
  await untilCardsAreSaved(page);
}

test('the product between two stops stands in the basket as it was chosen, by the keyboard alone', async ({
  page,
}) => {
  await openVouchers(page);
  const choose = async (title: string, stop: string) => {
    await expect(heading(page, title)).toBeVisible();
    await page.keyboard.type(stop);
    await use(button(page, stop));
  };

  for (const [from, to] of [
    ['Jelmaro Église', 'Trelloux-Bas Tannerie'],
    ['Ulvigny École', 'Ambreuil Cimetière'],
  ] as const) {
    await use(offer(page, 1));
    await use(button(page, /^Selected date/));
    // Tomorrow.
    await page.getByRole('gridcell', { selected: true }).focus();
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('Enter');
    await use(button(page, 'Departure station:'));
    await choose('Please select a departure', from);
    await choose('Please select an arrival', to);
    await use(button(page, /^Add to basket \(/));
    // It takes the focus a moment after it has appeared.
    await expect(heading(page, 'Great!')).toBeFocused();
    await use(button(page, /^Use another voucher/));
  }
  await use(viewBasket(page), 'Shift+Tab');
  await expect(page.getByRole('listitem')).toHaveText([
    /Valid from 10\/04\/2031.*Jelmaro ÉgliseTrelloux-Bas Tannerie/,
    /Valid from 10\/04\/2031.*Ulvigny ÉcoleAmbreuil Cimetière/,
  ]);
});

test('a day activated for today is given back within five minutes, and a refusal of either is told', async ({
  page,
  sandbox,
}) => {
  await openPurchases(page);
  await sandbox.setSituations({ change: 'requestLost' });
  await button(page, 'Active Day Trip').click();
  await button(page, 'Activate day trip').click();
  await expect(page.getByRole('alert')).toHaveText(/taking too long/);
  await page.clock.fastForward(60_000);
  await sandbox.setSituations({ activation: 'refused' });
  await button(page, 'Activate day trip').click();
  await expect(heading(page, 'Something went wrong')).toBeVisible();

  await sandbox.setSituations({ activation: 'ticketsListedLate', cancellation: 'refused' });
  await button(page, 'Retry now').click();
  await expect(page.getByText('Date of the trip:')).toBeVisible();
  await sandbox.letMinutesPass(1);
  await expect(button(page, 'Ticket QR Code')).toBeInViewport({ ratio: 1 });
  const cancel = button(page, /^Cancel this trip \([34]:\d\d min left\)$/);
  await cancel.click();
  await button(page, 'Confirm').click();
  await answer(page, 'Ok', 'an error occurred during cancellation');

  await sandbox.setSituations({ change: 'requestLost' });
  await cancel.click();
  await button(page, 'Confirm').click();
  await answer(page, 'Ok', 'taking too long');

  await sandbox.setSituations({ change: 'answerLost' });
  await cancel.click();
  await button(page, 'Confirm').click();
  await expect(page.getByText('Trip cancelled')).toBeVisible();
  await expect(cancel).toBeHidden();
});

/** The next price is refused: the offer does not hold on that day. */
const refusePrice = (page: Page) =>
  page.route('**/sales/graphql', (route) => {
    if (!route.request().postData()?.includes('trivoQuote')) return route.fallback();
    return route.fulfill({ json: { data: { trivoQuote: null }, errors: [{ message: 'WRONG_DAY' }] } });
  });

test('a price and stops that could not be fetched are asked for again, and stops can be given up', async ({
  page,
  sandbox,
}) => {
  await openVouchers(page);
  await refusePrice(page);
  await offer(page, 0).click();
  await expect(page.getByRole('alert')).toHaveText(
    'There is no price for this day. Please choose another day.',
  );
  await expect(button(page, 'Reload')).toBeHidden();
  await page.unrouteAll();
  await button(page, 'Cancel').click();

  await sandbox.setSituations({ services: { sales: 'unreachable' } });
  await offer(page, 0).click();
  await expect(page.getByRole('alert')).toBeVisible();
  await sandbox.setSituations({});
  await button(page, 'Reload').click();
  await button(page, /^Add to basket \(/).click();
  await button(page, 'Use another voucher').click();
  await expect(page.getByRole('dialog')).toBeHidden();

  await offer(page, 1).click();
  await sandbox.setSituations({ services: { sales: 'failing' } });
  await button(page, 'Departure station:').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await sandbox.setSituations({});
  await button(page, 'Reload').click();
  await button(page, 'Ambreuil Belvédère').click();
  await expect(heading(page, 'Please select an arrival')).toBeVisible();

  await button(page, 'Back').click();
  await button(page, 'Close').click();
  await expect(heading(page, 'Purchases')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  // The offer whose stops were given up doesn't come back with the list.
  await viewBasket(page).click();
  await expect(heading(page, 'Shopping basket')).toBeVisible();
  await button(page, 'Back').click();
  await expect(heading(page, 'Purchases')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('without the vouchers the tab has its two lists', async ({ page, sandbox }) => {
  await sandbox.setRemoteSettings({ TRIVO_INDUSTRIALIZATION_ENABLED: 'FALSE' });
  // The setting counts from the start after the one that has heard of it.
  await expect(async () => {
    await page.goto('/');
    await openTab(page, 'Purchases');
    await expect(tab(page, 'Expired')).toBeVisible();
    expect(await tab(page, 'Vouchers').count()).toBe(0);
  }).toPass();
});
