import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { logIn, travellers } from './login';
import { answer, button, openTab } from './parts';
import { planTrip, tripRows } from './planner';
import { startPurchase } from './purchase';
import { holdBack, scriptNamed } from './scripts';
import { damageStoredState, readStoredState } from './storedState';

const tabs = (page: Page) => page.getByRole('tab');
const openApp = async (page: Page) => {
  await page.goto('/');
  await expect(tabs(page).first()).toHaveAttribute('aria-selected', 'true');
};

test('opens on the tabs, each with its title and place', async ({ page }) => {
  await openApp(page);
  await expect(tabs(page)).toHaveText(['Home', 'Favourites', 'Stations', 'Purchases', /My ORVEL$/]);
  await tabs(page).nth(2).click();
  await expect(page.getByRole('heading', { name: 'Timetables' })).toBeVisible();
  // As some browsers do when they translate into Arabic.
  await page.evaluate(() => document.documentElement.setAttribute('dir', 'rtl'));
  await expect(page.getByRole('tablist')).toHaveCSS('direction', 'ltr');
});

for (const [locale, purchases] of [
  ['nl-NL', 'Aankopen'],
  ['fr-FR', 'Achats'],
  ['de-DE', 'Käufe'],
] as const) {
  test.describe(locale, () => {
    test.use({ locale });
    test('speaks the language of the phone', async ({ page }) => {
      await openApp(page);
      await expect(tabs(page).nth(3)).toHaveText(purchases);
    });
  });
}

test.describe('in a browser that is too old', () => {
  test.use({ locale: 'fr-BE' });

  test('the page says so in place of the logo, and runs no script', async ({ page }) => {
    await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, 'findLast'));
    await page.goto('/', { waitUntil: 'commit' });
    await expect(page.getByText('Votre navigateur est trop ancien')).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('lang', 'fr');
    await expect(page.locator('#root')).toHaveCSS('background-image', 'none');
    await expect(page.locator('script[src]')).toHaveCount(0);
  });
});

test.describe('with texts that come after the start has given up waiting', () => {
  test.use({ locale: 'de-DE' });

  test('Home and the tabs are drawn again in their language', async ({ page }) => {
    const letThrough = await holdBack(page, scriptNamed('de'));
    await page.goto('/', { waitUntil: 'commit' });
    await expect(tabs(page).nth(3)).toHaveText('Purchases', { timeout: 30_000 });
    await expect(page.getByRole('heading', { name: 'Shortcuts to your places' })).toBeVisible();

    letThrough();
    await expect(tabs(page).nth(3)).toHaveText('Käufe');
    const withoutTime = async () => (await page.locator('body').ariaSnapshot()).replace(/\d\d:\d\d/g, '');
    const redrawn = await withoutTime();
    await openApp(page);
    await expect.poll(withoutTime).toBe(redrawn);
  });
});

test('follows the system into the dark, every screen at once', async ({ page }) => {
  await page.emulateMedia({ colorScheme: 'light' });
  await openApp(page);
  const bar = page.getByRole('tablist');
  await expect(bar).toHaveCSS('background-color', 'rgb(255, 255, 255)');
  await page.emulateMedia({ colorScheme: 'dark' });
  await expect(bar).toHaveCSS('background-color', 'rgb(32, 33, 34)');
  // The system's high contrast would leave nothing to tell a chosen day by.
  await page.emulateMedia({ colorScheme: 'dark', forcedColors: 'active' });
  await expect(bar).toHaveCSS('background-color', 'rgb(32, 33, 34)');
});

test('the start screen shows its logo without waiting for a typeface', async ({ page }) => {
  await page.route('**/*.woff2', (route) => route.abort());
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.getByRole('progressbar')).toHaveCSS('background-image', /svg/);
});

test('the arrow keys lead from tab to tab, and Enter opens one', async ({ page }) => {
  await openApp(page);
  // With Alt, the key is the browser's, and goes back.
  await tabs(page).first().press('Alt+ArrowLeft');
  await expect(tabs(page).first()).toBeFocused();
  await page.keyboard.press('ArrowLeft');
  await expect(tabs(page).last()).toBeFocused();
  for (const key of ['ArrowRight', 'ArrowRight']) await page.keyboard.press(key);
  await expect(tabs(page).nth(1)).toBeFocused();
  await expect(tabs(page).first()).toHaveAttribute('aria-selected', 'true');
  await page.keyboard.press('Enter');
  await expect(tabs(page).nth(1)).toHaveAttribute('aria-selected', 'true');
});

test('keeps its state unreadable, and starts empty when it is damaged', async ({ page }) => {
  await openApp(page);
  await expect.poll(() => readStoredState(page)).toBeTruthy();
  expect(await readStoredState(page)).not.toContain('useNativeLanguage');

  // Without the app, which may be about to save anew.
  await page.goto('/metadata.json');
  await damageStoredState(page);
  await page.goto('/');
  await expect(page.getByRole('dialog', { name: 'Welcome' })).toBeVisible();
});

