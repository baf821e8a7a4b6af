import type { Page } from '@playwright/test';
import { test as base, expect } from './fixtures';
import { untilKept } from './keptFiles';
import { logIn } from './login';
import { answer, button, openTab } from './parts';
import { serveApp } from './serveApp';

/** Each journey has a server of its own, which it may renew or close. */
const test = base.extend<{ server: Awaited<ReturnType<typeof serveApp>> }>({
  server: async ({ addresses }, use) => {
    const server = await serveApp(addresses.sandbox);
    await use(server);
    await server.close();
  },
  baseURL: ({ server }, use) => use(server.address),
});

test.use({ serviceWorkers: 'allow' });

const release = (page: Page) => page.locator('body > script[src]').getAttribute('src');

async function chooseGerman(page: Page) {
  await openTab(page, 'My ORVEL');
  for (const row of ['Settings', 'Language']) await button(page, new RegExp(`^${row}`)).click();
  await page.getByRole('radio', { name: 'German' }).click();
  await answer(page, 'OK');
}

/** Waits until the browser has begun to keep the release, and given up. */
async function untilNotKept(page: Page) {
  await expect.poll(() => page.evaluate(async () => (await caches.keys()).length)).toBe(1);
  const isKept = async () => Boolean(await navigator.serviceWorker.getRegistration());
  await expect.poll(() => page.evaluate(isKept)).toBe(false);
}

test('after one visit the app starts without a connection, on a link and in another language too', async ({
  page,
  context,
  server,
}) => {
  await page.goto('/');
  await untilKept(page);
  await logIn(page);
  await server.close();
  await context.setOffline(true);

  await page.reload();
  await expect(button(page, 'Log out')).toBeVisible();
  const missing = await page.evaluate(async () => {
    await document.fonts.ready;
    const pictures = [...document.images].filter(({ naturalWidth }) => naturalWidth === 0);
    const typefaces = [...document.fonts].filter(({ status }) => status === 'error');
    return [...pictures.map(({ src }) => src), ...typefaces.map(({ family }) => family)];
  });
  expect(missing).toEqual([]);

  await chooseGerman(page);
  await expect(page.getByRole('tab', { name: 'Startseite' })).toBeVisible();
});

test('a visit that lacked a file keeps nothing half, and the next one completes it', async ({
  page,
  server,
}) => {
  server.served.missing = 'countryMapLight';
  await page.goto('/');
  await untilNotKept(page);

  server.served.missing = '';
  await page.reload();
  await untilKept(page);
});

test('a page that comes with the headers of another release is not kept: it would stay blank', async ({
  page,
  server,
}) => {
  await page.goto('/');
  server.served.hasFormerHeaders = true;
  await untilNotKept(page);

  server.served.hasFormerHeaders = false;
  await page.reload();
  await untilKept(page);
});

for (const [fault, happens] of [
  ['missing', 'is not copied yet'],
  ['brokenOff', 'breaks off'],
] as const) {
  test(`a first visit whose script ${happens} says that it waits, and starts by itself`, async ({
    page,
    server,
  }) => {
    server.served[fault] = 'index-';
    await page.goto('/');
    await expect(page.getByRole('status')).toHaveText('The app is waiting for your internet connection.');

    server.served[fault] = '';
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    await expect(page.getByText('The app is waiting')).toHaveCount(0);
  });
}

test('the newest release starts at a press, and a tab with the former one goes on', async ({
  page,
  context,
  server,
  sandbox,
}) => {
  await page.goto('/');
  await untilKept(page);
  const former = await release(page);

  server.served.isNewRelease = true;
  // What both releases have need not travel again.
  server.served.missing = '/assets/';
  await sandbox.setRemoteSettings({ LATEST_SUPPORTED_VERSION: '99.0.0' });
  const outdated = await context.newPage();
  await outdated.goto('/');
  expect(await release(outdated)).toBe(former);
  const isWaiting = async () => Boolean((await navigator.serviceWorker.getRegistration())?.waiting);
  await expect.poll(() => outdated.evaluate(isWaiting)).toBe(true);
  await server.close();
  await button(outdated, 'Update').click();
  await expect.poll(() => release(outdated)).not.toBe(former);

  await sandbox.reset();
  await chooseGerman(page);
  await expect(page.getByRole('tab', { name: 'Startseite' })).toBeVisible();
});
