import type { Page } from '@playwright/test';
import { travellers } from '../sandbox/profile/travellers';
import { exchangeCodes, zoneCodes } from '../sandbox/vouchers/codes';
import { expect, test } from './fixtures';
import { heading } from './parts';

const home = 'Shortcuts to your places';
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

for (const [address, title, tabName] of [
  ['/stboard?stationName=Quelmar', 'Quelmar', 'Stations'],
  ['/query?departure=Old%20Town', 'Where would you like to go?', 'Home'],
  ['/purchases', 'Purchases', 'Purchases'],
  ['/auth/signup', 'Create an account', 'My ORVEL'],
  ['/nothing-here', home, 'Home'],
  ['/stboard?stationName=%E0%A4%A', home, 'Home'],
] as const) {
  test(`${address} opens ${title}`, async ({ page }) => {
    await page.goto(address);
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(tab(page, tabName)).toHaveAttribute('aria-selected', 'true');
  });
}

for (const [address, title, afterwards] of [
  ['/stboard?stationName=Quelmar', 'Quelmar', 'Quelmar'],
  ['/purchases/purchase?departure=7730001&destination=7710001', 'New Purchase', home],
  [`/voucher?voucherId=${zoneCodes.free}`, 'Claim voucher', home],
  ['/auth/signup', 'Create an account', home],
  [`/api/MyAccount/ConfirmUserSubscription?clientId=${travellers.withOneCard.id}`, 'Account activated', home],
] as const) {
  test(`after ${title}, a reload shows ${afterwards}`, async ({ page }) => {
    await page.goto(address);
    await heading(page, title).click();
    await page.reload();
    await expect(heading(page, afterwards)).toBeVisible();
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
