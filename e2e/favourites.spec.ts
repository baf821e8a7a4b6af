import type { Locator, Page } from '@playwright/test';
import { favourites, openFavourites, starTrip, submitPreferences } from './favourites';
import { expect, test } from './fixtures';
import { use } from './keys';
import { button, heading, openTab, turn } from './parts';
import { places, planTrip, swipe, tripRows } from './planner';
import { readDeciphered } from './storedState';
import { brokenWords, doubleTextSize } from './textSize';

const quiet = { traffic: 'onTime' } as const;

const dotsOf = (favourite: Locator) => favourite.getByRole('button', { name: 'Options' });

async function removeInPanel(page: Page) {
  await button(page, 'Remove from favourites').click();
  await button(page, 'Remove').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test.beforeEach(({ sandbox }) => sandbox.setSituations(quiet));

test.describe('with notifications allowed', () => {
  test.use({ permissions: ['notifications'] });

  test('a starred trip stands under its day, and is muted, edited and deleted', async ({ page, sandbox }) => {
    await planTrip(page, 'Quelmar', 'Zevrany');
    await starTrip(page, { days: ['Wednesday', 'Friday'], repeats: true });
    await expect(button(page, 'Edit favourite')).toHaveCount(1);
    expect(await sandbox.readSubscriptions()).toMatchObject([
      { weekPlanning: '0010100', recurrence: true, enabled: true },
    ]);

    await openFavourites(page);
    await expect(heading(page, 'Today')).toBeVisible();
    await expect(page.getByTestId('travelAlerts.group')).toHaveText(
      /From: Quelmar.*To: Zevrany.*08:04.*Platform.*Every Wed, Fri/,
    );

    await button(page, 'Notifications are on').click();
    await expect(button(page, 'Notifications are off')).toBeVisible();
    expect(await sandbox.readSubscriptions()).toMatchObject([{ enabled: false }]);

    await dotsOf(favourites(page)).click();
    await turn(page.getByRole('switch', { name: 'Receive notifications' }), true);
    await submitPreferences(page, { days: ['Thursday'], repeats: false });
    await expect(heading(page, 'Tomorrow')).toBeVisible();
    await expect(favourites(page)).toHaveText(/^08:04(?!.*(Platform|Every))/);
    expect(await sandbox.readSubscriptions()).toMatchObject([
      { weekPlanning: '0001000', recurrence: false, enabled: true },
    ]);

    await swipe(favourites(page).locator(tripRows(page)));
    await button(page, 'Delete').click();
    await expect(page.getByText('You have no favourites yet')).toBeVisible();
    expect(await sandbox.readSubscriptions()).toEqual([]);

    await button(page, 'Plan a journey').click();
    await expect(heading(page, 'Where would you like to go?')).toBeVisible();
  });

  test('a list that is left open over midnight calls the new day today', async ({ page }) => {
    await planTrip(page, 'Quelmar', 'Zevrany');
    await starTrip(page, { days: ['Thursday'] });
    await openFavourites(page);
    await expect(heading(page, 'Tomorrow')).toBeVisible();
    await page.clock.fastForward('16:10:00');
    await expect(heading(page, 'Today')).toBeVisible();
  });

  test('two favourites that share a train keep their own trips, and their own dots', async ({
    page,
    sandbox,
  }) => {
    // The star of the second trip must not be lit already: it takes a train more than the first.
    await planTrip(page, 'Quelmar', 'Naskerra');
    await starTrip(page, { days: ['Thursday'], repeats: true });
    await planTrip(page, 'Quelmar', 'Jelmaro');
    await starTrip(page, { days: ['Thursday'], repeats: true });
    const [short, long] = await sandbox.readSubscriptions();
    expect(long?.trip.trains[0]?.trainNumber).toBe(short?.trip.trains[0]?.trainNumber);

    await openFavourites(page);
    const to = (name: string) => page.getByTestId('travelAlerts.group').filter({ hasText: `To: ${name}` });
    await expect(to('Naskerra')).toHaveText(/08:04(?!.*change)/);
    await expect(to('Jelmaro')).toHaveText(/08:04.*1 change/);

    await dotsOf(to('Naskerra')).click();
    await submitPreferences(page, { days: ['Friday'] });
    await expect(to('Naskerra')).toHaveText(/08:04(?!.*change).*Every Fri/);
    await expect(to('Jelmaro')).toHaveText(/08:04.*1 change.*Every Thu/);

    await dotsOf(to('Jelmaro')).click();
    await removeInPanel(page);
    await expect(favourites(page)).toHaveCount(1);
    expect(await sandbox.readSubscriptions()).toMatchObject([
      { subscriptionId: short?.subscriptionId, weekPlanning: '0000100' },
    ]);
  });

  test('a favourite stays the trip that was starred, though another begins otherwise and takes the same train', async ({
    page,
  }) => {
    const onFoot = button(page, /^From 08:02 to 08:20/);
    const byMetro = button(page, /^From 08:09 to 08:20/);
    const searchSlowerTripsToo = async () => {
      await planTrip(page, 'Oskavell, Marnel', 'Oskavell-Zuid');
      await button(page, 'Travel options').click();
      await turn(page.getByRole('switch', { name: 'Fastest connections only' }), false);
      await button(page, 'Done').click();
    };
    await searchSlowerTripsToo();
    await onFoot.click();
    await starTrip(page, { days: ['Wednesday', 'Thursday'], repeats: true });

    await searchSlowerTripsToo();
    await expect(onFoot).toBeVisible();
    await swipe(byMetro);
    await expect(button(page, 'Buy Ticket')).toBeVisible();
    await expect(button(page, 'Delete Alert')).toBeHidden();
    await page.goto('/');
    await openFavourites(page);
    await expect(favourites(page)).toHaveText(/^08:02/);

    await searchSlowerTripsToo();
    await swipe(onFoot);
    await button(page, 'Delete Alert').click();
    await openFavourites(page);
    await expect(page.getByText('You have no favourites yet')).toBeVisible();
  });

  test('a trip after Sunday is starred for every week, or not before Monday', async ({ page }) => {
    await planTrip(page, 'Quelmar', 'Zevrany', { date: '18-04-2031' });
    await button(page, 'Add to favourites').first().click();
    await expect(page.getByRole('checkbox', { name: 'Friday' })).toBeChecked();
    await expect(button(page, 'Submit')).toBeDisabled();
    const wayOut = page.getByText('To save it all the same, choose to repeat it every week.');
    await expect(wayOut).toBeInViewport();
    const repeats = page.getByRole('switch', { name: 'Repeat every week' });
    await turn(repeats, true);
    await expect(button(page, 'Submit')).toBeEnabled();
    await expect(wayOut).toBeHidden();
    await turn(repeats, false);
    await expect(button(page, 'Submit')).toBeDisabled();

    // By Monday morning the panel is still open.
    await page.clock.fastForward(5 * 24 * 3_600_000);
    await submitPreferences(page);
    await openFavourites(page);
    await expect(heading(page, 'Friday')).toBeVisible();
  });

  test('a favourite opens its trip; one abroad the booking page for its own ends and time', async ({
    page,
    context,
  }) => {
    await context.route('https://international.orvel.example/**', (route) => route.fulfill({ body: '' }));
    await planTrip(page, 'Quelmar', 'Fennora', { date: '10-04-2031', time: '14:00' });
    await starTrip(page);
    await planTrip(page, 'Naskerra', 'Cazumère');
    await starTrip(page);
    await openFavourites(page);

    const opening = context.waitForEvent('page');
    await favourites(page).last().getByText('14:04').click();
    await expect(await opening).toHaveURL(
      /originUIC=007730001&destUIC=006300001&outbound=10%2F04%2F2031&outboundt=15&/,
    );
    await favourites(page).locator(tripRows(page)).first().click();
    await expect(places(page, /^Arrival at Cazumère/)).toBeVisible();
  });

  test('a favourite takes the place of a trip that is open, and shows from its beginning', async ({
    page,
  }) => {
    await page.setViewportSize({ width: 400, height: 500 });
    await planTrip(page, 'Quelmar', 'Jelmaro');
    await starTrip(page);
    await tripRows(page).nth(2).click();
    const departure = places(page, /Departure from Quelmar/);
    await places(page, /Arrival at Jelmaro/).evaluate((stop) => stop.scrollIntoView());
    await expect(departure).not.toBeInViewport();

    await openFavourites(page);
    await favourites(page).locator(tripRows(page)).click();
    await expect(departure).toContainText('08:04');
    await expect(departure).toBeInViewport({ ratio: 1 });
  });

  test('with favourites switched off the tab says so, and a search offers nothing of them', async ({
    page,
    sandbox,
  }) => {
    await planTrip(page, 'Quelmar', 'Zevrany');
    await starTrip(page);
    await expect.poll(() => readDeciphered(page, 'storage')).toContain('shardKey');
    await sandbox.setRemoteSettings({ FEATURE_FAVORITE_TRIPS_ENABLED: 'false' });
    // By the next morning the settings are due again.
    await page.clock.setSystemTime(new Date(2031, 3, 10, 7, 55));
    await page.goto('/query?departure=Quelmar&destination=Zevrany');
    await swipe(tripRows(page).first());
    await expect(button(page, 'Buy Ticket')).toBeVisible();
    await expect(button(page, /Delete Alert|favourite/)).toHaveCount(0);

    await openFavourites(page);
    await expect(page.getByText('Favourites are not available')).toBeVisible();
    await expect(button(page, 'Refresh')).toHaveCount(0);
  });

  for (const [speed, services] of [
    ['quick', {}],
    ['slow', { alerts: 'slow' }],
  ] as const) {
    test(`the keyboard alone refreshes, edits and deletes, and keeps its focus with a ${speed} service`, async ({
      page,
      sandbox,
    }) => {
      await planTrip(page, 'Quelmar', 'Zevrany');
      await starTrip(page);
      await openFavourites(page);
      await sandbox.setSituations({ ...quiet, services, slowSeconds: 1 });

      const listing = page.waitForResponse(/subscriptions\?deviceId/);
      await use(button(page, 'Refresh'));
      await listing;

      await use(dotsOf(favourites(page)));
      await use(page.getByRole('checkbox', { name: 'Sunday' }));
      await use(button(page, 'Submit'));
      await expect(favourites(page)).toContainText('Wed, Sun');
      await expect(dotsOf(favourites(page))).toBeFocused();

      await page.keyboard.press('Enter');
      await use(button(page, 'Remove from favourites'));
      await use(button(page, 'Remove'));
      await expect(favourites(page)).toHaveCount(0);
      await expect(heading(page, 'Favourites')).toBeFocused();
    });
  }
});

test.describe('on the smallest phone, in German, with letters of twice the size', () => {
  test.use({ viewport: { width: 320, height: 568 }, locale: 'de-DE', permissions: ['notifications'] });

  test('days, banner and rows stay whole', async ({ page }) => {
    await doubleTextSize(page);
    const overflowOf = (part: Locator) =>
      part.evaluate((element) => element.scrollWidth - element.clientWidth);
    await planTrip(page, 'Quelmar', 'Jelmaro');
    await button(page, 'Zu Favoriten hinzufügen').first().click();
    for (const day of await page.getByRole('checkbox').all()) expect(await overflowOf(day)).toBeLessThan(3);
    await page.getByRole('checkbox', { name: 'Sonntag' }).click();
    await button(page, 'Bestätigen').click();

    await openTab(page, 'Favoriten');
    expect(await overflowOf(favourites(page).locator(tripRows(page)))).toBe(0);
    await button(page, 'Optionen').click();
    expect(await brokenWords(page.getByText('Benachrichtigungen sind eingeschaltet'))).toEqual([]);
    await expect(button(page, 'Bestätigen')).toBeInViewport({ ratio: 1 });
  });
});
