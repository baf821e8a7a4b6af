import type { Page } from '@playwright/test';
import type { TrainNews } from '../sandbox/situations';
import { favourites, openFavourites, starTrip } from './favourites';
import { expect, test } from './fixtures';
import { button, heading, openTab, toast } from './parts';
import { morning, places, planTrip, recordSearches, setClockToMorning, tripRows } from './planner';

const quiet = { traffic: 'onTime' } as const;
const lateOnWednesday = { ...quiet, trains: { IC2112: { on: '2031-04-09', delay: 12, platform: '5' } } };
const nextMorning = new Date(2031, 3, 10, 7, 30);

const departure = (page: Page) => places(page, /Departure from Quelmar/);
const departureOnWednesday = (page: Page) => heading(page, 'Departure on 09/04/2031');

/** No timer runs meanwhile: the phone is asleep. */
async function leaveUntil(page: Page, time: Date) {
  const turn = (visibility: 'hidden' | 'visible') =>
    page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibility);
  await turn('hidden');
  await page.clock.setSystemTime(time);
  await turn('visible');
}

test.beforeEach(({ sandbox }) => sandbox.setSituations(lateOnWednesday));

test("a favourite's page that is left open over night goes on to today's run, as soon as that can be had", async ({
  page,
  context,
}) => {
  await context.grantPermissions(['notifications']);
  await planTrip(page, 'Quelmar', 'Zevrany');
  await starTrip(page, { days: ['Wednesday', 'Thursday', 'Friday'], repeats: true });
  await openFavourites(page);
  await favourites(page).locator(tripRows(page)).click();
  await expect(departure(page)).toHaveText(/08:04\+12QuelmarPlatform 5/);

  const asked: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/journey/recon')) asked.push(request.method());
  });
  await leaveUntil(page, nextMorning);
  await expect(departure(page)).toHaveText(/08:04QuelmarPlatform (?!5)/);
  expect(asked).toEqual(['GET']);
  await expect(departureOnWednesday(page)).toBeHidden();
  await expect(button(page, 'Buy a ticket')).toBeEnabled();

  await context.setOffline(true);
  await leaveUntil(page, new Date(2031, 3, 11, 7, 30));
  await expect(heading(page, 'Departure on 10/04/2031')).toBeVisible();
  await context.setOffline(false);
  await button(page, 'Refresh').click();
  await expect(heading(page, 'Departure on 10/04/2031')).toBeHidden();
  await expect(departure(page)).toHaveText(/08:04Quelmar/);
});

test('favourites in sight hear of news by themselves, say when they could not, and at once when asked', async ({
  page,
  context,
  sandbox,
}) => {
  const tellOfThursday = (news: TrainNews) =>
    sandbox.setSituations({ ...quiet, trains: { IC2112: { on: '2031-04-10', ...news } } });
  const oldTimes = page.getByRole('alert').filter({ hasText: 'Last updated: 06:3' });
  await context.grantPermissions(['notifications']);
  await planTrip(page, 'Quelmar', 'Zevrany');
  await starTrip(page, { days: ['Thursday'], repeats: true });
  await openFavourites(page);
  await leaveUntil(page, new Date(2031, 3, 10, 6, 30));
  await expect(favourites(page)).toHaveText(/^08:04.*Platform (?!7)/);

  await tellOfThursday({ cancelled: true });
  await button(page, 'Refresh').click();
  await expect(favourites(page)).toContainText('Train cancelled');
  await tellOfThursday({ delay: 40, platform: '7' });
  await page.clock.fastForward('05:00');
  await expect(favourites(page)).toHaveText(/^08:04.*\+40.*Platform 7/);

  await context.setOffline(true);
  await page.clock.fastForward('05:00');
  await expect(oldTimes).toBeVisible();
  await expect(favourites(page)).toHaveText(/^08:04.*\+40.*Platform 7/);
  await context.setOffline(false);
  await expect(oldTimes).toBeHidden();
});

