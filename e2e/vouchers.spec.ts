import type { Page } from '@playwright/test';
import { exchangeCodes, zoneCodes } from '../sandbox/vouchers/codes';
import { button } from './button';
import { expect, test } from './fixtures';
import { use } from './keys';
import { chooseTraveller, openLogin, travellers } from './login';
import { setClockToMorning } from './planner';
import { terms } from './purchase';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const dialog = (page: Page, name: string) => page.getByRole('alertdialog', { name });
const link = (code: string) => `/voucher?voucherId=${code}`;

async function answer(page: Page, question: string, name = 'Ok') {
  await dialog(page, question).getByRole('button', { name }).click();
}

test.beforeEach(({ page }) => setClockToMorning(page));

test.describe('an exchange voucher', () => {
  test.beforeEach(({ sandbox }) => sandbox.setRemoteSettings({ TRIVO_INDUSTRIALIZATION_ENABLED: 'FALSE' }));

  const add = (page: Page) => button(page, 'Add to my purchases');

  /** On the screen for codes. */
  async function submit(page: Page, code: string) {
    await page.getByLabel('Voucher code').fill('');
    await page.getByLabel('Voucher code').pressSequentially(code.toLowerCase().replaceAll('-', ''));
    await button(page, 'Submit').click();
    await expect(heading(page, 'Activate your voucher')).toBeVisible();
  }

  test('becomes a ticket: a typed code, the terms, the login and back', async ({ page, sandbox }) => {
    await page.goto('/auth/login');
    await button(page, 'Redeem voucher').click();
    await submit(page, exchangeCodes.ticket);

    await add(page).click();
    await answer(page, 'Accept terms');
    await terms(page).press(' ');
    await add(page).click();
    await answer(page, 'Please log in');
    await chooseTraveller(await openLogin(page), travellers.withVouchers);

    await add(page).dblclick();
    await expect(heading(page, 'Thank you for your purchase!')).toBeVisible();
    const receivables = (await sandbox.readOrders()).flatMap((order) => order.receivables);
    expect(receivables.filter(({ productId }) => productId === '000')).toHaveLength(1);
    await button(page, 'Go to purchases').click();
    await expect(heading(page, 'Standard ticket')).toBeVisible();
  });

  test('is left for another, and that one is shown', async ({ page }) => {
    await page.goto('/auth/login');
    await button(page, 'Redeem voucher').click();
    await submit(page, exchangeCodes.issuedToSomebody);
    await expect(page.getByText('Veldamar')).toBeVisible();
    await button(page, 'Cancel').click();
    await answer(page, 'Voucher not activated');

    await submit(page, exchangeCodes.passForTwelveRides);
    await expect(heading(page, 'Twelve rides')).toBeVisible();
    await page.goBack().catch(() => {});
    await submit(page, exchangeCodes.issuedToSomebody);
    await expect(page.getByText('Veldamar')).toBeVisible();
  });
});

test.describe('a zone-subscription voucher', () => {
  test('from a link is claimed with the keyboard alone, once', async ({ page }) => {
    await page.goto(link(zoneCodes.free));
    await use(button(page, 'Add to my My ORVEL account'));
    await use(dialog(page, 'Please log in').getByRole('button', { name: 'Ok' }));
    await chooseTraveller(await openLogin(page));
    await use(button(page, 'Add to my My ORVEL account'));
    await expect(heading(page, 'Voucher succesfully claimed')).toBeVisible();

    await page.goBack().catch(() => {});
    await expect(heading(page, 'Purchases')).toBeVisible();
  });
});
