import type { Page, Request } from '@playwright/test';
import { expect, test } from './fixtures';
import { chooseTraveller, logIn, openLogin, travellers } from './login';
import { alertBox, answer, button, heading, openTab, toast } from './parts';
import { setClockToMorning } from './planner';
import { chooseStation } from './purchase';
import type { Sandbox } from './sandbox';
import { comeBackTo, readDeciphered } from './storedState';

const codes = (page: Page) => button(page, 'Ticket QR Code');

/** Said, and shown by the new ticket, wherever the list stood. Others of the same pass stand above it. */
async function expectActivated(page: Page, ticketsAbove = 0, ride = '') {
  await expect(toast(page)).toHaveText(`Your journey has been activated${ride}.`);
  await expect(codes(page).nth(ticketsAbove)).toBeInViewport({ ratio: 1 });
}

const ridesLeft = (page: Page, count: number) =>
  page.getByText(new RegExp(`^Available rides left:\\s+${count}$`));

async function openPurchases(page: Page) {
  await setClockToMorning(page);
  await logIn(page, travellers.withPasses);
  await openTab(page, 'Purchases');
  await expect(codes(page)).toHaveCount(1);
}

/** On the pass with three rides left, the last of all: it is drawn only when the list is scrolled. */
async function fillInRide(page: Page, from: string, to: string) {
  await codes(page).hover();
  await page.mouse.wheel(0, 2000);
  await expect(ridesLeft(page, 3)).toBeVisible();
  await button(page, 'Activate a journey').last().click();
  await button(page, /^From:/).click();
  await chooseStation(page, 'departure', from);
  await chooseStation(page, 'arrival', to);
}

async function planRide(page: Page) {
  await openPurchases(page);
  await fillInRide(page, 'Quelmar', 'Zevrany');
}

async function planRideForTwo(page: Page) {
  await planRide(page);
  await button(page, 'Increment').click();
  const second = page.getByRole('group', { name: 'Passenger 2' });
  await second.getByRole('textbox').first().fill('Mirel');
}

test('a refused ride for two says why, and the form is still filled in for the next attempt', async ({
  page,
  sandbox,
}) => {
  await planRideForTwo(page);
  for (const activation of ['refused', 'refusedInList'] as const) {
    await sandbox.setSituations({ activation });
    await button(page, 'Activate 2 journeys').click();
    await expect(page.getByRole('heading', { name: /^This pass has been blocked/ })).toBeVisible();
    await button(page, 'Try Again').click();
  }

  await sandbox.setSituations({});
  await button(page, 'Activate 2 journeys').click();
  await expectActivated(page);
  await expect(codes(page)).toHaveCount(3);
  await expect(page.getByText('Mirel')).toBeVisible();
  await expect(ridesLeft(page, 1)).toBeVisible();
});

test('when one of two is refused, the other has a ticket, and an alert says who has none', async ({
  page,
  sandbox,
}) => {
  await planRideForTwo(page);
  await sandbox.setSituations({ activation: 'refusedForOthers' });
  await button(page, 'Activate 2 journeys').click();
  await answer(page, 'Ok', /^No journey could be activated for Mirel /);
  await expectActivated(page);
  await expect(codes(page)).toHaveCount(2);
  await expect(ridesLeft(page, 2)).toBeVisible();
});

