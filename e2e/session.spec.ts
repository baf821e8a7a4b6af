import type { BrowserContext, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { logIn, travellers, untilCardsAreSaved } from './login';
import { button } from './parts';
import { comeBackTo, readDeciphered } from './storedState';

const { firstname, email } = travellers.withOneCard;

const secrets = (page: Page) => readDeciphered(page, 'secureStore');

/** With the app closed. Three seconds after its next start, the travel cards need a new token. */
async function comeBackAfter(hours: number, context: BrowserContext) {
  await Promise.all(context.pages().map((tab) => tab.goto('about:blank')));
  await context.clock.setSystemTime(Date.now() + hours * 3_600_000);
}

const isRefresh = (url: URL) => url.pathname.endsWith('/auth/token');

async function startUntilRefreshed(page: Page) {
  const answered = page.waitForResponse((response) => isRefresh(new URL(response.url())));
  await page.goto('/auth/login');
  return (await answered).status();
}

for (const [trouble, situations] of [
  ['is unreachable', { services: { identity: 'unreachable' } }],
  ['is hidden behind a network’s own page', { tokenAnswer: 'webPage' }],
  ['is busy', { tokenAnswer: 'temporarily_unavailable' }],
] as const) {
  test(`with an expired token the traveller stays signed in while the provider ${trouble}`, async ({
    page,
    context,
    sandbox,
  }) => {
    await logIn(page);
    await comeBackAfter(2, context);
    await sandbox.setSituations(situations);
    await startUntilRefreshed(page);
    await expect.poll(() => sandbox.readLog('crashReporting')).toContain('The token endpoint');
    await expect(button(page, 'Log out')).toBeVisible();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);

    const before = await secrets(page);
    await sandbox.setSituations({});
    expect(await startUntilRefreshed(page)).toBe(200);
    await expect.poll(() => secrets(page)).not.toBe(before);
    await expect(page.getByText(firstname).first()).toBeVisible();
  });
}

test('a refused refresh signs out, and the crash reporter knows who came and that they left', async ({
  page,
  context,
  sandbox,
}) => {
  await logIn(page);
  await comeBackAfter(2, context);
  await sandbox.setSituations({ tokenRefresh: 'refused' });
  await startUntilRefreshed(page);
  await expect(button(page, 'Log in')).toBeVisible();
  await expect.poll(() => secrets(page)).not.toContain('Token');
  await expect.poll(() => readDeciphered(page, 'storage')).not.toContain(firstname);

  const reports = () => sandbox.readLog('crashReporting');
  await expect.poll(reports).toMatch(new RegExp(`registerUser.*${email}.*logoutUser`));
  expect(await reports()).not.toContain('eyJ');
});

test('two tabs that start together share one refresh, and each goes on with the other’s token', async ({
  page,
  context,
}) => {
  await logIn(page);
  const other = await context.newPage();
  const sent: (string | null)[] = [];
  await context.route(isRefresh, async (route) => {
    sent.push(new URLSearchParams(route.request().postData() ?? '').get('refresh_token'));
    // Long enough for the other tab to want one too.
    await new Promise((resolve) => setTimeout(resolve, 1500));
    await route.continue();
  });
  const cardsAreFetched = (tab: Page) =>
    tab.waitForRequest((request) => Boolean(request.headers().jwt)).then((request) => request.headers().jwt);

  for (const round of [1, 2]) {
    await comeBackAfter(2 * round, context);
    const tokens = Promise.all([page, other].map(cardsAreFetched));
    await Promise.all([page, other].map((tab) => tab.goto('/auth/login')));
    expect(new Set(await tokens).size).toBe(1);
    expect(sent).toHaveLength(round);
  }
  expect(sent[0]).not.toBe(sent[1]);
  for (const tab of [page, other]) await expect(button(tab, 'Log out')).toBeVisible();
});

test('a logout holds when the provider stalls and the traveller walks away, in the window beside it too', async ({
  page,
  context,
  sandbox,
}) => {
  await logIn(page);
  const beside = await context.newPage();
  await beside.goto('/auth/login');
  await untilCardsAreSaved(beside);
  await expect(button(beside, 'Log out')).toBeVisible();

  await sandbox.setSituations({ services: { identity: 'slow' }, slowSeconds: 30 });
  await button(page, 'Log out').click();
  await expect.poll(() => secrets(page), { timeout: 3000 }).not.toContain('Token');
  await page.close();

  await comeBackTo(beside);
  await expect(button(beside, 'Log in')).toBeVisible();
});

test.describe('the consents of the welcome dialog', () => {
  test.use({ isFirstStart: true, permissions: ['notifications'] });

  test('depend on each other, and reach the analytics service at once', async ({ page, sandbox }) => {
    const promotions = page.getByRole('switch', { name: /exclusive promotions/ });
    const analytics = page.getByRole('switch', { name: /personal details/ });
    const toldLast = async () =>
      (await sandbox.readLog('analytics')).match(/"promoAllowed","value":\w+/g)?.at(-1);
    await page.goto('/');

    await promotions.click();
    await button(page, 'Cancel').click();
    await expect(promotions).not.toBeChecked();

    await promotions.click();
    await button(page, 'Share').click();
    await expect(analytics).toBeChecked();
    await expect(page.getByText('You will receive offers and promotions.')).toBeVisible();
    await expect.poll(toldLast).toContain('true');

    await analytics.click();
    await expect(promotions).not.toBeChecked();
    await expect.poll(toldLast).toContain('false');
  });
});
