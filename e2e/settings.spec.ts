import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { use } from './keys';
import { button, heading, openTab } from './parts';
import { tripRows } from './planner';
import { chooseForTile, tile } from './tiles';

const dialog = (page: Page) => page.getByRole('alertdialog').or(page.getByRole('dialog'));
const answer = (page: Page, name: string) => dialog(page).getByRole('button', { name, exact: true }).click();

/** From the account tab through these rows. */
async function walk(page: Page, ...rows: string[]) {
  await page.goto('/auth/login');
  for (const row of rows) await button(page, new RegExp(`^${row}`)).click();
}

test('the keyboard changes the language, and the app starts over in it and stays so', async ({ page }) => {
  await walk(page, 'Settings');
  await use(button(page, /^Language/));
  const language = (name: string) => page.getByRole('radio', { name });
  await expect(page.getByRole('radio')).toHaveText(['Dutch', 'French', 'German', 'English']);

  await language('English').click();
  await use(language('French'), 'Shift+Tab');
  await answer(page, 'Cancel');
  await expect(dialog(page)).toHaveCount(0);
  await expect(language('English')).toBeChecked();

  await language('German').press('Space');
  await use(button(page, 'OK'));
  // At home: neither where the traveller was, nor where the link led that started the app.
  await expect(page.getByTestId('touchtable')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'de');
  await openTab(page, 'My ORVEL');
  await expect(button(page, 'Einstellungen')).toBeVisible();

  await page.reload();
  await openTab(page, 'My ORVEL');
  await expect(button(page, 'Einstellungen')).toBeVisible();
});

test('a language chosen without a connection says that it waits, and comes with the connection', async ({
  page,
  context,
}) => {
  await walk(page, 'Settings', 'Language');
  await context.setOffline(true);
  await page.getByRole('radio', { name: 'German' }).click();
  await answer(page, 'OK');
  await expect(dialog(page)).toContainText('The language will change when you are back online.');
  await dialog(page).getByRole('button').click();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();

  await context.setOffline(false);
  await expect(page.getByRole('tab', { name: 'Startseite' })).toBeVisible();
});

test('offers need personal details: each consent asks before it takes the other along', async ({ page }) => {
  const sharing = page.getByRole('switch', { name: 'Share personal details' });
  const offers = page.getByRole('checkbox', { name: 'Offers and promotions' });
  const goTo = async (row: RegExp) => {
    await button(page, 'Back').click();
    await button(page, row).click();
  };

  await walk(page, 'Settings', 'Notifications');
  await offers.press('Space');
  await answer(page, 'Cancel');
  await expect(offers).not.toBeChecked();
  await offers.click();
  await answer(page, 'Share');
  await expect(offers).toBeChecked();

  await goTo(/^Analytics/);
  await sharing.click();
  await answer(page, 'Cancel');
  await expect(sharing).toBeChecked();
  await sharing.click();
  await answer(page, 'Stop sharing');
  await expect(sharing).not.toBeChecked();
  await sharing.press('Space');
  await expect(sharing).toBeChecked();

  await goTo(/^Notifications/);
  await expect(offers).not.toBeChecked();
});

test('what only the browser’s settings can change says so, and is no button', async ({ page, context }) => {
  const remark = page
    .getByText("You can only change this in your browser's settings.")
    .filter({ visible: true });
  await walk(page, 'Settings');
  await expect(button(page, 'Location. Not granted')).toBeVisible();
  await expect(remark).toHaveCount(0);

  await context.grantPermissions(['geolocation']);
  await button(page, /^Location/).click();
  await expect(page.getByText('Granted', { exact: true })).toBeVisible();
  await expect(remark).toHaveCount(1);
  await expect(button(page, /^Location/)).toHaveCount(0);

  await button(page, /^Notifications/).click();
  await expect(heading(page, 'Notifications')).toBeFocused();
  await expect(remark).toHaveCount(1);
  await expect(button(page, /^Notifications/)).toHaveCount(0);
});

