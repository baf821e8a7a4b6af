import type { Page } from '@playwright/test';
import { exchangeCodes } from '../sandbox/vouchers/codes';
import { expect, test } from './fixtures';
import { use } from './keys';
import { openLogin, travellers, untilLoginIsSaved } from './login';
import { alertBox, answer, button, heading } from './parts';
import { terms } from './purchase';
import type { Sandbox } from './sandbox';
import { comeBackTo } from './storedState';

const email = 'ulke.dravenne@post.example';
const password = ' two words ';
const confirmLink = (id: string) => `/api/MyAccount/ConfirmUserSubscription?clientId=${id}`;

const field = (page: Page, name: string) => page.getByPlaceholder(name, { exact: true });
const agreement = (page: Page) => page.getByRole('checkbox', { name: /^I agree/ });
const submit = (page: Page) => button(page, 'Create an account').click();

/** Fills in the open form for somebody who turns that age today. */
async function fillIn(page: Page, age: number, address = email) {
  await field(page, 'First name').fill('Ulke');
  await field(page, 'Last name').fill('Dravenne');
  await field(page, 'Email').fill(address);
  await field(page, 'Password').fill(password);
  await field(page, 'Confirm password').fill(password);
  await button(page, /^Date of birth/).click();
  await page.getByRole('button', { expanded: false }).click();
  await button(page, String(new Date().getFullYear() - age)).click();
  await page.keyboard.press('Enter');
  await page.getByRole('radio', { name: 'Ms.' }).click();
  await agreement(page).press('Space');
}

async function tryLogin(loginWindow: Page) {
  await loginWindow.getByLabel('E-mail address').fill(email);
  await loginWindow.getByLabel('Password').fill(password);
  await button(loginWindow, 'Log in').dispatchEvent('click');
}

test("a traveller signs up, confirms by the mail's link and logs in", async ({ page }) => {
  await page.goto('/auth/signup');
  await fillIn(page, 30);
  await submit(page);
  await expect(heading(page, 'Account created')).toBeFocused();
  await expect(page.getByText(`just sent to ${email} Please activate`)).toBeVisible();

  const [mails] = await Promise.all([page.waitForEvent('popup'), button(page, 'Go to my email').click()]);
  await expect(mails.getByRole('region', { name: 'Mails' })).toContainText(`to ${email}`);

  await page.goBack().catch(() => {});
  const tooEarly = await openLogin(page);
  await tryLogin(tooEarly);
  await expect(tooEarly.getByRole('alert')).toHaveText('This account is not confirmed yet.');
  await tooEarly.close();

  const opened = mails.waitForEvent('popup');
  await mails.getByRole('link', { name: 'Confirm the account' }).click();
  const app = await opened;
  await expect(heading(app, 'Account activated')).toBeVisible();
  await tryLogin(await openLogin(app));
  await expect(app.getByText('Ulke Dravenne')).toBeVisible();
  await expect(button(app, 'Log out')).toBeVisible();
});

/** The mail's link opens a tab of its own. */
async function logInByMail(page: Page, sandbox: Sandbox) {
  const [mail] = await sandbox.readMails();
  const app = await page.context().newPage();
  await app.goto(mail?.link ?? '');
  await tryLogin(await openLogin(app));
  await untilLoginIsSaved(app);
  await comeBackTo(page);
}

