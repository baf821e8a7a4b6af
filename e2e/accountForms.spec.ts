import type { Page } from '@playwright/test';
import { examplePassword } from '../sandbox/profile/travellers';
import { expect, test } from './fixtures';
import { use } from './keys';
import { logIn, travellers } from './login';
import { alertBox, button, heading, openTab } from './parts';
import { comeBackTo, readDeciphered } from './storedState';
import { doubleTextSize } from './textSize';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const text = (page: Page, words: string) => page.getByText(words).filter({ visible: true });

async function dismissAlert(page: Page, words: string | RegExp) {
  await expect(alertBox(page)).toContainText(words);
  await use(alertBox(page).getByRole('button'));
}

/** The inputs that the profile service gets from now on. */
function watchProfile(page: Page) {
  const inputs: unknown[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/profile/graphql')) inputs.push(request.postDataJSON().variables.input);
  });
  return inputs;
}

async function openAccount(page: Page, traveller = travellers.withOneCard as Parameters<typeof logIn>[1]) {
  await logIn(page, traveller);
  await use(button(page, 'View my account'));
  await expect(heading(page, 'My account')).toBeFocused();
}

test('a password is reset with the keyboard alone, also where large letters fill the screen', async ({
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await doubleTextSize(page);
  const sent = watchProfile(page);
  await page.goto('/auth/login');
  await use(page.getByRole('link', { name: 'Reset your password' }));
  await expect(heading(page, 'Forgot password')).toBeFocused();
  await page.mouse.move(160, 300);
  await page.mouse.wheel(0, 2000);
  await expect(page.getByRole('link', { name: 'Telephone' })).toBeInViewport();

  await use(button(page, 'Reset your password'));
  await dismissAlert(page, 'Please check and enter all required fields.');
  await expect(field(page, 'Email')).toHaveAccessibleDescription('This email address is incorrect.');

  await page.keyboard.press('Shift+Tab');
  await page.keyboard.type('Mirel.Oskander@post.example');
  await expect(text(page, 'This email address is incorrect.')).toBeHidden();
  await page.keyboard.press('Enter');
  await expect(text(page, 'Check your email')).toBeVisible();
  expect(sent).toEqual([{ email: 'Mirel.Oskander@post.example' }]);
});

test('the activation mail is asked for again, and a failure keeps the address', async ({
  page,
  context,
  sandbox,
}) => {
  const email = 'ivo.tarnel@post.example';
  const person = { firstname: 'Ivo', lastname: 'Tarnel', birthdate: '1990-01-01', gender: 'MALE' };
  const input = { ...person, email, language: 'ENGLISH', isPromoAllowed: false, password: examplePassword };
  await page.request.post(`${sandbox.address}/profile/graphql`, {
    headers: { 'X-API-KEY': 'sandbox-sales-key' },
    data: {
      query: 'mutation ($input: SignupInput) { signup(input: $input) { success } }',
      variables: { input },
    },
  });
  await page.goto('/auth/login');
  await page.getByRole('link', { name: 'Send activation email' }).click();
  await field(page, 'Email').fill(email);

  await context.setOffline(true);
  await field(page, 'Email').press('Enter');
  await dismissAlert(page, 'No internet connection');
  await context.setOffline(false);

  await sandbox.setSituations({ services: { profile: 'failing' } });
  await button(page, 'Send activation email').click();
  await dismissAlert(page, /\w/);
  await expect(field(page, 'Email')).toHaveValue(email);

  await sandbox.setSituations({});
  await button(page, 'Send activation email').click();
  await expect(text(page, 'Your activation email is on its way')).toBeVisible();
  expect(await sandbox.readMails()).toMatchObject([{ to: email }, { to: email }]);
});

test('a password is changed with the keyboard alone to the one typed, and nothing keeps or reports it', async ({
  page,
  sandbox,
}) => {
  await openAccount(page);
  const sent = watchProfile(page);
  await use(button(page, 'Change password'));
  await expect(heading(page, 'Change password')).toBeFocused();
  await use(button(page, 'Change password'));
  await expect(text(page, 'This field is required.').and(page.locator('[id]'))).toHaveCount(3);

  await use(field(page, 'Current password'), 'Shift+Tab');
  for (const password of [examplePassword, 'slow night train ', ' slow night trai']) {
    await page.keyboard.type(password);
    await page.keyboard.press('Tab');
    await page.keyboard.press('Tab');
  }
  await expect(field(page, 'New password')).toHaveAccessibleDescription('This field is required.');
  await page.keyboard.press('Enter');
  await expect(field(page, 'New password')).toHaveAccessibleDescription('Oops! Your passwords do not match.');

  await use(button(page, 'Show password confirmation'), 'Shift+Tab');
  await expect(page.locator('input[type=password]')).toHaveCount(2);
  for (const key of ['Shift+Tab', 'End', 'n', 'Enter']) await page.keyboard.press(key);
  await expect(text(page, 'Your password has been changed.')).toBeVisible();
  expect(sent).toMatchObject([{ currentPassword: examplePassword, newPassword: 'slow night train' }]);

  const kept = [readDeciphered(page, 'storage'), readDeciphered(page, 'secureStore')];
  const reported = ['analytics', 'crashReporting'].map(sandbox.readLog);
  expect((await Promise.all([...kept, ...reported])).join()).not.toMatch(/night train|Sandbox-1/);

  await page.goBack().catch(() => {});
  await expect(button(page, 'Log out')).toBeVisible();
});

test('the account shows what is known of the traveller, and leads to the website', async ({
  page,
  context,
}) => {
  await context.route('https://www.orvel.example/**', (route) => route.fulfill({ body: '' }));
  await openAccount(page, travellers.withTwoCards);
  const spoken = await page.getByRole('group').evaluateAll((rows) => rows.map((row) => row.ariaLabel));
  expect(spoken).toEqual([
    'First name. Zoé-Léna',
    'Last name. Van Drèmel-Asquin',
    'Date of birth. 15-07-2001',
    'Title',
    'Email. zoe.vandremel@post.example',
    'Contact language. French',
  ]);
  await expect(page.getByRole('switch', { checked: false, disabled: true })).toBeVisible();

  for (const [name, address] of [
    ['Delete my account', 'https://www.orvel.example/en/delete-account'],
    [/your account on our website/, 'https://www.orvel.example/en/account'],
  ] as const) {
    const [website] = await Promise.all([context.waitForEvent('page'), use(button(page, name))]);
    await expect(website).toHaveURL(address);
    await website.close();
  }
});

test('when the session ends under the password form, the account closes to the overview', async ({
  page,
  context,
  sandbox,
}) => {
  const firstCall = page.waitForRequest((request) => Boolean(request.headers().jwt));
  await openAccount(page);
  await expect(page.getByRole('radio', { name: 'Title. Miss', disabled: true })).toBeVisible();
  await button(page, 'Change password').click();
  for (const name of ['Current password', 'New password', 'Confirm new password']) {
    await field(page, name).fill(examplePassword);
  }
  await firstCall;
  await sandbox.setSituations({ tokenRefresh: 'refused' });
  await context.clock.setSystemTime(Date.now() + 3 * 3_600_000);
  await button(page, 'Change password').click();

  await dismissAlert(page, 'Please login again');
  await expect(button(page, 'Log in')).toBeEnabled();
  await expect(page.locator('input[type=password]')).toHaveCount(0);
});

test('when it ends behind another tab, the traveller stays there', async ({ page, sandbox, context }) => {
  await openAccount(page);
  const stations = page.getByRole('tab', { name: 'Stations' });
  await stations.click();
  const other = await context.newPage();
  await other.goto('/auth/login');
  await button(other, 'Log out').click();
  await expect(button(other, 'Log in')).toBeEnabled();
  await comeBackTo(page);

  await expect
    .poll(async () => (await sandbox.readLog('crashReporting')).match(/logoutUser/g))
    .toHaveLength(2);
  await expect(stations).toHaveAttribute('aria-selected', 'true');
  await openTab(page, 'My ORVEL');
  await expect(button(page, 'Log in')).toBeVisible();
});
