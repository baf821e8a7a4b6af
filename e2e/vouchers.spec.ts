import type { Page } from '@playwright/test';
import { exchangeCodes, zoneCodes } from '../sandbox/vouchers/codes';
import { expect, test } from './fixtures';
import { use } from './keys';
import { chooseTraveller, logIn, openLogin, travellers } from './login';
import { answer, button, heading, openTab } from './parts';
import { morning, setClockToMorning } from './planner';
import { terms } from './purchase';
import { readDeciphered } from './storedState';
import { doubleTextSize } from './textSize';

const dialog = (page: Page, name: string) => page.getByRole('alertdialog', { name });
const link = (code: string) => `/voucher?voucherId=${code}`;

/** On the screen for codes. */
async function submit(page: Page, code: string) {
  await page.getByLabel('Voucher code').fill('');
  await page.getByLabel('Voucher code').pressSequentially(code.toLowerCase().replaceAll('-', ''));
  await button(page, 'Submit').click();
}

test.beforeEach(({ page }) => setClockToMorning(page));

test.describe('an exchange voucher', () => {
  test.beforeEach(({ sandbox }) => sandbox.setRemoteSettings({ TRIVO_INDUSTRIALIZATION_ENABLED: 'FALSE' }));

  const add = (page: Page) => button(page, 'Add to my purchases');

  test('becomes a ticket: a typed code, the terms, the login and back', async ({ page, sandbox }) => {
    await page.goto('/auth/login');
    await button(page, 'Redeem voucher').click();
    await submit(page, exchangeCodes.issuedToNobody);

    await add(page).click();
    await answer(page, 'Ok', 'Accept terms');
    await terms(page).press(' ');
    await add(page).click();
    await answer(page, 'Ok', 'Please log in');
    await page.getByRole('link', { name: 'Reset your password' }).click();
    await expect(heading(page, 'Account login')).toBeVisible();
    await button(page, 'Back').click();
    await expect(heading(page, 'Redeem voucher')).toBeVisible();
    await chooseTraveller(await openLogin(page), travellers.withVouchers);

    await add(page).dblclick();
    await expect(heading(page, 'Voucher activated successfully')).toBeVisible();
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
    await answer(page, 'Ok', 'Voucher not activated');

    await submit(page, exchangeCodes.passForTwelveRides);
    await expect(heading(page, 'Twelve rides')).toBeVisible();
    await page.goBack().catch(() => {});
    await submit(page, exchangeCodes.issuedToSomebody);
    await expect(page.getByText('Veldamar')).toBeVisible();

    // A login after that is none for a purchase.
    await page.goBack().catch(() => {});
    await openTab(page, 'My ORVEL');
    await chooseTraveller(await openLogin(page));
    await expect(button(page, 'Log out')).toBeVisible();
  });

  test("that can't be exchanged in the app says so, and leads back; one without a holder is as good as any", async ({
    page,
  }) => {
    await page.goto('/auth/login');
    await button(page, 'Redeem voucher').click();
    for (const kind of ['forTwoPeople', 'forTwoThings', 'ofAnotherKind'] as const) {
      await submit(page, exchangeCodes[kind]);
      await answer(page, 'Ok', "This voucher can't be exchanged in the app.");
    }
    await submit(page, exchangeCodes.withoutHolder);
    await expect(heading(page, 'Standard ticket')).toBeVisible();
    await expect(add(page)).toBeEnabled();
  });

  test('can be read as a whole and corrected before it is sent, whatever the size of the letters', async ({
    page,
  }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    await doubleTextSize(page);
    await page.goto('/auth/login');
    await button(page, 'Redeem voucher').click();
    const field = page.getByLabel('Voucher code');
    await field.pressSequentially(exchangeCodes.ticket);
    expect(await field.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);

    await field.evaluate((input: HTMLInputElement) => input.setSelectionRange(1, 3));
    await page.keyboard.type('xy');
    await expect(field).toHaveValue(exchangeCodes.ticket.replace(/(?<=^.)../, 'XY'));
  });
});

