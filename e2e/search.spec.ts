import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button, heading, openTab, turn } from './parts';
import { openSearch, planTrip, recordSearches, setClockToMorning, swipe, tripRows } from './planner';

const quiet = { traffic: 'onTime' } as const;

let searches: Record<string, string>[];

test.beforeEach(async ({ page, sandbox }) => {
  await sandbox.setSituations(quiet);
  searches = recordSearches(page);
});

const departures = (page: Page) => page.getByTestId('routeplanner.trips.item.departureTime');
const refresh = (page: Page) => button(page, 'Refresh').click();

test('a search shows its trips, reads each as one sentence, and grows at both ends', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ ...quiet, trains: { IC2112: { delay: 4, platform: '21' } } });
  await planTrip(page, 'Quelmar', 'Oscavelle-Central');
  await expect(tripRows(page).first()).toHaveAccessibleName(
    'Departure 4 minutes late, at 08:08. Arrival 4 minutes late, at 08:59. 51 minutes travel time. 0 changes. Direct Train. Departure from Platform 21',
  );
  await expect(tripRows(page).first()).toContainText('51 min');
  await expect(tripRows(page)).toHaveCount(6);
  await expect(button(page, 'Earlier trains')).not.toBeInViewport({ ratio: 0.1 });

  await button(page, 'Earlier trains').click();
  await expect(tripRows(page)).toHaveCount(9);
  await button(page, 'Later trains').click();
  await expect(tripRows(page)).toHaveCount(12);
  const times = await departures(page).allTextContents();
  expect(times).toEqual([...new Set(times)].sort());

  expect(searches.map(({ numF }) => numF)).toEqual(['6', '3', '3']);
  expect((await sandbox.readLog('analytics')).match(/Trip_Query/g)).toHaveLength(1);
});

test('the list does not move once it shows, which would break off a press', async ({ page }) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  const watch = await page.evaluateHandle(() => ({
    firstPlace: new Promise<number>((resolve) => {
      const firstRow = () => document.querySelector('[data-testid="routeplanner.trips.list.item"]');
      const old = firstRow();
      new MutationObserver(() => {
        const row = firstRow();
        if (row && row !== old) resolve(row.getBoundingClientRect().y);
      }).observe(document, { subtree: true, childList: true });
    }),
  }));
  await button(page, 'Swap departure and destination').click();
  const firstPlace = await watch.evaluate((seen) => seen.firstPlace);
  await expect(button(page, 'Earlier trains')).not.toBeInViewport({ ratio: 0.1 });
  expect((await tripRows(page).first().boundingBox())?.y).toBeCloseTo(firstPlace, -1);
});

test('trips of the next day stand under its title', async ({ page }) => {
  await planTrip(page, 'Quelmar', 'Oscavelle-Central', { time: '22:00' });
  await expect(page.getByRole('heading', { name: 'Next departure: tomorrow' })).toBeVisible();
});

test('swapping the ends while a search runs shows the way back', async ({ page, sandbox }) => {
  await planTrip(page, 'Quelmar', 'Oscavelle-Central');
  await sandbox.setSituations({ ...quiet, services: { planner: 'slow' }, slowSeconds: 1.5 });
  await refresh(page);
  await expect(tripRows(page).first()).toBeVisible();
  await expect.poll(() => searches).toHaveLength(2);
  await button(page, 'Swap departure and destination').click();
  await expect(tripRows(page)).toHaveCount(0);
  await expect(button(page, 'From: Oscavelle-Central')).toBeVisible();
  await expect(departures(page).first()).toHaveText('08:27');
  expect(searches.map(({ originExtId }) => originExtId)).toEqual(['7730001', '7730001', '7710001']);
});

test('a look at the tickets leaves the search as it was, and Home pressed in front of it ends it', async ({
  page,
}) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  await openTab(page, 'Purchases');
  await openTab(page, 'Home');
  await expect(button(page, 'From: Quelmar')).toBeVisible();
  await expect(tripRows(page).first()).toBeVisible();

  await openTab(page, 'Home');
  await expect(heading(page, 'Shortcuts to your places')).toBeVisible();
  await expect(button(page, 'From: Quelmar')).toBeHidden();
});

test('another end, typed with or without accents, is searched for once', async ({ page }) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  for (const [end, typed, name] of [
    ['To', 'grulmes', 'Grulmès'],
    ['From', 'Lunèvra', 'Lunèvra'],
  ] as const) {
    await button(page, new RegExp(`^${end}:`)).click();
    await page.getByPlaceholder('Search').fill(typed);
    await button(page, `${name} station option`).click();
    await expect(button(page, `${end}: ${name}`)).toBeVisible();
    await expect(tripRows(page)).toHaveCount(6);
  }
  expect(searches.slice(1)).toMatchObject([
    { originExtId: '7730001', destExtId: '7710012' },
    { originExtId: '7750001', destExtId: '7710012' },
  ]);
});

