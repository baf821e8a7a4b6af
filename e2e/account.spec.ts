import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { use } from './keys';
import { logIn, travellers } from './login';
import { button, heading } from './parts';
import { doubleTextSize } from './textSize';

const link = (page: Page, name: string) => page.getByRole('link', { name });

test('the keyboard alone leads from the account tab to all that it offers, and back', async ({
  page,
  sandbox,
}) => {
  await sandbox.setRemoteSettings({ TRIVO_INDUSTRIALIZATION_ENABLED: 'FALSE' });
  await page.goto('/');
  await use(page.getByRole('tab', { name: 'My ORVEL' }));
  await expect(heading(page, 'My ORVEL')).toBeVisible();
  await expect(page).toHaveTitle('My ORVEL – Velmora');

  const ways: [Locator, string][] = [
    [button(page, 'Create an account'), 'Create an account'],
    [link(page, 'Reset your password'), 'Forgot password'],
    [link(page, 'Send activation email'), 'Activation email'],
    [button(page, 'Messages'), 'Messages'],
    [button(page, 'Settings'), 'Settings'],
    [button(page, 'Support'), 'Support'],
    [button(page, 'About'), 'About'],
  ];
  for (const [control, title] of ways) {
    await use(control);
    await expect(heading(page, title)).toBeFocused();
    await page.goBack().catch(() => {});
    await expect(control).toBeFocused();
  }

  // This one leads out of the tab.
  await use(button(page, 'Redeem voucher'), 'Shift+Tab');
  await expect(page.getByLabel('Voucher code')).toBeFocused();
});

test('a pointer leads on from the link words of the help line, not from the words between', async ({
  page,
}) => {
  await page.goto('/auth/login');
  await page.getByText('your password or').click();
  await page.getByText('activation email').click();
  await expect(heading(page, 'Activation email')).toBeVisible();
});

test('a long name fits at twice the text size, and leads to the account', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await doubleTextSize(page);
  await logIn(page, travellers.withTwoCards);
  await expect(page.getByText('Zoé-Léna Van Drèmel-Asquin', { exact: true })).toBeInViewport({ ratio: 1 });
  await button(page, 'View my account').click();
  await expect(heading(page, 'My account')).toBeVisible();
});