test('a late train stays among the favourites over midnight, and in the morning the next one stands there', async ({
  page,
  context,
  sandbox,
}) => {
  await context.grantPermissions(['notifications']);
  await planTrip(page, 'Quelmar', 'Zevrany', { time: '22:30' });
  await starTrip(page, { days: ['Wednesday', 'Thursday'], repeats: true });
  await openFavourites(page);
  const [subscription] = await sandbox.readSubscriptions();
  const train = `IC${subscription?.trip.trains[0]?.trainNumber}`;
  await sandbox.setSituations({ ...quiet, trains: { [train]: { on: '2031-04-09', delay: 80 } } });

  await leaveUntil(page, new Date(2031, 3, 10, 0, 2));
  await expect(heading(page, '9 April 2031')).toBeVisible();
  await expect(favourites(page)).toHaveText(/^22:34.*\+80/);
  await leaveUntil(page, new Date(2031, 3, 10, 7));
  await expect(heading(page, 'Today')).toBeVisible();
  await expect(favourites(page)).toHaveText(/^22:34(?!.*\+80)/);
});

test("yesterday's trip is grey and has its date when the traveller comes back, and so has its train", async ({
  page,
}) => {
  const colour = () =>
    departure(page)
      .getByText('08:04')
      .evaluate((time) => getComputedStyle(time).color);
  await planTrip(page, 'Quelmar', 'Zevrany');
  await tripRows(page).first().click();
  await expect(departure(page)).toHaveText(/08:04\+12QuelmarPlatform 5/);
  const ahead = await colour();

  await leaveUntil(page, new Date(2031, 3, 9, 12));
  await expect.poll(colour).not.toBe(ahead);
  await expect(departureOnWednesday(page)).toBeHidden();
  await button(page, /^IC 2112 to/).click();
  await expect(places(page, /stop at/).first()).toContainText('+12');

  await leaveUntil(page, nextMorning);
  await expect(departureOnWednesday(page)).toBeVisible();
  await button(page, 'Back').click();
  await expect(departureOnWednesday(page)).toBeVisible();
  await button(page, 'Refresh').click();
  await expect(departure(page)).toHaveText(/08:04\+12QuelmarPlatform 5/);
});

test('a trip and its train are as they are now wherever one looks, and say so while nobody can tell', async ({
  page,
  context,
  sandbox,
}) => {
  const after = (minutes: number) => new Date(morning.getTime() + minutes * 60_000);
  const beLate = (delay: number) => sandbox.setSituations({ ...quiet, trains: { IC2112: { delay } } });
  const stay = (seconds: number) => page.clock.fastForward(seconds * 1000);
  const old = page.getByRole('alert').filter({ hasText: 'The times could not be refreshed. Last updated:' });
  const firstStop = places(page, /stop at/).first();

  await page.setViewportSize({ width: 400, height: 560 });
  await planTrip(page, 'Quelmar', 'Zevrany');
  await beLate(2);
  await leaveUntil(page, after(2));
  await tripRows(page).first().click();
  await expect(departure(page)).toContainText('+2');
  for (const minutes of [20, 90]) {
    await beLate(minutes);
    await leaveUntil(page, after(minutes));
    await expect(departure(page)).toContainText(`+${minutes}`);
  }

  await button(page, 'Journey info').click();
  await places(page).last().scrollIntoViewIfNeeded();
  const place = await firstStop.boundingBox();
  await beLate(91);
  await stay(60);
  await expect(departure(page)).toContainText('+91');
  await expect(firstStop).toContainText('+91');
  expect(await firstStop.boundingBox()).toEqual(place);

  await context.setOffline(true);
  await stay(60);
  await expect(old).toHaveCount(1);
  await expect(toast(page)).toBeEmpty();
  await openTab(page, 'Stations');
  await beLate(92);
  await context.setOffline(false);
  await openTab(page, 'Home');
  await expect(departure(page)).toContainText('+92');
  await expect(old).toHaveCount(0);

  await button(page, /^IC 2112 to/).click();
  await expect(firstStop).toContainText('+92');
  await sandbox.setSituations({ ...quiet, services: { planner: 'slow' }, slowSeconds: 30 });
  await stay(60);
  await stay(10);
  await expect(old).toHaveCount(1);
  await beLate(93);
  await stay(50);
  await expect(firstStop).toContainText('+93');
  await expect(old).toHaveCount(0);

  await button(page, 'Back').click();
  await expect(departure(page)).toContainText('+93');
  await button(page, 'Back').click();
  await expect(tripRows(page).first()).toContainText('+93');
});