test('a refused position names the browser’s settings, and offers no way there', async ({
  page,
  context,
}) => {
  await context.grantPermissions([]);
  await page.goto('/');
  await button(page, /^To:/).click();
  await button(page, /^Current location/).click();
  await expect(dialog(page)).toContainText("You can only change this in your browser's settings.");
  await expect(dialog(page).getByRole('button')).toHaveText(['Ok']);
});

test('the tutorial comes back when it is reset', async ({ page }) => {
  const hand = page.getByTestId('touchtable.tutorial.pointer');
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 45.001, longitude: -33.2 });
  await page.goto('/');
  await tile(page, 'Home').press('Enter');
  await chooseForTile(page, 'quelmar', 'Quelmar');
  await tile(page, 'Work').press('Enter');
  await chooseForTile(page, 'lunevra', 'Lunèvra');
  await expect(hand).toBeVisible();
  await tile(page, 'Home').press('Enter');
  await expect(tripRows(page).first()).toBeVisible();
  await page.goBack().catch(() => {});
  await expect(tile(page, 'Home')).toBeVisible();
  await expect(hand).toHaveCount(0);

  await openTab(page, 'My ORVEL');
  await button(page, 'Support').click();
  await button(page, 'Tutorial').click();
  await expect(dialog(page)).toContainText('You will see the tutorial again on the home screen.');
  await dialog(page).getByRole('button').click();
  await openTab(page, 'Home');
  await expect(hand).toBeVisible();
});

test('every legal page and contact line opens its address', async ({ page, context, sandbox }) => {
  await context.route(/^https:\/\/[\w.-]+\.example\//, (route) => route.fulfill({ body: '' }));
  const link = (name: string | RegExp) => page.getByRole('link', { name });
  const opens = async (press: () => Promise<void>, address: string) => {
    const [opened] = await Promise.all([context.waitForEvent('page'), press()]);
    await expect(opened).toHaveURL(address);
    await opened.close();
  };
  const website = (path: string, campaign: string, content: string) =>
    `https://www.orvel.example/${path}?utm_medium=static&utm_campaign=${campaign}&utm_source=apptagvelmora&utm_content=textlink_${content}`;

  await walk(page, 'About');
  for (const [row, path, content] of [
    ['Terms and conditions of travel', 'en/travel-conditions', 'en_terms'],
    ['Terms and conditions of sale', 'en/sales-conditions', 'en_salesconditions'],
    ['Privacy policy', 'en/privacy', 'en_privacy'],
    ['Accessibility statement', 'en/accessibility', 'en_privacy'],
  ] as const) {
    await opens(() => button(page, row).click(), website(path, 'legal', content));
  }
  await button(page, 'App information').click();
  await expect(page.getByText('Language: English')).toBeVisible();
  await expect(page.getByText(/^App version: v\d+\.\d+\.\d+\.\d+$/)).toBeVisible();

  await walk(page, 'Support');
  await opens(
    () => button(page, 'Frequently asked questions').click(),
    website('nl/faq', 'support', 'nl_faq'),
  );
  await button(page, 'Contact us').click();
  await opens(() => link('www.orvel.example/en').press('Enter'), website('en', 'support', 'en_root'));
  await opens(() => link(/^WhatsApp/).click(), 'https://chat.example/orvel');
  await link(/^Twitter/).click();
  await opens(() => answer(page, 'Dutch'), 'https://short-messages.example/orvel.nl');
  await link(/^Facebook/).click();
  await opens(() => answer(page, 'French'), 'https://pages.example/orvel.fr');

  for (const number of ['+999 77 010 101', '+999 77 010 102']) {
    const call = page.waitForRequest(/^tel:/);
    await link(number).dispatchEvent('click');
    expect((await call).url()).toBe(`tel:${number.replaceAll(' ', '')}`);
  }

  const tags = async () => (await sandbox.readLog('analytics')).match(/(?<=_Support_ContactUs_)\w+/g)?.sort();
  await expect.poll(tags).toEqual(['ContactCenter', 'Facebook', 'Twitter', 'Vigilo', 'Website', 'WhatsApp']);
});
