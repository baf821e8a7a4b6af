import { screen, within } from '@testing-library/react-native';
import type { TrainNews } from '../../sandbox/situations';
import { flip, heading, openTab, phone, press, sandbox, startAtHome, system, tripRows } from './kit';

const minute = 60_000;

const badge = () =>
  screen.getByRole('tab', { name: /^Favourites/ }).props.accessibilityLabel.match(/\d+/)?.[0];

async function comeBackAt(time: Date | number) {
  await phone.leaveApp();
  jest.setSystemTime(time);
  await phone.returnToApp();
}

const comeBackAfter = (minutes: number) => comeBackAt(Date.now() + minutes * minute);

/** For Wednesday, and for what other days are named. */
async function starFirstTrip({
  time = '08:00',
  to = 'Zevrany',
  repeats = false,
  otherDays = [] as string[],
} = {}) {
  await startAtHome();
  await phone.openLink(`velmora://query?departure=Quelmar&destination=${to}&time=${time}`);
  await tripRows();
  const [star] = screen.getAllByRole('button', { name: 'Add to favourites' });
  if (star) await press(star);
  for (const name of otherDays) await press(screen.getByRole('checkbox', { name }));
  if (repeats) await flip('Repeat every week');
  await press('Submit');
  await screen.findByRole('button', { name: 'Edit favourite' });
  // Away from the search, which would bring the news by itself.
  await press(screen.getByRole('tab', { name: 'Favourites' }));
}

async function openFavourite() {
  const favourite = within(screen.getByTestId('travelAlerts.item'));
  await press(await favourite.findByTestId('routeplanner.trips.list.item'));
}

test('the badge counts a delay on the way five minutes later, after a restart too, and not once it is over', async () => {
  await starFirstTrip();
  await comeBackAfter(15);
  await sandbox.setSituations({ traffic: 'onTime', trains: { IC2112: { delay: 8 } } });
  await comeBackAfter(4);
  expect(badge()).toBeUndefined();
  await comeBackAfter(1);
  expect(badge()).toBe('1');

  await phone.setOnline(false);
  await phone.start();
  await phone.wait(1000);
  expect(badge()).toBe('1');

  jest.setSystemTime(Date.now() + 180 * minute);
  await phone.start();
  await phone.wait(1000);
  expect(badge()).toBeUndefined();
});

test('a favourite that the planner refuses for a week outlasts that and a restart, until its owner removes it', async () => {
  await starFirstTrip({ repeats: true });
  await heading('Today');

  await sandbox.setSituations({ traffic: 'onTime', reconstruction: 'refused', favouriteList: 'empty' });
  await comeBackAfter(24 * 60);
  await heading('Without a date');
  await phone.wait(1000);
  await phone.start();
  await press(await screen.findByRole('tab', { name: 'Favourites' }));
  await heading('Without a date');

  await press('Options');
  await press('Remove from favourites');
  await phone.answerAlert('Remove the trip to Zevrany?', 'Remove');
  await screen.findByText('You have no favourites yet');
  expect(await sandbox.readSubscriptions()).toEqual([]);
});

test("a favourite's page that is left open on Wednesday shows Friday's run on Friday, whenever one looks on Thursday", async () => {
  await starFirstTrip({ repeats: true, otherDays: ['Thursday', 'Friday'] });
  const isTodaysShown = () => screen.queryByText(/^Departure on/) === null;
  const news = (of: TrainNews) => sandbox.setSituations({ traffic: 'onTime', trains: { IC2112: of } });
  // Due at 09:19, Thursday's run arrives at 09:14. Each look has a week of its own.
  const looks = [
    [7, 30, true],
    [9, 16, true],
    [9, 30, false],
    [12, 30, false],
  ] as const;
  for (const [week, [hour, minutes, isTodays]] of looks.entries()) {
    const comeBackOn = (day: number, ...time: [number, number]) =>
      comeBackAt(new Date(2031, 3, day + 7 * week, ...time));
    await comeBackOn(9, 7, 55);
    await openFavourite();
    await news({ delay: -5 });
    await comeBackOn(10, hour, minutes);
    expect([hour, isTodaysShown()]).toEqual([hour, isTodays]);
    await news({ delay: 25, platform: '9' });
    await comeBackOn(11, 7, 30);
    expect([hour, isTodaysShown()]).toEqual([hour, true]);
    expect(screen.getAllByText('Platform 9')).not.toEqual([]);
    await press('Back');
    await openTab(/^Favourites/);
  }
});

test("a favourite that is opened without a connection goes on to today's run once there is one", async () => {
  await starFirstTrip({ repeats: true, otherDays: ['Thursday'] });
  await phone.setOnline(false);
  await comeBackAt(new Date(2031, 3, 10, 7, 45));
  await openFavourite();
  expect(screen.getByText(/^Departure on/)).toBeOnTheScreen();
  await phone.setOnline(true);
  await phone.wait(2000);
  expect(screen.queryByText(/^Departure on/)).toBeNull();
});

test("an alert's link that fails asks again for the run that is under way, and a day later for that day's", async () => {
  await starFirstTrip({ time: '22:30', to: 'Fennorá', repeats: true, otherDays: ['Thursday'] });
  const [subscription] = await sandbox.readSubscriptions();
  const lastDayAsked = () =>
    new URL(system.requests.findLast((request) => request.includes('/recon?')) ?? '').searchParams.get(
      'date',
    );
  await sandbox.setSituations({ traffic: 'onTime', reconstruction: 'failing' });
  await comeBackAt(new Date(2031, 3, 10, 0, 10));
  await phone.openLink(`velmora://routeplanner/trip?reconCtx=${btoa(subscription?.trip.tripId ?? '')}`);
  expect(lastDayAsked()).toBe('2031-04-09');
  await press('Reload');
  expect(lastDayAsked()).toBe('2031-04-09');
  await comeBackAt(new Date(2031, 3, 11, 0, 10));
  expect(lastDayAsked()).toBe('2031-04-10');
});