test('stops an app that is no longer supported, also on the way back', async ({ page, sandbox }) => {
  await sandbox.setRemoteSettings({ LATEST_SUPPORTED_VERSION: '99.0.0' });
  await page.goto('/');
  const update = page.getByRole('button', { name: 'Update' });
  await expect(update).toBeVisible();
  await update.press('Tab');
  await page.goBack().catch(() => {});
  await expect(tabs(page)).toHaveCount(0);
});

test('an app that was stopped by a slip of the operator goes on once that is put right', async ({
  page,
  sandbox,
}) => {
  await sandbox.setRemoteSettings({ LATEST_SUPPORTED_VERSION: '1.0' });
  await page.goto('/');
  await expect(button(page, 'Update')).toBeVisible();
  await sandbox.setRemoteSettings({ LATEST_SUPPORTED_VERSION: '1.0.0' });
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(tabs(page)).not.toHaveCount(0);
});

test('no link opens anything above an app that is no longer supported', async ({ page, sandbox }) => {
  await sandbox.setRemoteSettings({ LATEST_SUPPORTED_VERSION: '99.0.0' });
  await page.goto('/auth/signup');
  await expect(button(page, 'Update')).toBeVisible();
  await page.waitForTimeout(2000);
  await button(page, 'Update').click({ trial: true });
  await expect(page.getByRole('heading', { name: 'Create an account' })).toHaveCount(0);
});

test('sales that are switched off take their buttons along, but no ticket from whoever logs in meanwhile', async ({
  page,
  sandbox,
}) => {
  await sandbox.setRemoteSettings({ FEATURE_TICKETING_ENABLED: 'FALSE' });
  await openApp(page);
  await planTrip(page, 'Quelmar', 'Zevrany');
  await tripRows(page).first().click();
  await expect(button(page, 'Share this journey')).toBeVisible();
  await expect(button(page, 'Buy a ticket')).toHaveCount(0);

  await logIn(page, travellers.withPasses);
  await openTab(page, 'Purchases');
  await expect(button(page, 'Ticket QR Code')).toHaveCount(1);
  await button(page, 'New purchase').click();
  await answer(page, 'Close', 'Coming soon');
  await openTab(page, 'Vouchers');
  await expect(page.getByText(/^You can't activate a voucher at the moment/)).toBeVisible();

  await sandbox.setRemoteSettings({ FEATURE_TICKETING_ENABLED: 'TRUE' });
  await openApp(page);
  await openTab(page, 'Purchases');
  await startPurchase(page);
});

test('a tab that is switched off is gone after a restart', async ({ page, sandbox }) => {
  await sandbox.setRemoteSettings({ FEATURE_STATIONS_ENABLED: 'FALSE' });
  await openApp(page);
  await expect(tabs(page)).toHaveCount(5);
  await openApp(page);
  await expect(tabs(page)).toHaveText(['Home', 'Favourites', 'Purchases', /My ORVEL$/]);
});

test('the start screen stays in sight until Home fades in above it', async ({ page }) => {
  await page.addInitScript(() => {
    const isInSight = (start: Element, above: Element) => {
      let isCovered = false;
      for (let element = above; !element.contains(start); element = element.parentElement as Element) {
        const { opacity, backgroundColor } = getComputedStyle(element);
        isCovered = opacity !== '0' && (isCovered || backgroundColor !== 'rgba(0, 0, 0, 0)');
      }
      return start.checkVisibility() && !isCovered;
    };
    const watch = new MutationObserver(() => {
      const start = document.querySelector('[role=progressbar]');
      const home = document.querySelector('[data-testid=touchtable]');
      if (!start || !home || home.closest('[inert]')) return;
      watch.disconnect();
      Object.assign(window, { isStartInSight: isInSight(start, home) });
    });
    watch.observe(document, { subtree: true, childList: true, attributeFilter: ['inert'] });
  });
  await openApp(page);
  expect(await page.evaluate(() => Reflect.get(window, 'isStartInSight'))).toBe(true);
});

test('a page that has opened the app in a new tab can not lead that tab away', async ({
  page,
  context,
  addresses,
}) => {
  await page.goto(addresses.sandbox);
  const opened = context.waitForEvent('page');
  await page.evaluate((app) => void Object.assign(window, { opened: window.open(app) }), addresses.app);
  const app = await opened;
  await expect(tabs(app).first()).toBeVisible();
  await page.evaluate(() => {
    Reflect.get(window, 'opened').location = 'about:blank';
  });
  await app.waitForTimeout(1000);
  await expect(tabs(app).first()).toBeVisible();
});