test('what is bought stays of use while nothing is sold', async ({ page, sandbox }) => {
  await openPurchases(page);
  // The list of their names is written last.
  await expect.poll(async () => /"names":{"/.test(await readDeciphered(page, 'storage'))).toBe(true);
  await sandbox.setRemoteSettings({ FEATURE_TICKETING_ENABLED: 'FALSE' });
  // The first start still goes by the settings of the last one.
  for (const _ of [1, 2]) {
    await page.goto('/');
    await openTab(page, 'Purchases');
    await expect(codes(page)).toHaveCount(1);
  }
  await button(page, 'New purchase').click();
  await answer(page, 'Close', 'Coming soon');

  await fillInRide(page, 'Quelmar', 'Zevrany');
  await button(page, 'Activate 1 journey').click();
  await expectActivated(page);
});

/** On all passes, as the service counts them. */
async function countRides(sandbox: Sandbox) {
  const receivables = (await sandbox.readOrders()).flatMap((order) => order.receivables);
  return receivables.reduce((sum, { rides }) => sum + rides, 0);
}

test('a ride whose answer is lost is found, and not spent again', async ({ page, sandbox }) => {
  await planRide(page);
  const before = await countRides(sandbox);
  const [activate, tryAgain] = [button(page, 'Activate 1 journey'), button(page, 'Try Again')];
  // No list tells of it either, for a while.
  await sandbox.setSituations({ change: 'answerLost', activation: 'ticketsListedLate' });
  const tookTooLong = page.getByRole('heading', { name: /^This is taking too long/ });
  await activate.click();
  await tryAgain.click();
  await activate.click();
  await expect(tookTooLong).toBeVisible();
  expect(await countRides(sandbox)).toBe(before + 1);

  await sandbox.letMinutesPass(1);
  await expectActivated(page, 0, ': Ilvar Quenteris, Quelmar – Zevrany, 09/04/2031');
  await expect(ridesLeft(page, 2)).toBeVisible();
  expect(await countRides(sandbox)).toBe(before + 1);
});

test('after a kill, the ride out is not taken for the way back, which the next press activates', async ({
  page,
  sandbox,
}) => {
  await planRide(page);
  const before = await countRides(sandbox);
  await sandbox.setSituations({ change: 'answeredLate' });
  const activate = button(page, 'Activate 1 journey');
  await activate.click();
  await expect.poll(() => countRides(sandbox)).toBe(before + 1);

  // The new list is not there when the button is pressed.
  const isList = (request: Request) => /getReceivables/.test(request.postData() ?? '');
  const service = '**/sales/graphql';
  await page.route(service, (route) => (isList(route.request()) ? route.abort() : route.fallback()));
  await page.goto('/purchases');
  await fillInRide(page, 'Zevrany', 'Quelmar');
  await page.unroute(service);
  await sandbox.setSituations({});
  await activate.click();
  await answer(page, 'Ok', /has been activated, but not yet this one: Zevrany – Quelmar, 09\/04\/2031\./);
  expect(await countRides(sandbox)).toBe(before + 1);

  await activate.click();
  await expectActivated(page, 1);
  expect(await countRides(sandbox)).toBe(before + 2);
});

test('a ride that never reached the service is sent again after a minute', async ({ page, sandbox }) => {
  await planRide(page);
  const before = await countRides(sandbox);
  await sandbox.setSituations({ change: 'requestLost' });
  await button(page, 'Activate 1 journey').click();
  await button(page, 'Try Again').click();
  await sandbox.setSituations({});
  await page.clock.fastForward(60_000);
  await button(page, 'Activate 1 journey').click();
  await expect(codes(page)).toHaveCount(2);
  expect(await countRides(sandbox)).toBe(before + 1);
});

test('a ride that was activated on another device is spent again only after a yes, which names whose it is', async ({
  page,
  otherDevice,
  sandbox,
}) => {
  await planRideForTwo(page);
  await planRide(otherDevice);
  await button(otherDevice, 'Activate 1 journey').click();
  await expectActivated(otherDevice);
  const before = await countRides(sandbox);

  const activate = button(page, 'Activate 2 journeys');
  const question = /^There is already a ticket for Ilvar Quenteris between these stations on 09\/04\/2031\./;
  await activate.click();
  await expect(alertBox(page)).toContainText(question);
  await page.keyboard.press('Enter');
  await activate.click();
  await expect(alertBox(page)).toContainText(question);
  expect(await countRides(sandbox)).toBe(before);
  await answer(page, 'Activate 2 journeys');
  await expectActivated(page);
  expect(await countRides(sandbox)).toBe(before + 2);
});

test('the form closes, with the question over it, when somebody else logs in in another tab', async ({
  page,
  context,
  otherDevice,
}) => {
  await planRide(page);
  await planRide(otherDevice);
  await button(otherDevice, 'Activate 1 journey').click();
  await expectActivated(otherDevice);
  await button(page, 'Activate 1 journey').click();
  await expect(alertBox(page)).toContainText('Ilvar');

  const beside = await context.newPage();
  await beside.goto('/auth/login');
  await button(beside, 'Log out').click();
  await chooseTraveller(await openLogin(beside), travellers.withoutCard);
  await comeBackTo(page);
  await expect(alertBox(page)).toHaveCount(0);
  await expect(heading(page, 'Activate a journey')).toHaveCount(0);
  await expect(page.getByText('Ilvar').filter({ visible: true })).toHaveCount(0);
});

test('a day is activated once: a refusal leaves the panel open, and a day that is used says so', async ({
  page,
  sandbox,
}) => {
  await openPurchases(page);
  const open = button(page, 'Activate a day of travel');
  const activate = button(page, 'Activate day trip');
  await open.click();
  await sandbox.setSituations({ activation: 'refused' });
  await activate.click();
  await expect(page.getByRole('alert')).toContainText('This pass has been blocked');

  // As by a browser whose connection broke: the second request is refused, since the day is used by then.
  await sandbox.setSituations({ change: 'repeated' });
  await activate.click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expectActivated(page);
  await expect(codes(page)).toHaveCount(2);

  await open.click();
  await expect(page.getByRole('alert')).toContainText('You already validated a day');
  await expect(activate).toBeDisabled();
});
