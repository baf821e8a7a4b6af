import { screen } from '@testing-library/react-native';
import { phone, startAtHome, system, tripRows } from './kit';

const search = (time: string) => `velmora://query?departure=Naskerra&destination=Zevrany&time=${time}`;

beforeEach(startAtHome);

test('a link opens its search, whether it starts the app or reaches it running', async () => {
  await phone.start(search('09:00'));
  expect(await screen.findByText('09:06')).toBeOnTheScreen();

  await phone.leaveApp();
  await phone.openLink(search('15:00'));
  expect(await screen.findByText('15:06')).toBeOnTheScreen();
});

test.each(['25:00', '08:60'])('a link for %s searches for no other time', async (time) => {
  await phone.openLink(search(time));
  await phone.wait(1000);
  expect(system.requests.filter((request) => request.includes('/journey?'))).toEqual([]);

  await phone.openLink(search('23:59'));
  await tripRows();
});