test('a board that is left open over night is emptied once it is in sight, and asked for anew', async ({
  page,
  context,
}) => {
  const trains = page.getByRole('button', { name: /^\w+ \d+: / });
  await setClockToMorning(page);
  await page.goto('/stboard?stationName=Quelmar');
  await openTab(page, 'Arrivals');
  await expect(trains.first()).toBeVisible();
  await openTab(page, 'Departures');
  await expect(trains.first()).toContainText('+12');

  await leaveUntil(page, new Date(morning.getTime() + 2 * 60 * 60_000));
  await expect(button(page, 'Time: 2031/04/09 07:55')).toBeVisible();

  await context.setOffline(true);
  await leaveUntil(page, nextMorning);
  await expect(page.getByText('We could not load this information')).toBeVisible();
  await expect(trains).toHaveCount(0);
  await context.setOffline(false);
  await expect(button(page, 'Time: 2031/04/10 07:30')).toBeVisible();
  await expect(trains.first()).toContainText(/^07:/);
  await openTab(page, 'Arrivals');
  await expect(button(page, 'Time: 2031/04/10 07:30')).toBeVisible();
  await expect(trains.first()).toContainText(/^07:/);
});

test('a board that is left open goes on time and again: until then its trains stay in their place', async ({
  page,
  context,
  sandbox,
}) => {
  const boards: string[] = [];
  page.on('request', (request) => request.url().includes('/dacs') && boards.push(request.url()));
  const train = (name: string) => page.getByRole('button', { name: `${name}: ` });
  const oldTimes = page.getByText('The times could not be refreshed. Last updated: 07:57.');
  await setClockToMorning(page);
  await page.goto('/stboard?stationName=Oskavell-Centraal');
  // Not late yet, whether the sandbox knows of that or, before that day, nothing at all.
  await expect(train('IC 2107')).toContainText(/07:57(\+0)?Track/);

  await sandbox.setSituations({ ...quiet, trains: { IC2107: { delay: 30 } } });
  await leaveUntil(page, new Date(2031, 3, 9, 7, 57, 30));
  await expect(train('IC 2107')).toContainText('07:57+30');
  expect(boards).toHaveLength(3);

  await context.setOffline(true);
  await leaveUntil(page, new Date(2031, 3, 9, 7, 59));
  await expect(oldTimes).toBeVisible();
  await expect(train('IC 2108')).toBeInViewport();
  await context.setOffline(false);
  await expect(oldTimes).toBeHidden();
  await expect(train('IC 2108')).toBeInViewport();

  // The late one is still waited for, above those to come.
  await leaveUntil(page, new Date(2031, 3, 9, 8, 20));
  await expect(button(page, 'Time: 2031/04/09 08:20')).toBeVisible();
  await expect(train('IC 2107')).toBeInViewport();

  for (const [renewal, read, later, next] of [
    ['08:27', 'IC 2111', '09:25', 'IC 2114'],
    ['09:27', 'IC 2115', '10:25', 'IC 2118'],
  ] as const) {
    await train(read).evaluate((row) => row.scrollIntoView());
    const place = await train(read).boundingBox();
    await sandbox.setSituations({ ...quiet, trains: { [read.replace(' ', '')]: { delay: 3 } } });
    await leaveUntil(page, new Date(`2031-04-09T${renewal}`));
    await expect(train(read)).toContainText('+3');
    expect(await train(read).boundingBox()).toEqual(place);

    await leaveUntil(page, new Date(`2031-04-09T${later}`));
    await expect(button(page, `Time: 2031/04/09 ${later}`)).toBeVisible();
    await expect(train(next)).toBeInViewport();
    await expect(train(read)).toBeHidden();
  }
});

