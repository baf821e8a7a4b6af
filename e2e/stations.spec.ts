import type { Page, Route } from '@playwright/test';
import { expect, test } from './fixtures';
import { button, heading, openTab } from './parts';
import { places, planTrip, setClockToMorning, tripRows } from './planner';
import { readDeciphered } from './storedState';
import { doubleTextSize } from './textSize';

const quiet = { traffic: 'onTime' } as const;
const failure = 'We could not load this information';

/** Of the board in sight. */
const trains = (page: Page) => page.getByRole('button', { name: /^\w+ \d+: / });
const train = (page: Page, name: string) => page.getByRole('button', { name: `${name}:` });

async function findStation(page: Page, text: string, name = text) {
  await openTab(page, 'Stations');
  await page.getByRole('searchbox').fill(text);
  await button(page, name).first().click();
  // Until the board has slid in: a press before that would scroll its pages into reach.
  await expect(page.locator('input')).toBeHidden();
  await expect(trains(page).first()).toBeVisible();
}

async function openBoard(page: Page, query: string) {
  await setClockToMorning(page);
  await page.goto(`/stboard?${query}`);
}

const untilSaved = (page: Page, text: string) =>
  expect.poll(() => readDeciphered(page, 'storage')).toContain(text);

/** The list draws its rows as they come near. */
const scrollToEnd = (page: Page) =>
  expect(async () => {
    await page.getByTestId('stations.board').evaluate((list) => list.scrollBy(0, list.scrollHeight));
    await page.waitForTimeout(300);
    await expect(button(page, 'Later trains')).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [0] });

test.beforeEach(({ sandbox }) => sandbox.setSituations(quiet));

test('a station is found by a synonym without its accents, and is still starred after a restart', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await openTab(page, 'Stations');
  await expect(page.getByText('No stations to show')).toBeVisible();
  await expect(page.getByRole('searchbox')).toBeFocused();
  await page.keyboard.type('cite ebr');
  await button(page, 'Cité Ébrane').press('Enter');
  await expect(heading(page, 'Cité Ébrane')).toBeFocused();
  await button(page, 'Add to favourites').click();
  await expect(button(page, 'Favourites')).toBeVisible();
  await untilSaved(page, '"favouriteStations":[{');

  // The next sync is due, and stalls: the stored stations do not wait for it.
  await sandbox.setSituations({ services: { sales: 'slow' }, slowSeconds: 30 });
  await setClockToMorning(page);
  await page.reload();
  await openTab(page, 'Stations');
  await expect(heading(page, 'Recent searches')).toBeVisible();
  await expect(button(page, 'Cité Ébrane')).toHaveCount(2);
  await page.getByRole('searchbox').fill('lunevra');
  await expect(button(page, 'Lunèvra')).toBeVisible({ timeout: 3000 });
});

test.describe('with the position', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 45.001, longitude: -33.2 } });

  test('the three nearest stations follow the traveller', async ({ page, context }) => {
    await page.goto('/');
    await openTab(page, 'Stations');
    const nearby = page.getByRole('button').filter({ hasText: /km$/ });
    await expect(nearby).toHaveText(['Oscavelle-Central0.1km', 'Oscavelle-Nord2.4km', 'Oscavelle-Sud2.6km']);
    await context.setGeolocation({ latitude: 45, longitude: -34.2 });
    await expect(nearby.first()).toContainText('Quelmar');
  });
});

test('a refresh shows a new delay, platform and cancellation; offline it leaves the trains', async ({
  page,
  context,
  sandbox,
}) => {
  await openBoard(page, 'stationName=Oskavell-Centraal');
  await expect(train(page, 'IC 2107')).toHaveAccessibleName(/^IC 2107: Quelmar 07:57( \+0)? Track \d+$/);
  await expect(page.getByText('SERV')).toBeHidden();

  const news = { IC2107: { delay: 12, platform: '21' }, IC2209: { cancelled: true } };
  await sandbox.setSituations({ ...quiet, trains: news });
  await button(page, 'Refresh').click();
  await expect(train(page, 'IC 2107')).toContainText('07:57+12Track 21');
  await expect(train(page, 'IC 2209')).toHaveAccessibleName(/07:58 CANCELED/);

  const watched = trains(page).nth(15);
  await watched.scrollIntoViewIfNeeded();
  await sandbox.setSituations(quiet);
  await button(page, 'Refresh').click();
  await expect(train(page, 'IC 2209')).not.toContainText('CANCELED');
  await expect(watched).toBeInViewport();

  await context.setOffline(true);
  await page.clock.fastForward('02:00:00');
  await button(page, 'Refresh').click();
  await expect(page.getByText(failure).first()).toBeVisible();
  await expect(watched).toBeInViewport();
  await expect(button(page, 'Time: 2031/04/09 07:55')).toBeVisible();
});

test('a late train stays until it has gone, on a board that is opened by then, too', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ ...quiet, trains: { IC2107: { delay: 30 } } });
  await openBoard(page, 'stationName=Oskavell-Centraal');
  await expect(train(page, 'IC 2107')).toContainText('07:57+30');

  await page.clock.fastForward('15:00');
  await button(page, 'Refresh').click();
  await expect(button(page, 'Time: 2031/04/09 08:10')).toBeVisible();
  await expect(trains(page).first()).toContainText('07:57+30');
  await openTab(page, 'Arrivals');
  await expect(trains(page).first()).toContainText('07:55+30');

  await page.clock.fastForward('20:00');
  await button(page, 'Refresh').click();
  await expect(button(page, 'Time: 2031/04/09 08:30')).toBeVisible();
  await expect(train(page, 'IC 2107')).toBeHidden();
});

