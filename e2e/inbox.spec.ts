/*
 * Reads, marks and deletes messages, and follows the links they carry, checking that the unread
 * badges and the keyboard focus keep up. The journeys enter through the login page, whose Messages
 * button opens the inbox.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { use } from './keys';
import { button, heading } from './parts';

const rows = (page: Page) => button(page, /^(Read|Unread)\. /);
/**
 * The count stands before the label in the tab's text, as in '2My ORVEL', and is left out at zero.
 */
const badge = (page: Page) => page.getByRole('tab', { name: 'My ORVEL' });

async function openInbox(page: Page) {
  await page.goto('/auth/login');
  await use(button(page, 'Messages'));
}

test('with the keyboard alone a message is read, marked and deleted, and the badges follow', async ({
  page,
}) => {
  await page.goto('/auth/login');
  await expect(button(page, 'Messages')).toHaveText('Messages2');
  await expect(badge(page)).toHaveText('2My ORVEL');
  await use(button(page, 'Messages'));

  await use(button(page, /^Unread\. A day by the sea\. Leave the car/));
  await expect(heading(page, 'A day by the sea')).toBeFocused();
  // Opening the message has marked it as read, so one of the two unread is left.
  await expect(badge(page)).toHaveText('1My ORVEL');
  await use(button(page, 'Mark as unread'));
  await expect(button(page, /^Unread\. A day by the sea/)).toBeFocused();
  await expect(badge(page)).toHaveText('2My ORVEL');

  // Three messages at first; each round opens the top one and deletes it from there.
  for (const left of [2, 1, 0]) {
    await use(rows(page).first());
    await use(button(page, 'Delete'));
    await expect(heading(page, 'Messages')).toBeFocused();
    await expect(rows(page)).toHaveCount(left);
  }
  await expect(badge(page)).toHaveText('My ORVEL');

  // Loading the app anew shows that the deletions were kept.
  await openInbox(page);
  await expect(page.getByText('You have no messages.')).toBeVisible();
});

test('a message leads into the app or to the website, and never runs a script', async ({ page, context }) => {
  await context.route('https://www.orvel.example/**', (route) => route.fulfill({ body: '' }));
  await page.route('**/inbox/push', async (route) => {
    const response = await route.fetch();
    const hostile = {
      id: 'x',
      isPush: true,
      title: 'Prize',
      deepLinkUrl: 'javascript:document.write("won")',
    };
    // `response` supplies status and headers, `json` replaces the body with the real messages plus
    // this one.
    await route.fulfill({ response, json: [...(await response.json()), hostile] });
  });
  await openInbox(page);

  await button(page, /Prize/).click();
  await button(page, 'More info').click();
  // Had the script run, `document.write` would have replaced the page, and this button with it.
  await button(page, 'Back').click();

  await button(page, /A day by the sea/).click();
  const [website] = await Promise.all([context.waitForEvent('page'), button(page, 'More info').click()]);
  await expect(website).toHaveURL('https://www.orvel.example/en/coast');
  // The app and the website: the script link opened no page of its own.
  expect(context.pages()).toHaveLength(2);
  await button(page, 'Back').click();

  await button(page, /Night works/).click();
  await button(page, 'Plan a journey').click();
  await expect(page.getByRole('tab', { name: 'Home' })).toHaveAttribute('aria-selected', 'true');
});
