import { type BrowserContext, expect, type Page } from '@playwright/test';
import { travellers, type User } from '../sandbox/profile/travellers';
import { button } from './parts';
import { readDeciphered } from './storedState';

export { travellers };

/** Presses "Log in" on the screen in sight; answers the window with the provider's page. */
export async function openLogin(page: Page): Promise<Page> {
  const opened = page.waitForEvent('popup');
  await button(page, 'Log in').click();
  const loginWindow = await opened;
  // Closed while it still goes there, a window may stay open.
  await loginWindow.waitForURL(/authorize/);
  return loginWindow;
}

/** Pages at such addresses take themselves out of the app's reach, which then sees them as closed. */
export const cutOffFromApp = (context: BrowserContext, address: RegExp) =>
  context.route(address, async (route) => {
    if (route.request().method() !== 'GET') return route.continue();
    const response = await route.fetch();
    const headers = { ...response.headers(), 'Cross-Origin-Opener-Policy': 'same-origin' };
    await route.fulfill({ response, headers });
  });

/** Chooses an example traveller on the provider's page, until its window has gone. */
export async function chooseTraveller(loginWindow: Page, { email }: User = travellers.withOneCard) {
  const choice = loginWindow.getByRole('button', { name: email });
  await Promise.all([loginWindow.waitForEvent('close'), choice.dispatchEvent('click')]);
}

/** The app keeps its cover up until then. */
export async function untilLoginIsSaved(page: Page) {
  await expect(button(page, 'Log out')).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'Loading...' })).toBeHidden();
}

/** Opens the app on its account tab and logs in there. */
export async function logIn(page: Page, traveller?: User) {
  await page.goto('/auth/login');
  await chooseTraveller(await openLogin(page), traveller);
  await untilLoginIsSaved(page);
}

/** They come some seconds after the login, and are the last thing that it saves. A ticket may name a card too. */
export const untilCardsAreSaved = (page: Page) =>
  expect.poll(() => readDeciphered(page, 'storage')).toContain('"cards":[{');
