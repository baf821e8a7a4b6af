import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button } from './parts';
import { setClockToMorning } from './planner';
import {
  addTicket,
  chooseStation,
  chooseStations,
  expectInBasket,
  openPurchase,
  product,
  recordQuoteRequests,
  removeTicket,
  viewBasket,
} from './purchase';
import { doubleTextSize } from './textSize';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const options = (page: Page) => page.getByRole('button', { name: /^(1st|2nd) class,/ });
const showMore = (page: Page) => page.getByRole('link', { name: 'Show more tickets' });
const amountOf = (page: Page, name: string) => product(page, name).locator('[aria-live]');

const link = '/purchases/purchase?departure=7730001&destination=7740001';

async function openLink(page: Page, more = '') {
  await setClockToMorning(page);
  await page.goto(link + more);
}

async function changeOption(page: Page, choice: string) {
  await options(page).click();
  await page.getByRole('radio', { name: choice }).click();
  await button(page, 'Done').click();
  await button(page, 'Continue').click();
}

test('list and basket agree through every change of route and options', async ({ page }) => {
  const requests = recordQuoteRequests(page);
  await openPurchase(page);
  await expect(page.getByText(/^If you want to buy a ticket/)).toBeVisible();
  await expect(viewBasket(page)).toBeDisabled();

  await button(page, /^From:/).click();
  await chooseStation(page, 'departure', 'Pévarin', 'pevarin');
  await chooseStation(page, 'arrival', 'Oscavelle-Central', 'oscavelle cen');
  await expect(product(page, 'Standard ticket')).toContainText(/€ \d+\.\d0/);
  await addTicket(page, 'Standard ticket', 2);
  await addTicket(page, 'Child ticket');
  await expectInBasket(page, 3);
  expect(requests).toHaveLength(2);

  await button(page, 'Swap departure and destination').click();
  await expect(button(page, 'From: Oscavelle-Central')).toBeVisible();
  await expect(amountOf(page, 'Standard ticket')).toHaveText('2');
  const [, there, back] = requests;
  expect(back).toEqual({ ...there, departureId: there?.destinationId, destinationId: there?.departureId });

  await changeOption(page, 'First class');
  await expect(product(page, 'Class upgrade')).toBeVisible();
  await expect(amountOf(page, 'Standard ticket')).toHaveText('2');
  await addTicket(page, 'Class upgrade');
  await expectInBasket(page, 4);
  expect(requests).toHaveLength(3);

  await changeOption(page, 'Return ticket');
  await expect(options(page)).toContainText('Leaving on 09/04/2031 - Returning on 09/04/2031');
  await expect(amountOf(page, 'Class upgrade')).toHaveText('1');
  await expectInBasket(page, 4);
  expect(requests.slice(3)).toMatchObject([{ travelDate: '2031-04-09', returnDate: '2031-04-09' }]);

  await changeOption(page, 'Second class');
  await expect(product(page, 'Class upgrade')).toBeHidden();
  await expectInBasket(page, 3);

  await viewBasket(page).click();
  await expect(page.getByRole('heading', { name: 'New Purchase' })).toBeHidden();
});

test('passes need no stations, and follow the day with half a route too', async ({ page }) => {
  const requests = recordQuoteRequests(page);
  await openPurchase(page);
  await tab(page, 'Passes').click();
  await addTicket(page, 'Month pass');
  await expectInBasket(page, 1);
  expect(requests).toHaveLength(1);

  await button(page, /^To:/).click();
  await button(page, 'Cancel').click();
  await button(page, /^To:/).click();
  await button(page, 'Continue').click();
  await chooseStation(page, 'arrival', 'Zevrany');
  await expect(amountOf(page, 'Month pass')).toHaveText('1');

  await page.clock.fastForward('17:00:00');
  await expect(options(page)).toContainText('Departs on 10/04/2031');
  await expect.poll(() => requests.at(-1)?.travelDate).toBe('2031-04-10');
  await expect(amountOf(page, 'Month pass')).toHaveText('1');
  await expectInBasket(page, 1);
});