test('whoever signs up for a basket stays in the purchase, and logs in once', async ({
  page,
  context,
  sandbox,
}) => {
  test.slow();
  await page.goto('/purchases/purchase?departure=7730001&destination=7740001&products=000');
  await button(page, 'View basket').click();
  await fillIn(page, 30);
  await submit(page);
  await expect(heading(page, 'Please confirm')).toBeFocused();
  await expect(page.getByText(`just sent to ${email} Please activate`)).toBeVisible();

  await page.getByRole('link', { name: 'Send activation email' }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill(email);
  await page.keyboard.press('Enter');
  await button(page, 'Close').click();
  await expect(button(page, 'Log in')).toBeVisible();
  await expect(field(page, 'Password')).toHaveValue('');
  await button(page, 'Back').click();
  await expect(button(page, 'View basket')).toHaveText('1View basket');
  await button(page, 'View basket').click();
  await expect(heading(page, 'Account login')).toBeFocused();

  await logInByMail(page, sandbox);
  await expect(page.getByRole('checkbox', { name: /^I accept the/ })).toBeVisible();
  expect(context.pages()).toHaveLength(2);
});

test('whoever signs up for a voucher to exchange comes back to it from "Please confirm"', async ({
  page,
  sandbox,
}) => {
  await sandbox.setRemoteSettings({ TRIVO_INDUSTRIALIZATION_ENABLED: 'FALSE' });
  await page.goto(`/voucher?voucherId=${exchangeCodes.ticket}`);
  const add = button(page, 'Add to my purchases');
  await terms(page).press(' ');
  await add.click();
  await answer(page, 'Ok', 'Please log in');
  await fillIn(page, 30);
  await submit(page);
  await expect(heading(page, 'Please confirm')).toBeFocused();

  await logInByMail(page, sandbox);
  await add.click();
  await expect(heading(page, 'Voucher activated successfully')).toBeVisible();
});

test('the form says what is wrong, and sends nothing until all is right', async ({ page, sandbox }) => {
  const required = 'This field is required.';
  const different = 'Oops! Your passwords do not match.';
  const refuse = async () => {
    await submit(page);
    await answer(page, 'Ok', 'Please check and enter all required fields.');
  };

  await page.goto('/auth/signup');
  await expect(button(page, 'Create an account')).toBeDisabled();
  await page.getByText('I agree to the').click({ position: { x: 5, y: 5 } });

  // Left without a choice, the calendar gives no date.
  await button(page, 'Date of birth').click();
  await expect(page.getByRole('grid')).toBeVisible();
  await page.keyboard.press('Escape');

  await refuse();
  await expect(page.getByText(required)).toHaveCount(6);
  await expect(page.getByText(/date of birth\./)).toBeVisible();
  await expect(field(page, 'First name')).toBeInViewport();

  await field(page, 'First name').fill('U');
  await expect(field(page, 'First name')).toHaveAccessibleDescription('');
  await field(page, 'Email').fill('ulke@post');
  await field(page, 'Password').fill(password);
  await refuse();
  await expect(field(page, 'Email')).toHaveAccessibleDescription('This email address is incorrect.');
  await expect(field(page, 'Password')).toHaveAccessibleDescription(different);
  await expect(field(page, 'Confirm password')).toHaveAccessibleDescription(required);

  await agreement(page).press('Space');
  await fillIn(page, 30, travellers.withOneCard.email);
  await submit(page);
  await answer(page, 'Ok', /already/);
  await expect(field(page, 'Password')).toHaveValue(password);
  await expect(page.getByText(/required|incorrect|match/)).toBeHidden();
  expect(await sandbox.readMails()).toEqual([]);
});

test('somebody under 13 is asked first', async ({ page, sandbox }) => {
  await page.goto('/auth/signup');
  await fillIn(page, 12);
  await submit(page);
  await answer(page, 'Cancel', '13');
  await submit(page);
  await expect(alertBox(page)).toBeVisible();
  await page.keyboard.press('Escape');
  expect(await sandbox.readMails()).toEqual([]);

  await submit(page);
  await answer(page, 'Confirm', '13');
  await expect(heading(page, 'Account created')).toBeVisible();
  expect(await sandbox.readMails()).toHaveLength(1);

  await page.getByRole('link', { name: 'Send activation email' }).click();
  await expect(heading(page, 'Activation email')).toBeVisible();
  await button(page, 'Back').click();
  for (const name of ['Password', 'Confirm password']) await expect(field(page, name)).toHaveValue('');
});

test('the keyboard alone fills in the form, whose links follow its language', async ({ page, context }) => {
  const { keyboard } = page;
  const press = async (...keys: string[]) => {
    for (const key of keys) await keyboard.press(key);
  };
  await context.route('https://www.orvel.example/**', (route) => route.fulfill({ body: '' }));
  await page.clock.setSystemTime('2026-05-14T10:00');
  await page.goto('/auth/signup');
  await expect(heading(page, 'Create an account')).toBeFocused();

  const texts = { 'First name': 'Ulke', 'Last name': 'Dravenne', Email: email, Password: password };
  for (const [name, text] of Object.entries({ ...texts, 'Confirm password': password })) {
    await use(field(page, name));
    await keyboard.type(text);
  }
  await use(button(page, 'Show password confirmation'));
  await expect(field(page, 'Confirm password')).not.toHaveAttribute('type', 'password');
  await expect(field(page, 'Password')).toHaveAttribute('type', 'password');

  await use(button(page, 'Language. English'));
  await use(page.getByRole('radio').nth(2));
  await use(button(page, 'OK'));
  await expect(button(page, /^Language\./)).toBeFocused();

  await use(button(page, 'Date of birth'));
  await use(button(page, 'May 2026'));
  await press('Tab', 'ArrowUp', 'ArrowUp', 'ArrowUp', 'ArrowUp', 'ArrowLeft', 'Enter', 'PageUp', 'Enter');
  await expect(button(page, 'Date of birth, 14/04/2009')).toBeFocused();
  await press('Tab', 'Space', 'Tab', 'Tab', 'Space', 'Tab', 'Space');

  for (const [name, path] of [
    ['terms and conditions of travel', /\/nl\/travel-conditions/],
    ['privacy policy', /\/nl\/privacy/],
  ] as const) {
    const opened = page.waitForEvent('popup');
    await use(page.getByRole('link', { name, exact: true }));
    await expect(await opened).toHaveURL(path);
  }

  const sent = page.waitForRequest(/profile\/graphql/);
  await use(button(page, 'Create an account'));
  expect((await sent).postDataJSON().variables.input).toEqual({
    firstname: 'Ulke',
    lastname: 'Dravenne',
    email,
    password,
    birthdate: '2009-04-14',
    gender: 'MALE',
    language: 'DUTCH',
    isPromoAllowed: true,
  });
  await expect(heading(page, 'Account created')).toBeFocused();
});

test.describe('in German', () => {
  test.use({ locale: 'de-DE' });

  test("the account's language stays German when the question is only confirmed", async ({ page }) => {
    await page.goto('/auth/signup');
    await button(page, 'Sprache. Deutsch').click();
    await button(page, 'OK').click();
    await expect(button(page, 'Sprache. Deutsch')).toBeFocused();
  });
});

test('a link that starts the app and names nobody says so, and closes to the home screen', async ({
  page,
}) => {
  await page.goto(confirmLink('1'));
  await answer(page, 'Ok', /account/);
  await expect(heading(page, 'Activating your account')).toBeVisible();
  await expect(button(page, 'Log in')).toBeHidden();
  await button(page, 'Close').click();
  await expect(heading(page, 'Shortcuts to your places')).toBeVisible();
});

test("a forgotten password is set anew by the mail's link", async ({ page, context, sandbox }) => {
  const { email } = travellers.withOneCard;
  await context.route('https://chat.example/**', (route) => route.fulfill({ body: '' }));
  await page.goto('/auth/login');
  await page.getByRole('link', { name: 'Reset your password' }).click();
  await field(page, 'Email').fill(email);
  await button(page, 'Reset your password').click();
  await expect(page.getByText(`new password to ${email}. Don’t forget`)).toBeVisible();

  const chat = page.waitForEvent('popup');
  await use(page.getByRole('link', { name: 'WhatsApp' }));
  await expect(await chat).toHaveURL(/chat\.example/);
  await expect.poll(() => sandbox.readLog('analytics')).toContain('ContactUs_WhatsApp');

  const [mail] = await sandbox.readMails();
  await page.goto(mail?.link ?? '');
  await page.getByLabel('New password').fill(password);
  await button(page, 'Save').click();
  await expect(heading(page, 'The password is changed')).toBeVisible();
});
