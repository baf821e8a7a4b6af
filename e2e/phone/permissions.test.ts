import { screen } from '@testing-library/react-native';
import {
  choosePlace,
  flip,
  isAndroid,
  isSwitchedOn,
  phone,
  press,
  pullDown,
  startAtHome,
  system,
  tripRows,
} from './kit';

const location = /current location/;
const notifications = /about your journeys/;

test('the welcome asks for notifications, and offers promotions to whoever allows them', async () => {
  await phone.start();
  await phone.answerQuestion('notifications', 'allow');
  expect(isSwitchedOn(notifications)).toBe(true);
  expect(screen.getByText(/exclusive promotions/)).toBeOnTheScreen();
});

test('notifications that were refused for good are not asked for again and again', async () => {
  system.consent.notifications = 'refused';
  await phone.start();
  await phone.wait(4000);
  // Android tells that it will not ask only when it is told to.
  expect(system.asked).toEqual(isAndroid ? ['notifications'] : []);
  expect(isSwitchedOn(notifications)).toBe(false);
});

test('once the system asks no more, the location switch leads to the settings, and follows them', async () => {
  system.consent.notifications = 'allowed';
  await phone.start();
  for (let refusals = isAndroid ? 2 : 1; refusals > 0; refusals--) {
    await flip(location);
    await phone.answerQuestion('location', 'refuse');
    await phone.leaveApp();
    await phone.returnToApp();
  }
  expect(system.opened).toEqual([]);

  await flip(location);
  expect(system.opened).toEqual(['app-settings:']);
  system.consent.location = 'allowed';
  await phone.returnToApp();
  expect(isSwitchedOn(location)).toBe(true);
});

test('who has refused their position for good is asked again once the settings let the phone ask, as is who closes the question', async () => {
  await startAtHome();
  system.consent.location = 'refused';
  await phone.leaveApp();
  await phone.returnToApp();
  await press(/^From:/);
  await press(await screen.findByText('Current location'));
  await phone.wait(5000);
  expect(system.asked).toEqual(['location']);
  await phone.answerAlert('Your location is not available', 'Go to settings');

  system.consent.location = 'notAsked';
  await phone.returnToApp();
  await press(screen.getByText('Current location'));
  if (isAndroid) {
    await phone.answerQuestion('location', 'close');
    await phone.answerAlert('Your location is not available', 'Cancel');
    await press(screen.getByText('Current location'));
  }
  await phone.answerQuestion('location', 'allow');
});

test('a position that was allowed only once is asked for again at a press, and never by the app itself', async () => {
  const runOut = async () => {
    await phone.leaveApp();
    system.consent.location = 'notAsked';
    await phone.returnToApp();
    system.asked = [];
  };
  const notFound = () => screen.findByText('We could not find your current location.');
  await startAtHome();
  await press(/^From:/);
  await press(await screen.findByText('Current location'));
  await choosePlace(/^To:/, 'Zevrany');
  const trips = await tripRows();

  await phone.setOnline(false);
  await press('Swap departure and destination');
  await screen.findByText("You're offline");
  await runOut();
  await phone.setOnline(true);
  await notFound();
  expect(system.asked).toEqual([]);
  await press('Try again');
  await phone.answerQuestion('location', 'allow');
  expect(system.sharesExactPosition).toBe(true);
  expect(await tripRows()).toHaveLength(trips.length);

  await runOut();
  // Until all trips have arrived, and a new list is due.
  await phone.wait(3 * 60 * 60_000);
  expect(system.asked).toEqual([]);
  await pullDown();
  await phone.answerQuestion('location', 'refuse');
  await notFound();
  expect(await tripRows()).toHaveLength(trips.length);

  await runOut();
  await choosePlace(/^From:/, 'Quelmar');
  await phone.answerQuestion('location', 'allow');
  await tripRows();
  expect(screen.getByText('Current location')).toBeOnTheScreen();

  await runOut();
  await choosePlace(/^From:/, 'Zevrany');
  await phone.answerQuestion('location', 'refuse');
  await phone.answerAlert('Your location is not available', 'Cancel');
  expect(screen.queryByText('Current location')).toBeNull();
});
