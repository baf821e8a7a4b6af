import { expect, type Page } from '@playwright/test';
import { button } from './button';
import { setClockToMorning } from './planner';

/** The row of a ticket, a pass or another product, on the tab in sight. */
export const product = (page: Page, name: string) =>
  page.getByRole('group', { name: new RegExp(`^${name}\\.`) });

export const viewBasket = (page: Page) => button(page, 'View basket');

export const expectInBasket = (page: Page, count: number) =>
  expect(viewBasket(page)).toHaveText(`${count}View basket`);

/** Presses "New purchase" in the app that is open, for instance after a login. */
export async function startPurchase(page: Page) {
  await page.getByRole('tab', { name: 'Purchases' }).click();
  await button(page, 'New purchase').click();
  await expect(page.getByRole('heading', { name: 'New Purchase' })).toBeVisible();
}

/** Opens the app on a Wednesday morning, and a purchase in it. */
export async function openPurchase(page: Page) {
  await setClockToMorning(page);
  await page.goto('/');
  await startPurchase(page);
}

/** In the station search that is in sight. */
export async function chooseStation(page: Page, end: 'departure' | 'arrival', name: string, typed = name) {
  await page.getByLabel(`Search ${end}`).fill(typed);
  await button(page, name).click();
}

/** With an empty basket. */
export async function chooseStations(page: Page, from = 'Quelmar', to = 'Zevrany') {
  await button(page, /^From:/).click();
  await chooseStation(page, 'departure', from);
  await chooseStation(page, 'arrival', to);
  await expect(page.getByRole('heading', { name: 'New Purchase' })).toBeVisible();
}

/** Left to itself, a click that has to be tried again scrolls sideways too, and would turn to the next tab. */
async function pressStepper(page: Page, name: string, step: 'Increment' | 'Decrement') {
  const control = product(page, name).getByRole('button', { name: step });
  await control.evaluate((element) => element.scrollIntoView({ block: 'center', inline: 'nearest' }));
  await control.click({ scroll: 'none' });
}

export const removeTicket = (page: Page, name = 'Standard ticket') => pressStepper(page, name, 'Decrement');

export async function addTicket(page: Page, name = 'Standard ticket', amount = 1) {
  for (let added = 0; added < amount; added++) await pressStepper(page, name, 'Increment');
}

/** What the page asks quotes for from now on. */
export function recordQuoteRequests(page: Page) {
  const requests: Record<string, unknown>[] = [];
  page.on('request', (request) => {
    if (request.method() !== 'POST' || !request.url().endsWith('/sales/graphql')) return;
    const { variables } = request.postDataJSON();
    if ('travelDate' in variables) requests.push(variables);
  });
  return requests;
}
