/*
 * Drives the app through a browser to see which favourites are left after a night, depending on
 * how the services answer. Trips are starred first, then the sandbox is told how to behave, and
 * only then does the page start again on the next morning, because that start has to meet the new
 * behaviour. The journeys compare what the screen lists with the subscriptions the sandbox holds.
 * Within a journey, clock, stored state and subscriptions carry over from one start to the next.
 */
import type { Page } from '@playwright/test';
import { favourites, openFavourites, starTrip, submitPreferences } from './favourites';
import { expect, test } from './fixtures';
import { use } from './keys';
import { answer, button, heading } from './parts';
import { planTrip } from './planner';
import type { Sandbox } from './sandbox';
import { readDeciphered } from './storedState';

const quiet = { traffic: 'onTime' } as const;
/**
 * Months count from zero, so this is Thursday 10 April 2031, the day that `refusedOn` names below.
 * For trips repeated on Wednesdays and Thursdays it is a travel day, and the next one is Wednesday
 * 16 April.
 */
const nextMorning = new Date(2031, 3, 10, 7, 55);

/** Stars the trains from 08:04 on, one every half hour, until they would outlast a reload. */
async function starTrips(page: Page, sandbox: Sandbox, count: number) {
  await planTrip(page, 'Quelmar', 'Zevrany');
  for (let starred = 1; starred <= count; starred++) {
    // A starred trip no longer offers this star, so each round takes the following trip: 08:04,
    // 08:34, 09:04, 09:34.
    await starTrip(page, { days: ['Wednesday', 'Thursday'], repeats: true });
    await expect.poll(sandbox.readSubscriptions).toHaveLength(starred);
  }
  const subscriptions = await sandbox.readSubscriptions();
  // The id that the service gave the last trip must have reached the app's storage before the page
  // is loaded anew.
  await expect.poll(() => readDeciphered(page, 'storage')).toContain(subscriptions.at(-1)?.subscriptionId);
  return subscriptions.map(({ subscriptionId, trip }) => ({
    subscriptionId,
    train: `IC${trip.trains[0]?.trainNumber}`,
  }));
}

/** The clock goes on over further starts: set back, it would make what was just heard younger than the next question. */
async function startNextMorning(page: Page) {
  if ((await page.evaluate(() => Date.now())) < nextMorning.getTime())
    await page.clock.setSystemTime(nextMorning);
  await page.goto('/');
  await openFavourites(page);
}

test.beforeEach(async ({ page, sandbox }) => {
  await sandbox.setSituations(quiet);
  await page.context().grantPermissions(['notifications']);
});

test('with the services unreachable every favourite is still listed, and none is deleted', async ({
  page,
  sandbox,
}) => {
  await starTrips(page, sandbox, 2);
  await sandbox.setSituations({ ...quiet, services: { planner: 'unreachable', alerts: 'unreachable' } });
  await startNextMorning(page);
  // With planner and alerts both out of reach, these rows can only come from what the app has
  // stored.
  await expect(favourites(page)).toHaveText([/^08:04/, /^08:34/]);

  // Now a delete would get through.
  await sandbox.setSituations({ ...quiet, services: { planner: 'unreachable' } });
  await startNextMorning(page);
  await expect(favourites(page)).toHaveText([/^08:04/, /^08:34/]);
  expect(await sandbox.readSubscriptions()).toHaveLength(2);
});