test.describe('a zone-subscription voucher', () => {
  const add = (page: Page) => button(page, 'Add to My ORVEL');

  test('from a link is claimed with the keyboard alone, at the second try', async ({ page, sandbox }) => {
    await page.goto(link(zoneCodes.free));
    await use(add(page));
    await use(dialog(page, 'Please log in').getByRole('button', { name: 'Ok' }));
    await chooseTraveller(await openLogin(page));

    await sandbox.setSituations({ redemption: 'refused' });
    await use(add(page));
    await expect(heading(page, 'Something went wrong')).toBeFocused();
    await sandbox.setSituations({});
    await use(button(page, 'Retry now'));
    await expect(heading(page, 'Voucher succesfully claimed')).toBeFocused();

    await page.goBack().catch(() => {});
    await expect(heading(page, 'Purchases')).toBeVisible();
    await expect(page.getByRole('tab', { name: 'Vouchers', selected: true })).toBeVisible();
    await expect(button(page, 'Use this voucher')).toBeInViewport();
  });

  test('that is left ends on the tabs', async ({ page }) => {
    await page.goto(link(zoneCodes.neverEnds));
    await button(page, 'Close').click();
    await answer(page, 'Cancel', 'Voucher not activated');
    await expect(heading(page, 'Claim voucher')).toBeVisible();
    await button(page, 'Close').click();
    await answer(page, 'Ok', 'Voucher not activated');
    await expect(page.getByRole('tab', { name: 'Home' })).toHaveAttribute('aria-selected', 'true');
  });

  test("that can't be claimed says why, and another can be typed", async ({ page }) => {
    const reasons = [
      ['alreadyClaimed', 'Voucher has already been claimed'],
      ['expired', 'Code has expired'],
      ['consumed', 'Voucher has already been claimed'],
      ['revoked', 'Voucher has been cancelled'],
      ['unknown', 'Voucher code is not valid'],
    ] as const;
    await page.goto(link(zoneCodes.alreadyClaimed));
    for (const [state, title] of reasons) {
      if (state !== 'alreadyClaimed') await submit(page, zoneCodes[state]);
      await expect(heading(page, title)).toBeVisible();
      await button(page, 'Enter another code').click();
    }
    await submit(page, zoneCodes.free);
    await expect(heading(page, 'Claim voucher')).toBeVisible();
    await expect(add(page)).toBeVisible();
  });
});

for (const [kind, isOn, code] of [
  ['an exchange voucher', 'FALSE', exchangeCodes.ticket],
  ['a zone-subscription voucher', 'TRUE', zoneCodes.free],
] as const) {
  test(`${kind} stays when its link starts the app with a session that has ended`, async ({
    page,
    sandbox,
  }) => {
    await sandbox.setRemoteSettings({ TRIVO_INDUSTRIALIZATION_ENABLED: isOn });
    await logIn(page);
    await page.goto('about:blank');
    await page.clock.setSystemTime(morning.getTime() + 2 * 3_600_000);
    await sandbox.setSituations({ tokenRefresh: 'refused' });
    await page.goto(link(code));
    await expect.poll(() => readDeciphered(page, 'secureStore')).not.toContain('Token');
    await expect(button(page, /^Add to/)).toBeEnabled();
  });
}

for (const trouble of ['unreachable', 'failing'] as const) {
  test(`a service that is ${trouble} is not blamed on the code`, async ({ page, sandbox }) => {
    await sandbox.setSituations({ services: { sales: trouble } });
    await page.goto(link(zoneCodes.free));
    await expect(heading(page, 'Failed to load voucher')).toBeVisible();
    await button(page, 'Go to my purchases').click();
    await expect(heading(page, 'Purchases')).toBeVisible();

    await sandbox.setRemoteSettings({ TRIVO_INDUSTRIALIZATION_ENABLED: 'FALSE' });
    await page.goto(link(exchangeCodes.ticket));
    await expect(dialog(page, 'Voucher activation failed')).toContainText(
      trouble === 'failing' ? 'Unexpected problem' : 'No internet connection',
    );
    await answer(page, 'Ok', 'Voucher activation failed');
    await expect(page.getByRole('tab', { name: 'Home' })).toHaveAttribute('aria-selected', 'true');
  });
}