test('one station at both ends sells nothing', async ({ page }) => {
  const requests = recordQuoteRequests(page);
  await openPurchase(page);
  await tab(page, 'Passes').click();
  await expect(product(page, 'Month pass')).toBeVisible();
  await chooseStations(page, 'Quelmar', 'Quelmar');
  for (const name of ['Passes', 'Tickets']) {
    await tab(page, name).click();
    await expect(page.getByRole('alert', { name: /must be different/ })).toBeVisible();
  }
  expect(requests).toHaveLength(1);
});

test('a failed request offers a reload, and a failed "show more" costs nothing', async ({
  page,
  sandbox,
}) => {
  await openLink(page);
  await addTicket(page);
  await sandbox.setSituations({ services: { sales: 'unreachable' } });
  await button(page, 'Swap departure and destination').click();
  await expect(page.getByRole('alert', { name: /^Oops!/ })).toBeVisible();
  await expect(viewBasket(page)).toBeDisabled();

  await sandbox.setSituations({ fullProductList: 'oneFailing' });
  await button(page, 'Reload').click();
  await expect(amountOf(page, 'Standard ticket')).toHaveText('1');
  await Promise.all([page.waitForResponse('**/sales/graphql'), showMore(page).click()]);
  await expect(showMore(page)).toBeVisible();
  await expectInBasket(page, 1);

  await sandbox.setSituations({});
  await showMore(page).press('Enter');
  await addTicket(page, 'Pet ticket');
  await expect(showMore(page)).toBeHidden();
  await button(page, 'Swap departure and destination').click();
  await expect(amountOf(page, 'Pet ticket')).toHaveText('1');
  await expectInBasket(page, 2);
});

test('a long list scrolls under the button, and its end comes clear of it', async ({ page }) => {
  await doubleTextSize(page);
  await openLink(page);
  await addTicket(page);
  await expect(viewBasket(page)).toBeInViewport();
  await page.mouse.wheel(0, 5000);
  await expect(showMore(page)).toBeInViewport({ ratio: 1 });
  await showMore(page).click();
  await expect(button(page, 'From: Quelmar')).toBeInViewport();
});

test('leaving asks first, and the next purchase begins empty', async ({ page }) => {
  await openPurchase(page);
  await chooseStations(page);
  await addTicket(page);
  await page.goBack().catch(() => {});
  await button(page, 'No').click();
  await expectInBasket(page, 1);

  await button(page, 'Back').click();
  await button(page, 'Yes').click();
  await button(page, 'New purchase').click();
  await expect(page.getByText(/^If you want to buy a ticket/)).toBeVisible();
  await expectInBasket(page, 0);
});

test('a link brings its stations, options and products, with one request', async ({ page }) => {
  const requests = recordQuoteRequests(page);
  await openLink(page, '&travelClass=first&date=20310412&returnDate=20310413&products=000,089,000,none');
  await expect(button(page, 'From: Quelmar')).toBeVisible();
  await expect(options(page)).toHaveText('1st class, ReturnLeaving on 12/04/2031 - Returning on 13/04/2031');
  await expect(amountOf(page, 'Standard ticket')).toHaveText('2');
  await expectInBasket(page, 3);
  await expect(showMore(page)).toBeHidden();
  expect(requests).toMatchObject([{ travelDate: '2031-04-12', returnDate: '2031-04-13', selection: false }]);

  await removeTicket(page);
  await button(page, 'Swap departure and destination').click();
  await expect(amountOf(page, 'Standard ticket')).toHaveText('1');
});

test('a link with one station asks for the other', async ({ page }) => {
  await page.goto('/purchases/purchase?departure=7730001');
  await expect(button(page, 'From: Quelmar')).toBeVisible();
  await expect(page.getByText(/^If you want to buy a ticket/)).toBeVisible();
});