test('the time panel searches once for a choice, and forgets what was not confirmed', async ({ page }) => {
  await planTrip(page, 'Quelmar', 'Oscavelle-Central');
  const arrival = page.getByRole('radio', { name: 'Arrival' });
  await button(page, 'Departure today, 08:00').click();
  await arrival.click();
  await page.keyboard.press('Escape');
  await expect(arrival).toBeHidden();

  await button(page, 'Departure today, 08:00').click();
  await expect(arrival).not.toBeChecked();
  await button(page, 'Done').click();
  await expect(arrival).toBeHidden();

  await button(page, 'Departure today, 08:00').click();
  await arrival.click();
  await page.getByLabel('Time', { exact: true }).fill('12:00');
  await button(page, 'Done').click();
  await expect(button(page, 'Arrival today, 12:00')).toBeVisible();
  await expect(page.getByTestId('routeplanner.trips.item.arrivalTime').nth(5)).toHaveText('11:55');
  expect(searches.slice(1)).toMatchObject([{ searchForArrival: '1', time: '12:00:00' }]);
});

test('"Now" is for a departure, and still means now an hour later', async ({ page }) => {
  await planTrip(page, 'Quelmar', 'Oscavelle-Central');
  const choose = async (shortcut: string) => {
    await button(page, /^(Departure|Arrival) today/).click();
    await page.getByRole('radio', { name: 'Arrival' }).click();
    await button(page, shortcut).click();
  };
  await choose('in 1 hour');
  await expect(button(page, 'Arrival today, 08:55')).toBeVisible();
  await choose('Now');
  await expect(button(page, 'Departure today, 07:55')).toBeVisible();
  expect(searches.slice(1).map(({ searchForArrival }) => searchForArrival)).toEqual(['1', '0']);
  await page.clock.fastForward('01:00:00');
  await button(page, 'Later trains').click();
  await expect(tripRows(page)).toHaveCount(9);
  await expect(button(page, 'Departure today, 07:55')).toBeVisible();
  await refresh(page);
  await expect(button(page, 'Departure today, 08:55')).toBeVisible();
});

test.describe('three hours after a search for here and now', () => {
  test.use({ geolocation: { latitude: 45.001, longitude: -33.2 }, permissions: ['geolocation'] });

  async function chooseDestination(page: Page, name: string) {
    const search = page.getByRole('searchbox');
    // At the start the home screen may still be on its way in, and slip from under a press.
    await expect(async () => {
      if (!(await search.isVisible())) await button(page, /^To:/).click({ timeout: 3000 });
      await expect(search).toBeVisible({ timeout: 5000 });
    }).toPass();
    await search.fill(name);
    await button(page, `${name} station option`).click();
    await expect(tripRows(page)).toHaveCount(6);
  }

  test.beforeEach(async ({ page }) => {
    await setClockToMorning(page);
    // The browser ages its last fix by the real clock.
    await page.addInitScript(() => {
      const { geolocation } = navigator;
      const ask = geolocation.getCurrentPosition.bind(geolocation);
      geolocation.getCurrentPosition = (found, failed) => ask(found, failed, { maximumAge: 0 });
    });
    await page.goto('/');
    await chooseDestination(page, 'Zevrany');
    await page.clock.fastForward('03:00:00');
    // All its trips have arrived, so the list has begun anew.
    await expect(departures(page).first()).toHaveText(/^(10:5|11:)/);
  });

  test('the time panel offers the present, and "Done" searches for it', async ({ page }) => {
    await button(page, 'Later trains').click();
    await expect(tripRows(page)).toHaveCount(9);
    await button(page, /^Departure today/).click();
    await expect(page.getByLabel('Time', { exact: true })).toHaveValue('10:55');
    await button(page, 'Done').click();
    await expect(departures(page).first()).toHaveText(/^(10:5|11:)/);
  });

  test('Home tells the present, also after "Done" without a choice', async ({ page }) => {
    await page.goBack();
    // A second press before the first has done its work would leave the page.
    await expect(page.getByRole('searchbox')).toBeVisible();
    await page.goBack();
    await button(page, /^Departure today, 10:5/).click();
    await button(page, 'Done').click();
    await page.clock.fastForward('02:00:00');
    await expect(button(page, /^Departure today, 12:5/)).toBeVisible();
  });

  test('each search starts where the traveller is, and a page where its search did', async ({
    page,
    context,
  }) => {
    await context.setGeolocation({ latitude: 44.965, longitude: -34.19 });
    await button(page, 'Later trains').click();
    await expect(tripRows(page)).toHaveCount(9);
    await refresh(page);
    await expect(tripRows(page)).toHaveCount(6);
    await context.setGeolocation({ latitude: 44.974, longitude: -33.71 });
    await chooseDestination(page, 'Dorvayn');
    expect(searches.find(({ context }) => context)?.originCoordLat).toBe('45.001');
    // The app may have asked for the listed trips by itself, too.
    const starts = new Set(searches.map(({ originCoordLat }) => originCoordLat));
    expect([...starts]).toEqual(['45.001', '44.965', '44.974']);
  });

  test('a refresh that finds no position keeps the trips and their departure', async ({ page, context }) => {
    await context.setGeolocation(null);
    await refresh(page);
    await expect(page.getByRole('alert')).toHaveText(['We could not find your current location.']);
    await expect(tripRows(page)).toHaveCount(6);

    await context.setGeolocation({ latitude: 44.965, longitude: -34.19 });
    await refresh(page);
    await expect(page.getByRole('alert')).toHaveCount(0);
    await expect
      .poll(() => searches.map(({ originCoordLat }) => originCoordLat))
      .toEqual(['45.001', '45.001', '44.965']);
  });
});

