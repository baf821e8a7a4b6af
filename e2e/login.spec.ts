import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { chooseTraveller, cutOffFromApp, logIn, openLogin, travellers } from './login';
import { answer, button } from './parts';
import { readDeciphered } from './storedState';

const traveller = travellers.withTwoCards;
const name = 'Zoé-léna Van Drèmel-asquin';
const cardNumber = '7701209926470051';
/** How each of the sandbox's tokens begins, but for the access token. */
const token = 'eyJ';

const saved = (page: Page) => readDeciphered(page, 'storage');
const secrets = (page: Page) => readDeciphered(page, 'secureStore');

async function logInWithCards(page: Page) {
  await logIn(page, traveller);
  await expect.poll(() => saved(page)).toContain(cardNumber);
}

/** The grants of the token requests that the page sends from now on. */
function recordGrants(page: Page) {
  const grants: unknown[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/auth/token')) grants.push(request.postDataJSON().grant_type);
  });
  return grants;
}

async function expectFailedLogin(page: Page) {
  await expect(page.getByText('Log-in error.').first()).toBeVisible();
  await expect(button(page, 'Log in')).toBeEnabled();
  expect(await secrets(page)).not.toContain(token);
}

test('a traveller logs in once, and the saved record holds no token', async ({ page }) => {
  await logInWithCards(page);
  await expect(page.getByText(name)).toBeVisible();

  await page.goto('/auth/login');
  await expect(page.getByText(name)).toBeVisible();
  expect(await secrets(page)).toContain(token);
  expect(await saved(page)).not.toContain(token);
  expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).toBe('[{},{}]');
});

for (const provider of ['at work', 'unreachable'] as const) {
  test(`logging out leaves nothing behind, with the provider ${provider}`, async ({ page, sandbox }) => {
    await logInWithCards(page);
    if (provider === 'unreachable') await sandbox.setSituations({ services: { identity: provider } });
    await button(page, 'Log out').click();
    await expect(button(page, 'Log in')).toBeVisible();

    const traces = [token, traveller.lastname, traveller.email, traveller.id, cardNumber];
    const leftBehind = async () => {
      const stored = (await saved(page)) + (await secrets(page));
      return traces.filter((trace) => stored.includes(trace));
    };
    await expect.poll(leftBehind).toEqual([]);
    await page.goto('/auth/login');
    await expect(button(page, 'Log in')).toBeVisible();
  });
}

test('the window opens within the press, and comes back without starting the app', async ({
  page,
  baseURL,
}) => {
  // As the strictest browsers do.
  await page.addInitScript(() => {
    const open = window.open.bind(window);
    window.open = (...wanted) =>
      top?.event?.isTrusted && top.event.type === 'click' ? open(...wanted) : null;
  });
  await page.goto('/auth/login');
  const loginWindow = await openLogin(page);
  const leadAppAway = (path: 'opener' | 'opener.top') =>
    loginWindow.evaluate((from) => {
      const opener = from === 'opener' ? window.opener : window.opener.top;
      opener.location.replace('about:blank');
    }, path);
  for (const path of ['opener', 'opener.top'] as const)
    await expect(leadAppAway(path)).rejects.toThrow('navigate');
  const loaded: string[] = [];
  loginWindow.on('request', (request) => {
    const { origin, pathname } = new URL(request.url());
    if (origin === baseURL) loaded.push(pathname);
  });

  await loginWindow.getByLabel('E-mail address').fill(traveller.email);
  await loginWindow.getByLabel('Password').fill('guessed');
  await button(loginWindow, 'Log in').click();
  await expect(loginWindow.getByRole('alert')).toContainText('wrong');
  await chooseTraveller(loginWindow, traveller);

  await expect(page.getByText(name)).toBeVisible();
  expect(loaded).toEqual(['/return.html']);
});

test('closing the window ends the login, and the next one works', async ({ page }) => {
  await page.goto('/auth/login');
  await (await openLogin(page)).close();
  await expectFailedLogin(page);
  await expect(button(page, 'Log in')).toBeFocused();

  await chooseTraveller(await openLogin(page), traveller);
  await expect(page.getByText(name)).toBeVisible();
});

for (const [browser, block] of [
  ['opens no second window', () => Object.assign(window, { open: () => null })],
  // As Android does for pages inside other apps.
  [
    'leads the page itself away in place of a window',
    () => {
      window.open = (address) => {
        const leaving = setTimeout(() => parent.location.replace(address || 'about:blank'));
        return Object.assign(parent, { stop: () => clearTimeout(leaving) });
      };
    },
  ],
  // As Firefox says it.
  [
    'blocks all cookies',
    () => {
      window.BroadcastChannel = class {
        constructor() {
          throw new DOMException('The operation is insecure.', 'SecurityError');
        }
      } as never;
    },
  ],
] as const) {
  test(`a browser that ${browser} is what the traveller is told of`, async ({ page, context }) => {
    await page.addInitScript(block);
    await page.goto('/auth/login');
    await button(page, 'Log in').click();
    await answer(page, 'Ok', 'Allow cookies and pop-up windows for this page');
    await expect(button(page, 'Log in')).toBeEnabled();
    expect(context.pages()).toEqual([page]);
  });
}

test.describe('with a provider that cuts its page off from the app', () => {
  test.beforeEach(({ context }) => cutOffFromApp(context, /\/v1\/authorize/));

  test('the app waits while the traveller is on that page', async ({ page }) => {
    // In a journey every page has the focus.
    await page.addInitScript(() => Object.assign(document, { hasFocus: () => false }));
    await page.goto('/auth/login');
    const loginWindow = await openLogin(page);
    await page.waitForTimeout(2000);
    await expect(button(page, 'Loading...')).toBeVisible();
    await chooseTraveller(loginWindow, traveller);
    await expect(page.getByText(name)).toBeVisible();
  });

  test('a login counts although the traveller has looked at the app in between', async ({ page }) => {
    await page.goto('/auth/login');
    const loginWindow = await openLogin(page);
    await expectFailedLogin(page);
    await chooseTraveller(loginWindow, traveller);
    await expect(page.getByText(name)).toBeVisible();
  });
});

for (const [forged, exchanges] of [
  ['state', 0],
  ['nonce', 1],
  ['code_challenge', 1],
] as const) {
  test(`the answer to a login with another ${forged} is refused`, async ({ page }) => {
    const grants = recordGrants(page);
    await page.goto('/auth/login');
    const loginWindow = await openLogin(page);
    await loginWindow.evaluate((parameter) => {
      const address = new URL(location.href);
      address.searchParams.set(parameter, 'forged');
      history.replaceState(null, '', address);
    }, forged);
    await chooseTraveller(loginWindow);

    await expectFailedLogin(page);
    expect(grants).toHaveLength(exchanges);
  });
}
