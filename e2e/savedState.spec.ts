import type { BrowserContext, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button } from './parts';
import { comeBackTo, readDeciphered, seedStoredState } from './storedState';
import { chooseForTile, tile } from './tiles';

// Each journey brings a record of its own.
test.use({ isFirstStart: true });

const shortcut = (name: string, index: number) => ({
  id: name,
  index,
  name,
  location: { type: 'TRAIN-STOP', class: 'LOCATION', name, extId: '7730001' },
});

const seedTiles = (context: BrowserContext, address: string, savedLocations: object) =>
  seedStoredState(context, address, {
    app: { permissionModalShowed: true, useNativeLanguage: true },
    locations: { savedLocations },
  });

const titles = (page: Page) => page.getByTestId('touchtable.item.title');

async function addTile(page: Page, name: string) {
  await button(page, 'Add a shortcut').click();
  await chooseForTile(page, name, name);
}

async function removeTile(page: Page, name: string) {
  await tile(page, `Edit shortcut: ${name}`).press('Space');
  await button(page, 'Remove').press('Enter');
  await expect(tile(page, name)).toBeHidden();
}

test('while the storage cannot be read the app works, and afterwards it has the old and the new tile', async ({
  page,
  context,
  addresses,
}) => {
  await seedTiles(context, addresses.app, { Office: shortcut('Office', 1) });
  await page.addInitScript(() => {
    const { get } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.get = function (key) {
      if (!sessionStorage.getItem('canRead')) throw new DOMException('The disk is busy', 'UnknownError');
      return get.call(this, key);
    };
  });
  await page.goto('/');
  await expect(titles(page)).toHaveText(['Home', 'Work'], { timeout: 15_000 });
  // Long enough for the welcome to open, were it asked.
  await page.waitForTimeout(1000);
  await addTile(page, 'Zevrany');

  await page.evaluate(() => sessionStorage.setItem('canRead', 'yes'));
  await expect(titles(page)).toHaveText(['Office', 'Zevrany'], { timeout: 10_000 });
  await expect.poll(() => readDeciphered(page, 'storage')).toContain('Zevrany');
  await page.reload();
  await expect(titles(page)).toHaveText(['Office', 'Zevrany']);
});

test('a database that never answers is asked anew, and keeps no other tab from saving', async ({
  page,
  context,
  addresses,
}) => {
  await seedTiles(context, addresses.app, { Office: shortcut('Office', 1) });
  await page.addInitScript(() => {
    const { open } = IDBFactory.prototype;
    IDBFactory.prototype.open = function (name, version) {
      return sessionStorage.getItem('answers') ? open.call(this, name, version) : ({} as IDBOpenDBRequest);
    };
  });
  await page.goto('/');
  await expect(titles(page)).toHaveText(['Home', 'Work'], { timeout: 15_000 });
  await page.evaluate(() => sessionStorage.setItem('answers', 'yes'));

  const other = await context.newPage();
  await other.goto('/');
  for (const tab of [other, page]) await expect(titles(tab)).toHaveText(['Office'], { timeout: 20_000 });
});

test('a tab that a phone puts to rest once it is left keeps no other from starting', async ({
  page,
  context,
  addresses,
}) => {
  await seedTiles(context, addresses.app, { Office: shortcut('Office', 1) });
  await page.goto('/');
  // The first start has something to save, such as what the phone allows.
  await expect(titles(page)).toHaveText(['Office']);
  await page.reload();
  await expect(titles(page)).toHaveText(['Office']);
  await comeBackTo(page);
  await page.evaluate(() => {
    const { request } = LockManager.prototype;
    // At rest, it would never give back what it takes.
    LockManager.prototype.request = function (name: string) {
      return request.call(this, name, {}, () => new Promise(() => {}));
    };
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
  });

  const other = await context.newPage();
  await other.goto('/');
  await expect(titles(other)).toHaveText(['Office']);
});

test('a page that loses its databases twice goes on saving', async ({ page, context, addresses }) => {
  await seedTiles(context, addresses.app, {});
  await page.goto('/');
  // As on an iPhone: what the documents have opened is dead, and only a new document can open more.
  const loseDatabases = () =>
    page.evaluate(() => {
      const frames = [...document.querySelectorAll('iframe')].map(({ contentWindow }) => contentWindow);
      for (const lost of [window, ...frames] as (typeof window)[]) {
        lost.IDBDatabase.prototype.transaction = () => {
          throw new DOMException('The connection is closed', 'InvalidStateError');
        };
        lost.IDBFactory.prototype.open = () => {
          const request = { error: new DOMException('Connection lost', 'UnknownError') } as IDBOpenDBRequest;
          setTimeout(() => request.onerror?.(new Event('error')));
          return request;
        };
      }
    });
  for (const name of ['Quelmar', 'Zevrany']) {
    await loseDatabases();
    await addTile(page, name);
  }

  const other = await context.newPage();
  await other.goto('/');
  await expect.poll(() => readDeciphered(other, 'storage')).toContain('Zevrany');
  await page.reload();
  await expect(titles(page)).toHaveText(['Quelmar', 'Zevrany']);
});

test('a null among the saved tiles costs no other tile', async ({ page, context, addresses }) => {
  await seedTiles(context, addresses.app, { Office: shortcut('Office', 1), lost: null });
  await page.goto('/');
  await expect(titles(page)).toHaveText(['Office']);
});

test('a change that follows another is there after a reload a moment later', async ({
  page,
  context,
  addresses,
}) => {
  await seedTiles(context, addresses.app, {
    Office: shortcut('Office', 1),
    Club: shortcut('Club', 2),
    School: shortcut('School', 3),
  });
  await page.goto('/');
  await removeTile(page, 'Club');
  await removeTile(page, 'School');
  await page.waitForTimeout(150);
  await page.reload();
  await expect(titles(page)).toHaveText(['Office']);
});

test('a tab does not undo what another has saved', async ({ page, context, addresses }) => {
  await seedTiles(context, addresses.app, { Office: shortcut('Office', 1), Club: shortcut('Club', 2) });
  const stale = await context.newPage();
  for (const tab of [page, stale]) {
    await tab.goto('/');
    await expect(titles(tab)).toHaveText(['Office', 'Club']);
  }
  await addTile(page, 'Quelmar');
  await removeTile(page, 'Office');
  await expect(titles(stale)).toHaveText(['Office', 'Club']);

  await addTile(stale, 'Zevrany');
  await expect(titles(stale)).toHaveText(['Club', 'Zevrany', 'Quelmar']);
  await page.reload();
  await expect(titles(page)).toHaveText(['Club', 'Zevrany', 'Quelmar']);
});
