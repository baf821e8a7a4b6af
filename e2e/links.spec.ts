import type { Page } from '@playwright/test';
import { exchangeCodes } from '../sandbox/vouchers/codes';
import { expect, test } from './fixtures';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

for (const [address, title, tabName] of [
  ['/stboard?stationName=Quelmar', 'Quelmar', 'Stations'],
  ['/query?departure=Old%20Town', 'Where would you like to go?', 'Home'],
  ['/purchases', 'Purchases', 'Purchases'],
  ['/auth/signup', 'Create an account', 'My ORVEL'],
  ['/nothing-here', 'Shortcuts to your places', 'Home'],
  ['/stboard?stationName=%E0%A4%A', 'Shortcuts to your places', 'Home'],
] as const) {
  test(`${address} opens ${title}`, async ({ page }) => {
    await page.goto(address);
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(tab(page, tabName)).toHaveAttribute('aria-selected', 'true');
  });
}

test('a voucher opens over the tabs, which the back button leads to', async ({ page, sandbox }) => {
  await sandbox.setRemoteSettings({ TRIVO_INDUSTRIALIZATION_ENABLED: 'FALSE' });
  await page.goto(`/voucher?voucherId=${exchangeCodes.ticket}`);
  const voucher = page.getByRole('heading', { name: 'Activate your voucher' });
  await voucher.click();
  await page.goBack().catch(() => {});
  await expect(voucher).toBeHidden();
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true');
});

test('a voucher link without a code says so over the tabs', async ({ page }) => {
  await page.goto('/voucher');
  await expect(page.getByRole('alertdialog', { name: /no valid voucher code/ })).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true');
});
