import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { alertBox, button } from './parts';
import { planTrip, tripRows } from './planner';
import { brokenWords, doubleTextSize } from './textSize';

const edgesOf = (part: Locator) =>
  part.evaluate((element) => element.getBoundingClientRect().toJSON() as DOMRect);

async function openTrip(page: Page) {
  await planTrip(page, 'Naskerra', 'Zevrany');
  await tripRows(page).first().click();
}

test.describe('in German, with letters of twice the size', () => {
  test.use({ viewport: { width: 360, height: 740 }, locale: 'de-DE' });
  test.beforeEach(({ page }) => doubleTextSize(page));

  test.describe('at the first start', () => {
    test.use({ isFirstStart: true });

    test('a question of the welcome, its switch and its alert stay whole', async ({ page, context }) => {
      await context.grantPermissions([]);
      await page.goto('/');
      const row = page.getByRole('switch').first();
      const question = row.getByText(/^Benachrichtigungen/);
      expect(await row.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBeLessThan(
        10,
      );
      expect(await brokenWords(question)).toEqual([]);

      await row.click();
      expect(await brokenWords(alertBox(page).getByRole('heading'))).toEqual([]);
    });
  });

  test('the ways to share stand apart', async ({ page }) => {
    await openTrip(page);
    await button(page, 'Diese Reise teilen').click();
    const upper = await edgesOf(page.getByText('In meinem Kalender'));
    const lower = await edgesOf(page.getByText('Mit einer anderen App'));
    expect(lower.top - upper.bottom).toBeGreaterThanOrEqual(16);
  });

  test('a toast breaks no word', async ({ page, context }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    await page.goto('/');
    await expect(page.getByRole('tablist')).toBeVisible();
    await context.setOffline(true);
    expect(await brokenWords(page.getByText(/^Keine Internet/).first())).toEqual([]);
  });
});

test.describe('on the smallest phone', () => {
  test.use({ viewport: { width: 320, height: 568 } });

  test('the time panel keeps the time and "Done" in sight, and the rest within reach', async ({ page }) => {
    await planTrip(page, 'Naskerra', 'Zevrany');
    await button(page, 'Departure today, 08:00').click();
    await expect(button(page, 'Done')).toBeInViewport({ ratio: 1 });
    await expect(page.getByLabel('Time', { exact: true })).toBeInViewport({ ratio: 1 });

    await page.getByRole('grid').hover();
    await page.mouse.wheel(0, 200);
    await expect(button(page, 'Now')).toBeInViewport({ ratio: 1 });
    await expect(button(page, 'Done')).toBeInViewport({ ratio: 1 });
  });

  test('what takes the focus does not lie under "Buy a ticket"', async ({ page }) => {
    await openTrip(page);
    const buy = button(page, 'Buy a ticket');
    const stops = button(page, 'Journey info').last();
    await buy.click({ trial: true });
    // A window that ends just below the control: the browser sees no reason of its own to scroll.
    const belowList = 568 - (await edgesOf(buy)).bottom;
    await page.setViewportSize({ width: 320, height: Math.ceil((await edgesOf(stops)).bottom + belowList) });

    await stops.focus();
    expect((await edgesOf(stops)).bottom).toBeLessThanOrEqual((await edgesOf(buy)).top);
  });
});

test('a typeface that was needed without a connection comes when that is back', async ({ page, context }) => {
  const statesOfBold = () =>
    page.evaluate(() =>
      [...document.fonts].filter(({ family }) => family.includes('bold_bold')).map(({ status }) => status),
    );
  await context.route('**/bold.*.woff2', (route) => route.abort('internetdisconnected'));
  await openTrip(page);
  await expect.poll(statesOfBold).toEqual(['error']);

  await context.setOffline(true);
  await context.unrouteAll();
  await context.setOffline(false);
  await expect.poll(statesOfBold).toEqual(['loaded']);
});

test('what is announced leaves nothing below the window that a focus could scroll to', async ({ page }) => {
  await planTrip(page, 'Naskerra', 'Zevrany');
  await expect(page.locator('body > [aria-live]')).toBeAttached();
  const below = await page.evaluate(() => document.documentElement.scrollHeight - window.innerHeight);
  expect(below).toBe(0);
});

test.describe('on a laptop', () => {
  test.use({ viewport: { width: 1200, height: 600 } });

  test('a turn of the wheel beside the frame moves what lies at that height', async ({ page }) => {
    await planTrip(page, 'Naskerra', 'Zevrany');
    const row = tripRows(page).first();
    const place = (await edgesOf(row)).top;
    await page.mouse.move(100, 400);
    await page.mouse.wheel(0, 100);
    await expect.poll(async () => (await edgesOf(row)).top).toBe(place - 100);
  });
});