test('a trip that fails or comes back empty keeps its day, a refused one has none, and the other is fresh', async ({
  page,
  sandbox,
}) => {
  const starred = await starTrips(page, sandbox, 4);
  const news = [
    { reconstruction: 'failing' },
    { reconstruction: 'empty' },
    { reconstruction: 'refused' },
    { delay: 6 },
  ] as const;
  // News goes by position: 08:04 fails, 08:34 comes back empty, 09:04 is refused and 09:34 is six
  // minutes late.
  await sandbox.setSituations({
    ...quiet,
    trains: Object.fromEntries(starred.map(({ train }, position) => [train, news[position] ?? {}])),
  });
  await startNextMorning(page);

  // Yesterday's trips say nothing of today's platforms.
  await expect(favourites(page)).toHaveText([
    /^08:04(?!.*Platform)/,
    /^08:34(?!.*Platform)/,
    /^09:34.*\+6.*Platform/,
    /^09:04(?!.*Platform)/,
  ]);
  // The refused 09:04 has left Today for the group below it, which is why it is listed after
  // 09:34.
  await expect(page.getByRole('heading', { name: /Today|Without a date/ })).toHaveText([
    'Today',
    'Without a date',
  ]);
  expect(await sandbox.readSubscriptions()).toHaveLength(4);

  await use(favourites(page).last().getByRole('button', { name: 'Options' }));
  await use(button(page, 'Remove from favourites'));
  await use(button(page, 'Remove'));
  await expect(heading(page, 'Without a date')).toHaveCount(0);
  const left = (await sandbox.readSubscriptions()).map(({ subscriptionId }) => subscriptionId);
  // The last row was the 09:04, at position 2, so the subscriptions at 0, 1 and 3 remain.
  expect(left).toEqual([0, 1, 3].map((position) => starred[position]?.subscriptionId));
});

test('a train that is refused today leaves its favourite under the next day, also without the planner, until it runs again', async ({
  page,
  sandbox,
}) => {
  const [starred] = await starTrips(page, sandbox, 1);
  await sandbox.setSituations({
    ...quiet,
    trains: { [String(starred?.train)]: { refusedOn: ['2031-04-10'] } },
  });
  await startNextMorning(page);
  await expect(heading(page, 'Wednesday')).toBeVisible();

  await sandbox.setSituations({ ...quiet, services: { planner: 'unreachable' } });
  await startNextMorning(page);
  // The planner cannot be asked now, so the app must have kept the day it found at the earlier
  // start.
  await expect(heading(page, 'Wednesday')).toBeVisible();
  await expect(favourites(page)).toHaveText(/^08:04/);
  expect(await sandbox.readSubscriptions()).toHaveLength(1);

  await sandbox.setSituations(quiet);
  await startNextMorning(page);
  // The train runs again, yet the start still shows Wednesday; Refresh then brings the favourite
  // back under Today.
  await expect(heading(page, 'Wednesday')).toBeVisible();
  await button(page, 'Refresh').click();
  await expect(heading(page, 'Today')).toBeVisible();
  await expect(favourites(page)).toHaveText(/^08:04.*Platform/);
});

test('one empty list of the service takes no favourite away, also after a restart', async ({
  page,
  sandbox,
}) => {
  await starTrips(page, sandbox, 1);
  await sandbox.setSituations({ ...quiet, favouriteList: 'empty' });
  await startNextMorning(page);
  await expect(favourites(page)).toHaveText(/^08:04.*Platform/);
  await startNextMorning(page);
  await expect(favourites(page)).toHaveText(/^08:04.*Platform/);

  // Refresh accepts the empty list that the two starts did not. The service still holds the
  // subscription, so its next full list brings the favourite back.
  await button(page, 'Refresh').click();
  await expect(page.getByText('You have no favourites yet')).toBeVisible();
  await sandbox.setSituations(quiet);
  await button(page, 'Refresh').click();
  await expect(favourites(page)).toHaveText(/^08:04/);
});

test('a favourite whose trip is not known stands under its two ends, and can be removed there', async ({
  page,
  sandbox,
}) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  // The service has it, but the app never hears of that.
  await page.route('**/alerts/subscriptions', async (route) => {
    await route.fetch();
    await route.abort();
  });
  // `starTrip` would also wait for the app to save the favourite; here only the service is asked
  // whether it has one.
  await button(page, 'Add to favourites').first().click();
  await submitPreferences(page, { days: ['Thursday'], repeats: true });
  await expect.poll(sandbox.readSubscriptions).toHaveLength(1);

  await sandbox.setSituations({ ...quiet, services: { planner: 'unreachable' } });
  await startNextMorning(page);
  await expect(page.getByTestId('travelAlerts.group')).toHaveText(/From: Quelmar.*To: Zevrany.*Every Thu/);
  await button(page, 'Remove from favourites').click();
  await answer(page, 'Remove');
  await expect(page.getByText('You have no favourites yet')).toBeVisible();
  expect(await sandbox.readSubscriptions()).toEqual([]);
});