test('a browser that is slow to find the position is waited for, and then asked for an older one', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['geolocation']);
  await setClockToMorning(page);
  // The seconds that a position takes, and the minutes since the last one, with the metres that this may be off: each
  // question heeds the times, as in a browser.
  await page.addInitScript(() => {
    const at = (latitude: number, accuracy: number) =>
      ({ coords: { latitude, longitude: -33.2, accuracy } }) as GeolocationPosition;
    const browser = { seconds: 0, minutes: Number.POSITIVE_INFINITY, metres: 0 };
    Object.assign(window, { browser });
    navigator.geolocation.getCurrentPosition = (found, failed, { maximumAge = 0, timeout = 1e9 } = {}) => {
      const { seconds, minutes, metres } = browser;
      if (minutes * 60_000 <= maximumAge) setTimeout(() => found(at(44.965, metres)));
      else if (seconds * 1000 <= timeout) setTimeout(() => found(at(45.001, 5000)), seconds * 1000);
      else setTimeout(() => failed?.({ code: 3 } as GeolocationPositionError), timeout);
    };
  });
  await page.goto('/');
  await button(page, /^To:/).click();
  await page.getByRole('searchbox').fill('Zevrany');
  await button(page, 'Zevrany station option').click();
  await expect(tripRows(page)).toHaveCount(6);

  for (const [seconds, minutes, metres, wait, latitude] of [
    [9, 11, 20, 9, '45.001'],
    [9, 1, 300, 2, '44.965'],
    [9, 0.1, 301, 9, '45.001'],
    [30, 9, 301, 10, '44.965'],
  ] as const) {
    searches.length = 0;
    await page.evaluate((now) => Object.assign(Reflect.get(window, 'browser'), now), {
      seconds,
      minutes,
      metres,
    });
    await refresh(page);
    await page.clock.runFor(wait * 1000 - 1500);
    expect(searches).toEqual([]);
    await page.clock.runFor(1500);
    await expect.poll(() => searches.map(({ originCoordLat }) => originCoordLat)).toEqual([latitude]);
  }
});

test('a late answer to the browser’s question about the position leaves the place that was chosen instead', async ({
  page,
  context,
}) => {
  await page.addInitScript(() => {
    navigator.geolocation.getCurrentPosition = () => {};
  });
  await planTrip(page, 'Naskerra', 'Zevrany');
  await button(page, /^From:/).click();
  await button(page, /^Current location/).click();
  await page.getByRole('searchbox').fill('Quelmar');
  await button(page, 'Quelmar station option').click();
  await expect(tripRows(page)).toHaveCount(6);
  searches.length = 0;

  await context.grantPermissions(['geolocation']);
  await page.clock.runFor(1000);
  await expect(button(page, 'From: Quelmar')).toBeVisible();
  expect(searches).toEqual([]);
});

test('travel options are sent and kept', async ({ page }) => {
  await planTrip(page, 'Naskerra', 'Zevrany');
  await button(page, 'Travel options').click();
  await turn(page.getByRole('switch', { name: 'Bus' }), true);
  await turn(page.getByRole('switch', { name: 'Fastest connections only' }), false);
  await page.getByRole('slider').fill('10');
  await page
    .getByRole('radiogroup', { name: 'To your first stop' })
    .getByRole('radio', { name: 'By bike' })
    .click();
  await button(page, 'Done').click();
  await expect(tripRows(page).first()).toBeVisible();
  expect(searches.slice(1)).toMatchObject([
    { products: '628', economic: '1', minChangeTime: '10', originBike: '1,,6000', originWalk: '0' },
  ]);

  await button(page, 'Travel options').click();
  await expect(page.getByRole('switch', { name: 'Bus' })).toBeChecked();
  await expect(page.getByRole('slider')).toHaveValue('10');
  await button(page, 'Done').click();
  await expect(page.getByRole('slider')).toBeHidden();
  expect(searches).toHaveLength(2);
});

