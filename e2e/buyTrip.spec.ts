import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { logIn, travellers } from './login';
import { alertBox, button } from './parts';
import { places, planTrip, setClockToMorning, swipe, tripRows } from './planner';
import { readDeciphered } from './storedState';

const quiet = { traffic: 'onTime' } as const;

const buyButton = (page: Page) => button(page, 'Buy a ticket');

async function openTrip(page: Page, ...search: [from: string, to: string, when?: { date: string }]) {
  await planTrip(page, ...search);
  const row = tripRows(page).first();
  await row.hover();
  await row.click();
  await expect(buyButton(page)).toBeEnabled();
}

/** Signs in the traveller who holds passes, and waits for them. */
async function logInWithPasses(page: Page) {
  await setClockToMorning(page);
  await logIn(page, travellers.withPasses);
  await expect(page.getByRole('tab', { name: /Purchases.*1/ })).toBeVisible();
  // The next page finds them only once they are saved.
  await expect.poll(() => readDeciphered(page, 'storage')).toMatch(/"timestampLastReceivableSync":\d/);
}

/** With all that the trip knows filled in. */
async function expectActivation(page: Page, day: string) {
  await expect(button(page, 'Activate 1 journey')).toBeEnabled();
  await expect(button(page, 'From: Quelmar')).toBeVisible();
  await expect(button(page, 'To: Zevrany')).toBeVisible();
  await expect(button(page, `Departure date, ${day}`)).toBeVisible();
}

test.beforeEach(({ sandbox }) => sandbox.setSituations(quiet));

test('a trip leads to its tickets, with its stations and its day', async ({ page }) => {
  await openTrip(page, 'Quelmar', 'Zevrany', { date: '12-04-2031' });
  await buyButton(page).click();
  await expect(page.getByRole('heading', { name: 'New Purchase' })).toBeVisible();
  await expect(button(page, 'From: Quelmar')).toBeVisible();
  await expect(button(page, 'To: Zevrany')).toBeVisible();
  await expect(page.getByRole('button', { name: /class,.*12\/04\/2031/ })).toBeVisible();

  await button(page, 'Back').click();
  await button(page, 'Yes').click();
  await expect(buyButton(page)).toBeVisible();
});

test('a trip by way of another country opens, and is sold from its train on', async ({ page }) => {
  await openTrip(page, 'Isquerre', 'Dorvayn');
  await expect(places(page, /Fennorá/)).not.toHaveCount(0);
  await buyButton(page).click();
  await expect(button(page, 'From: Isquerre-Ville')).toBeVisible();
  await expect(button(page, 'To: Dorvayn')).toBeVisible();
});

/** The sales service says that no pass but this one holds on the route. */
const sellOnly = (page: Page, productId: string) =>
  page.route('**/sales/graphql', async (route) => {
    const answer = await route.fetch();
    const { data } = await answer.json();
    const quotes = data?.quotes?.filter(
      ({ product }: { product: { id: string } }) => product.id === productId,
    );
    await route.fulfill({ response: answer, json: { data: quotes ? { quotes } : data } });
  });

test('the one pass that covers a trip is offered, and leads to its activation', async ({ page }) => {
  await logInWithPasses(page);
  await openTrip(page, 'Quelmar', 'Zevrany', { date: '12-04-2031' });
  await sellOnly(page, 'DP7');
  await buyButton(page).click();
  await expect(alertBox(page)).toContainText('You have a valid pass');
  await button(page, 'Use my pass').click();
  await expectActivation(page, '12/04/2031');
});

test('a row that is swiped lets choose among several passes, or buy all the same', async ({ page }) => {
  await logInWithPasses(page);
  await planTrip(page, 'Quelmar', 'Zevrany');
  const buy = async () => {
    await swipe(tripRows(page).first());
    await button(page, 'Buy Ticket').click();
  };
  await buy();
  await button(page, 'Use my pass').click();
  await expect(button(page, /^Vimo six rides/)).toBeDisabled();
  await button(page, /^Twelve rides/).click();
  await expectActivation(page, '09/04/2031');

  await page.goBack();
  await buy();
  await button(page, 'Buy a ticket').click();
  await expect(button(page, 'From: Quelmar')).toBeVisible();
});

test('while ticket sales fail or stall, an alert says so, and a later try works', async ({
  page,
  sandbox,
}) => {
  await openTrip(page, 'Quelmar', 'Zevrany');
  for (const trouble of ['failing', 'slow'] as const) {
    await sandbox.setSituations({ ...quiet, services: { sales: trouble }, slowSeconds: 600 });
    const asked = page.waitForRequest('**/sales/graphql');
    await buyButton(page).click();
    await asked;
    if (trouble === 'slow') await page.clock.fastForward(60_000);
    await expect(alertBox(page)).toContainText('Problem with initializing your purchase');
    await button(page, 'Ok').click();
  }
  await sandbox.setSituations(quiet);
  await buyButton(page).click();
  await expect(button(page, 'From: Quelmar')).toBeVisible();
});