test('a board is paged past midnight, draws only near rows, and a refresh leads back to now', async ({
  page,
}) => {
  await openBoard(page, 'stationName=Oskavell-Centraal&journeyDate=09-04-2031&journeyTime=18:00:00');
  await scrollToEnd(page);
  await expect(trains(page).last()).toHaveAccessibleName(/ 2\d:\d\d/);
  await button(page, 'Later trains').click();
  await expect(async () => {
    await page.getByTestId('stations.board').evaluate((list) => list.scrollBy(0, 500));
    await expect(heading(page, 'Tomorrow')).toBeAttached({ timeout: 100 });
  }).toPass({ intervals: [0] });
  await scrollToEnd(page);
  await expect(trains(page).last()).toHaveAccessibleName(/ 0[5-9]:\d\d/);
  expect(await trains(page).count()).toBeLessThan(150);

  await button(page, 'Refresh').click();
  await expect(train(page, 'S1 3111')).toBeInViewport();
});

test('a train opens from either board, and the trip of the Journeys tab stays as it was', async ({
  page,
}) => {
  await planTrip(page, 'Naskerra', 'Zevrany');
  await tripRows(page).first().dispatchEvent('click');
  const stops = places(page);
  await expect(stops.last()).toContainText('Zevrany');
  const planned = await stops.allTextContents();

  await findStation(page, 'Quelmar');
  await trains(page).filter({ hasText: 'IC' }).first().click();
  await expect(stops.first()).toContainText('Quelmar');
  await expect(page.getByRole('button', { name: /buy/i })).toBeHidden();
  await button(page, 'Back').click();

  // These end here, and so have no departure times.
  await openTab(page, 'Arrivals');
  await expect(heading(page, 'Trains from:')).toBeInViewport({ ratio: 1 });
  const arrival = trains(page).filter({ hasText: 'IC' }).nth(1);
  const time = (await arrival.textContent())?.slice(0, 5);
  await arrival.click();
  await expect(stops.last()).toContainText(`${time}Quelmar`);

  await openTab(page, 'Home');
  await expect(stops).toHaveText(planned);
});

test('a train pressed twice is looked up once, and not opened for a traveller who has left', async ({
  page,
}) => {
  const lookups: Route[] = [];
  await page.route('**/journey?*', (route) => void lookups.push(route));
  await openBoard(page, 'stationName=Quelmar');
  await trains(page).first().dblclick();
  await expect(trains(page).first()).toHaveAttribute('aria-busy', 'true');
  await openTab(page, 'Home');

  expect(lookups).toHaveLength(1);
  await Promise.all([page.waitForResponse('**/journey?*'), lookups[0]?.continue()]);
  await openTab(page, 'Stations');
  await expect(trains(page).first()).toHaveAttribute('aria-busy', 'false');
  await expect(heading(page, 'Quelmar')).toBeVisible();
});

test('a picked time starts its own board anew, and leaves the other', async ({ page }) => {
  await openBoard(page, 'stationName=Quelmar&dacActive=ARRIVALS');
  const firstArrival = await trains(page).first().textContent();
  await openTab(page, 'Departures');
  await button(page, /^Time: /).click();
  await page.getByLabel('Time', { exact: true }).fill('17:00');
  await button(page, 'Confirm').click();
  await expect(button(page, 'Time: 2031/04/09 17:00')).toBeFocused();
  await expect(trains(page).first()).toContainText(/^17:/);

  const askedAgain = page.waitForRequest(/dacs.*17%3A00%3A00/);
  await page.keyboard.press('Enter');
  await button(page, 'Confirm').click();
  await askedAgain;

  await openTab(page, 'Arrivals');
  await expect(trains(page).first()).toHaveText(firstArrival ?? '');
});

test("a link as the first address shows nothing of the last visit's board", async ({ page, sandbox }) => {
  await openBoard(page, 'stationName=Oskavell-Centraal&dacActive=ARRIVALS');
  await expect(trains(page).first()).toBeVisible();
  await untilSaved(page, 'Obrinde');

  await sandbox.setSituations({ services: { stations: 'failing' } });
  await page.goto('/stboard?stationName=obrinde&dacActive=ARRIVALS');
  await expect(page.getByText(failure)).toBeVisible();
  await expect(trains(page)).toHaveCount(0);

  await sandbox.setSituations(quiet);
  await button(page, 'Reload').click();
  await expect(trains(page).first()).toBeVisible();
  await expect(trains(page).filter({ hasNotText: /L 46\d\d/ })).toHaveCount(0);
});

test('a link to an unknown station says so, once the stations are known', async ({ page, sandbox }) => {
  const boardsAsked: string[] = [];
  page.on('request', (request) => request.url().includes('/dacs') && boardsAsked.push(request.url()));
  await sandbox.setSituations({ services: { sales: 'failing' } });
  await openBoard(page, 'stationName=Old%20Town');
  await expect(page.getByRole('alert', { name: failure })).toBeVisible();

  await sandbox.setSituations(quiet);
  await button(page, 'Reload').click();
  await expect(page.getByRole('main').getByRole('alert')).toHaveText('No stations to show');
  await expect(button(page, 'Add to favourites')).toBeHidden();
  expect(boardsAsked).toEqual([]);
});

test('with large letters the platform stays beside the time, whatever the news', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ ...quiet, trains: { IC2107: { delay: 12 }, IC2209: { cancelled: true } } });
  await doubleTextSize(page);
  await openBoard(page, 'stationName=Oskavell-Centraal');
  for (const name of ['IC 2107', 'IC 2209']) {
    const time = await train(page, name)
      .getByText(/^07:5\d$/)
      .boundingBox();
    const platform = await train(page, name).getByText('Track').boundingBox();
    expect(platform?.y).toBeLessThan((time?.y ?? 0) + (time?.height ?? 0) / 2);
  }
});
