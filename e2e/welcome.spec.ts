import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

test.use({ isFirstStart: true });

const welcome = (page: Page) => page.getByRole('dialog', { name: 'Welcome' });
const question = (page: Page, name: RegExp) => page.getByRole('switch', { name });
const homeTab = (page: Page) => page.getByRole('tab', { name: 'Home' });

test('greets once, over the home screen, and remembers the answers', async ({ page }) => {
  await page.goto('/');
  await expect(welcome(page)).toBeVisible();
  const analytics = question(page, /personal details/);
  await expect(analytics).not.toBeChecked();
  await analytics.press('Space');
  await expect(analytics).toBeChecked();

  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(welcome(page)).toBeHidden();
  // The answer is saved at once, which still takes a moment.
  await page.waitForTimeout(300);

  await page.reload();
  await expect(homeTab(page)).toBeVisible();
  await page.waitForTimeout(1000);
  await expect(welcome(page)).toBeHidden();
});

test('shows what the browser allows', async ({ page, context }) => {
  await context.grantPermissions(['notifications', 'geolocation']);
  await page.goto('/');
  await expect(question(page, /about your journeys/)).toBeChecked();
  await expect(question(page, /current location/)).toBeChecked();
  await expect(question(page, /exclusive promotions/)).not.toBeChecked();
});

test('a refused permission stays off, and says where it can be changed', async ({ page, context }) => {
  await context.grantPermissions([]);
  await page.goto('/');
  const location = question(page, /current location/);
  await location.click();
  await expect(page.getByRole('alertdialog')).toContainText("in your browser's settings");
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(location).toBeFocused();
  await expect(location).not.toBeChecked();
  await expect(question(page, /about your journeys/)).not.toBeChecked();
  await expect(question(page, /exclusive promotions/)).toHaveCount(0);
});

test('comes back after the back button', async ({ page }) => {
  await page.goto('/');
  // Browsers give a page its own back button only after a first press somewhere.
  await page.getByRole('heading', { name: 'Welcome' }).click();
  await page.goBack().catch(() => {});
  await expect(welcome(page)).toBeHidden();
  await expect(welcome(page)).toBeVisible();
});