test('a train that comes above those in sight leaves them in their place, also where the browser would not', async ({
  page,
}) => {
  const train = (name: string) => page.getByRole('button', { name: `${name}: ` });
  // As in Safari.
  await page.addInitScript(() => {
    CSS.supports = () => false;
    const style = new CSSStyleSheet();
    style.replaceSync('* { overflow-anchor: none }');
    document.adoptedStyleSheets = [style];
  });
  await page.route(/dacs/, async (route) => {
    const response = await route.fetch();
    const { entries, ...stamps } = await response.json();
    const others = entries.filter(({ TrainNumber }: { TrainNumber: string }) => TrainNumber !== '2109');
    await route.fulfill({ response, json: { ...stamps, entries: others } });
  });
  await setClockToMorning(page);
  await page.goto('/stboard?stationName=Oskavell-Centraal');
  await train('IC 2111').evaluate((row) => row.scrollIntoView());
  // By then the list has drawn all the rows that it will: it stays as high.
  await page.waitForTimeout(1500);
  const place = await train('IC 2111').boundingBox();

  await page.unrouteAll();
  await leaveUntil(page, new Date(2031, 3, 9, 7, 57));
  await expect(train('IC 2109')).toBeAttached();
  expect(await train('IC 2111').boundingBox()).toEqual(place);
});

test('a list of trips gets new times in its rows, also those of later pages, and says when it could not', async ({
  page,
  context,
  sandbox,
}) => {
  await sandbox.setSituations(quiet);
  await planTrip(page, 'Quelmar', 'Zevrany');
  for (const count of [9, 12]) {
    await button(page, 'Later trains').click();
    await expect(tripRows(page)).toHaveCount(count);
  }
  const read = tripRows(page).filter({ hasText: '11:34' });
  await read.focus();
  const placeBefore = await read.boundingBox();
  const searches = recordSearches(page);

  const late = { delay: 12, tripMessages: ['disruption' as const] };
  await sandbox.setSituations({
    ...quiet,
    trains: { IC2112: late, IC2114: late, IC2126: late, IC2134: late },
  });
  await leaveUntil(page, new Date(2031, 3, 9, 8, 10));
  await expect(tripRows(page).filter({ hasText: '+12' })).toHaveText([
    /^08:04/,
    /^08:34/,
    /^11:34/,
    /^13:34/,
  ]);
  await expect(read).toBeFocused();
  expect(await read.boundingBox()).toMatchObject({ y: placeBefore?.y });
  expect(searches).toMatchObject([{ time: '08:04:00' }, { time: '08:04:00', numF: '6' }]);

  const oldTimes = page.getByText('The times could not be refreshed. Last updated: 08:10.');
  await context.setOffline(true);
  await leaveUntil(page, new Date(2031, 3, 9, 8, 20));
  await expect(oldTimes).toBeVisible();
  await context.setOffline(false);
  await expect(oldTimes).toBeHidden();
});

test('a list of trips that is left open over night is grey, below its date', async ({ page }) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  await leaveUntil(page, nextMorning);
  await expect(departureOnWednesday(page)).toBeInViewport();
  await expect(tripRows(page).getByText('10:34')).toHaveCSS('color', 'rgb(160, 160, 160)');
});

test('a list for "now" keeps its place, and begins anew once all have arrived and the planner answers', async ({
  page,
  context,
  sandbox,
}) => {
  await page.setViewportSize({ width: 400, height: 560 });
  await setClockToMorning(page);
  await page.goto('/query?departure=Quelmar&destination=Zevrany');
  await expect(tripRows(page)).toHaveCount(6);
  await tripRows(page).last().scrollIntoViewIfNeeded();
  await sandbox.setSituations({ ...quiet, trains: { IC2122: { delay: 5 } } });
  await button(page, 'Refresh').click();
  await expect(tripRows(page).last()).toContainText('+5');
  await expect(tripRows(page).last()).toBeInViewport();

  await context.setOffline(true);
  await leaveUntil(page, new Date(2031, 3, 9, 17));
  await expect(page.getByText('The times could not be refreshed. Last updated: 07:55.')).toBeVisible();
  await expect(tripRows(page).first()).toContainText('08:04');
  await context.setOffline(false);
  await expect(tripRows(page).first()).toContainText('17:04');
  await expect(tripRows(page).first()).toBeInViewport();
  await expect(button(page, 'Departure today, 17:00')).toBeVisible();
});
