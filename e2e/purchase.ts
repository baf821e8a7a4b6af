import { expect, type Page } from '@playwright/test';
import type { User } from '../sandbox/profile/travellers';
import { logIn } from './login';
import { button, openTab } from './parts';
import { setClockToMorning } from './planner';

/** The row of a ticket, a pass or another product, on the tab in sight. */
export const product = (page: Page, name: string) =>
  page.getByRole('group', { name: new RegExp(`^${name}\\.`) });

export const viewBasket = (page: Page) => button(page, 'View basket');

export const expectInBasket = (page: Page, count: number) =>
  expect(viewBasket(page)).toHaveText(`${count}View basket`);

/** Presses "New purchase" in the app that is open, for instance after a login. */
export async function startPurchase(page: Page) {
  await openTab(page, 'Purchases');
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

/** Signs a traveller in on a Wednesday morning, and opens a purchase. */
export async function openPurchaseAs(page: Page, traveller?: User) {
  await setClockToMorning(page);
  await logIn(page, traveller);
  await startPurchase(page);
}

export const terms = (page: Page) => page.getByRole('checkbox', { name: /^I accept the/ });
export const payButton = (page: Page) => button(page, /^Pay €/);

/** From the products, signed in, until the checkout can be used. */
export async function goToCheckout(page: Page) {
  await viewBasket(page).click();
  await expect(terms(page)).toBeVisible();
}

/** Opens the app, and ends on the checkout of one ticket from Quelmar to Zevrany. */
export async function openCheckout(page: Page, ticket?: string) {
  await openPurchaseAs(page);
  await chooseStations(page);
  await addTicket(page, ticket);
  await goToCheckout(page);
}

/** Accepts the conditions and presses "Pay" on the checkout. */
export async function pay(page: Page) {
  if (!(await terms(page).isChecked())) await terms(page).press(' ');
  await payButton(page).click();
}

/** On a checkout without a way to pay: chooses one of the provider's, and pays with it. */
export async function payWith(page: Page, method: string) {
  await pay(page);
  await button(page, new RegExp(`^Payment method ?${method}$`)).click();
  await pay(page);
}

/** Answers the window that the payment has opened last, once the provider's page is there. */
export async function untilOnProviderPage(page: Page): Promise<Page> {
  const find = () =>
    page
      .context()
      .pages()
      .findLast((other) => other.url().includes('/provider/pay/'));
  await expect.poll(() => Boolean(find())).toBe(true);
  const providerPage = find() as Page;
  await button(providerPage, 'Pay').waitFor();
  return providerPage;
}

/** Whatever the bank says then, the window comes back to the app and closes. */
export async function payOnProviderPage(page: Page) {
  const providerPage = await untilOnProviderPage(page);
  await Promise.all([providerPage.waitForEvent('close'), button(providerPage, 'Pay').click()]);
}

/** Nothing leads back from there, so the traveller closes the window. */
export async function cancelOnProviderPage(page: Page) {
  const providerPage = await untilOnProviderPage(page);
  await button(providerPage, 'Cancel').click();
  await expect(providerPage.getByText('Nothing was taken.')).toBeVisible();
  await providerPage.close();
}

/** The app gives the sales service five seconds to hear of a payment. On a busy machine they may be over. */
export async function skipValidation(page: Page) {
  const meanwhile =
    /^(Waiting for validation|Payment in progress|Generating your order|Your payment failed|Failed Order|Thank you)/;
  const sign = page.getByRole('heading', { name: meanwhile }).or(page.getByRole('alertdialog'));
  await expect(sign.first()).toBeVisible();
  await page.clock.fastForward(5000);
}

export const expectThanks = (page: Page) =>
  expect(page.getByRole('heading', { name: 'Thank you for your purchase!' })).toBeVisible();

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
