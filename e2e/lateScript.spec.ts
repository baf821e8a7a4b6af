import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button } from './parts';
import { openSearch, recordSearches, tripRows } from './planner';
import { holdBack, scriptNamed } from './scripts';

const lateScript = scriptNamed('script');
const loader = (page: Page) => page.getByRole('progressbar', { name: 'Loading' });

/** How far the loader's line stands out from what lies behind it, in brightness from 0 to 255. */
const loaderStandsOutBy = (page: Page) =>
  loader(page).evaluate((view) => {
    const brightness = (colour: string) => {
      const [red = 0, green = 0, blue = 0] = colour.match(/\d+/g)?.map(Number) ?? [];
      return (red + green + blue) / 3;
    };
    const line = getComputedStyle(view.querySelector('path') ?? view).stroke;
    return Math.abs(brightness(line) - brightness(getComputedStyle(view).backgroundColor));
  });

test('a start link is followed once when the late script comes after 8 seconds', async ({ page }) => {
  const searches = recordSearches(page);
  const letThrough = await holdBack(page, lateScript);
  await openSearch(page, 'Quelmar', 'Zevrany');
  await expect(loader(page)).toBeVisible();
  await page.waitForTimeout(8000);

  letThrough();
  await expect(tripRows(page)).toHaveCount(6);
  expect(searches).toMatchObject([{ originExtId: '7730001', time: '08:00:00' }]);
});

test('a start link is followed once when the late script fails twice', async ({ page }) => {
  const searches = recordSearches(page);
  let tries = 0;
  await page.route(lateScript, (route) => {
    if (++tries > 2) return route.continue();
    // Some browsers run the half that has come before the connection broke.
    return tries === 1 ? route.abort() : route.fulfill({ contentType: 'text/javascript', body: 'half(' });
  });
  await openSearch(page, 'Quelmar', 'Zevrany');

  await expect(tripRows(page)).toHaveCount(6);
  expect(tries).toBe(3);
  expect(searches).toMatchObject([{ originExtId: '7730001', time: '08:00:00' }]);
});

test('a screen that waits for the late script shows the loader, and then works', async ({ page }) => {
  const letThrough = await holdBack(page, lateScript);
  await page.goto('/');
  await button(page, /^To:/).click();
  await expect(loader(page)).toBeVisible();
  expect(await loaderStandsOutBy(page)).toBeGreaterThan(100);

  letThrough();
  await page.getByRole('searchbox').fill('torv');
  await expect(button(page, 'Torvimel station option')).toBeVisible();
  await expect(loader(page)).toBeHidden();
});

test.describe('on a line that breaks off the texts of the language', () => {
  test.use({ locale: 'de-DE' });

  test('they come once the late script is there', async ({ page }) => {
    await page.route(scriptNamed('de'), (route) => route.abort());
    const letThrough = await holdBack(page, lateScript);
    await page.goto('/');
    await expect(page.getByRole('tab', { name: 'Purchases' })).toBeVisible();

    await page.unroute(scriptNamed('de'));
    letThrough();
    await expect(page.getByRole('tab', { name: 'Käufe' })).toBeVisible();
  });
});
