import { expect, test } from './fixtures';
import { openTab, toast } from './parts';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('tab').first()).toBeVisible();
});

test('says once that the connection is lost, and once that it is back', async ({ page, context }) => {
  const message = toast(page);
  await context.setOffline(true);
  await expect(message).toHaveText('No internet connection');
  await expect(message).toHaveText('');
  await context.setOffline(false);
  await expect(message).toHaveText('Yeah! You’re connected again.');
  await expect(message).toHaveText('');
  await page.waitForTimeout(1000);
  await expect(message).toHaveText('');
});

test('reports the screens that travellers reach', async ({ page, sandbox }) => {
  await openTab(page, 'Purchases');
  for (const tag of ['Splash_page', 'Home/Home_Screen', 'Purchases/Purchases_Home']) {
    await expect.poll(() => sandbox.readLog('analytics')).toContain(tag);
  }
});