for (const [locale, text] of [
  ['en-GB', /must be different/],
  ['nl', /moeten verschillen/],
  ['fr', /différents/],
  ['de', /müssen verschieden sein/],
] as const) {
  test.describe(locale, () => {
    test.use({ locale });
    test('a refusal of the planner is the only thing said', async ({ page }) => {
      await openSearch(page, 'Naskerra', 'Naskerra');
      await expect(page.getByRole('alert')).toHaveText([text]);
    });
  });
}

test('no trips are claimed only when the planner found none', async ({ page }) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  await button(page, 'Travel options').click();
  await turn(page.getByRole('switch', { name: 'Train' }), false);
  await turn(page.getByRole('switch', { name: 'Tram' }), false);
  await button(page, 'Done').click();
  await expect(page.getByRole('alert')).toHaveText(['We found no journeys with your travel options.']);
  await expect(button(page, 'Change options')).toBeVisible();
});

test('a failed refresh keeps the trips; a search that takes too long can be tried again', async ({
  page,
  sandbox,
}) => {
  await sandbox.setRemoteSettings({ QUAREL_TIMEOUT_MS: '2500' });
  await planTrip(page, 'Quelmar', 'Zevrany');
  await sandbox.setSituations({ ...quiet, services: { planner: 'failing' } });
  await refresh(page);
  await expect(page.getByRole('alert')).toHaveText(['Unexpected problem. Try again later.']);
  await expect(tripRows(page)).toHaveCount(6);

  await sandbox.setSituations({ ...quiet, services: { planner: 'slow' }, slowSeconds: 40 });
  await button(page, 'Swap departure and destination').click();
  await expect(page.getByRole('alert')).toHaveText(['This is taking too long. Try again later.']);
  await sandbox.setSituations(quiet);
  await button(page, 'Try again').click();
  await expect(tripRows(page)).toHaveCount(6);
});

test('a search without a connection goes on by itself when that is back', async ({ page, context }) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  await context.setOffline(true);
  await button(page, 'Swap departure and destination').click();
  await expect(page.getByText("You're offline")).toBeVisible();
  await context.setOffline(false);
  await expect(tripRows(page)).toHaveCount(6);
  // The one without a connection has gone out twice.
  expect(searches).toHaveLength(4);
});

test('a refresh without a connection says so, and goes on by itself when that is back', async ({
  page,
  context,
}) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  await context.setOffline(true);
  await refresh(page);
  await expect(page.getByRole('alert')).toHaveText(['No internet connection']);
  await context.setOffline(false);
  await expect.poll(() => searches).toHaveLength(4);
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(tripRows(page)).toHaveCount(6);
});

test('an outage is not blamed on the travel options', async ({ page, sandbox }) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  await sandbox.setSituations({ ...quiet, services: { planner: 'failing' } });
  await button(page, 'Swap departure and destination').click();
  await expect(button(page, 'Try again')).toBeVisible();
  await expect(page.getByText(/too strict|Change options/)).toHaveCount(0);
});

test('a trip abroad opens the booking page for its own day, by a press as by its swipe', async ({
  page,
  context,
}) => {
  await context.route('https://international.orvel.example/**', (route) => route.fulfill({ body: '' }));
  await planTrip(page, 'Quelmar', 'Fennora', { time: '23:00' });
  await swipe(tripRows(page).nth(1));
  for (const control of [button(page, 'Buy Ticket'), tripRows(page).first()]) {
    const opening = context.waitForEvent('page');
    await control.click();
    await expect(await opening).toHaveURL(
      /\/en\/booking\/velmora\?originUIC=007730001&destUIC=006300001&outbound=10%2F04%2F2031&outboundt=5&/,
    );
  }
});

test('one row at a time shows its actions, and "Buy Ticket" starts a purchase', async ({ page }) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  for (const position of [0, 1]) {
    await swipe(tripRows(page).nth(position));
    await expect(button(page, 'Buy Ticket')).toHaveCount(1);
  }
  await button(page, 'Buy Ticket').click();
  await expect(page.getByRole('heading', { name: 'New Purchase' })).toBeVisible();
});

test('a swipe sells nothing that is not on sale yet, and leaves the trip to the next press', async ({
  page,
}) => {
  await planTrip(page, 'Quelmar', 'Zevrany', { date: '19-05-2031' });
  await swipe(tripRows(page).nth(0));
  await expect(button(page, 'Buy Ticket')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Journey info' })).toHaveCount(0);
  // Nothing was uncovered, so the next press is not spent on covering it.
  await tripRows(page).nth(0).click();
  await expect(page.getByRole('heading', { name: 'Journey info' })).toBeVisible();
});
