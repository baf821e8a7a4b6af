import { screen } from '@testing-library/react-native';
import { travellers } from '../../sandbox/profile/travellers';
import { zoneCodes } from '../../sandbox/vouchers/codes';
import { isAndroid, phone, startAtHome, system, tripRows } from './kit';

const search = (time: string) => `velmora://query?departure=Naskerra&destination=Zevrany&time=${time}`;

beforeEach(startAtHome);

const home = 'Shortcuts';

/** A text of the screen that a link opens, and of the one to which the back button leads from there. */
const targets = [
  ['auth/login', 'Log in', home],
  ['auth/signup', 'Read our privacy policy', 'Log in'],
  [`redeem-voucher?voucherId=${zoneCodes.free}`, 'Claim voucher', home],
  [
    `api/MyAccount/ConfirmUserSubscription?clientId=${travellers.withOneCard.id}`,
    'Your account is ready',
    home,
  ],
  ['routeplanner', 'Choose where you are leaving from', home],
  ['stboard?stationName=Quelmar', 'Departures', 'Timetables'],
  [
    `routeplanner/trip?reconCtx=${btoa('2031-04-01|08:04|IC2112~7730001~7710001')}`,
    'Buy a ticket',
    'You have no favourites yet',
  ],
  ['purchases', 'Log in to My ORVEL to see your valid tickets.', home],
] as const;

test('every link opens its own screen, whether it starts the app or reaches it running', async () => {
  for (const [link, text, behind] of targets) {
    await phone.start(`velmora://${link}`);
    await screen.findByText(text);
    await phone.openLink('velmora://nothing-here');
    await screen.findByText(home);
    expect(screen.queryByText(text)).toBeNull();
    await phone.openLink(`velmora://${link}`);
    await screen.findByText(text);
    if (!isAndroid) continue;
    await phone.pressBack();
    await screen.findByText(behind);
  }
});

test('a link opens its search, whether it starts the app or reaches it running', async () => {
  await phone.start(search('09:00'));
  expect(await screen.findByText('09:06')).toBeOnTheScreen();

  await phone.leaveApp();
  await phone.openLink(search('15:00'));
  expect(await screen.findByText('15:06')).toBeOnTheScreen();
});

test.each(['25:00', '08:60'])('a link for %s says so, over the search before it', async (time) => {
  await phone.openLink(search('23:59'));
  const trips = await tripRows();
  system.requests = [];
  await phone.openLink(search(time));
  await phone.answerAlert('This link names a day or a time that does not exist.', 'Ok');
  expect(await tripRows()).toHaveLength(trips.length);
  expect(system.requests.filter((request) => request.includes('/journey?'))).toEqual([]);
});
