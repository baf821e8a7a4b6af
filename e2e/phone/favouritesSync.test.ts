import { screen } from '@testing-library/react-native';
import { phone, press, sandbox, startAtHome, tripRows } from './kit';

const minute = 60_000;

const badge = () =>
  screen.getByRole('tab', { name: /^Favourites/ }).props.accessibilityLabel.match(/\d+/)?.[0];

async function comeBackAfter(minutes: number) {
  await phone.leaveApp();
  jest.setSystemTime(Date.now() + minutes * minute);
  await phone.returnToApp();
}

test('the badge counts a delay on the way five minutes later, after a restart too, and not once it is over', async () => {
  await startAtHome();
  await phone.openLink('velmora://query?departure=Quelmar&destination=Zevrany&time=08:00');
  await tripRows();
  const [star] = screen.getAllByRole('button', { name: 'Add to favourites' });
  if (star) await press(star);
  await press('Submit');
  await screen.findByRole('button', { name: 'Edit favourite' });
  // Away from the search, which would bring the news by itself.
  await press(screen.getByRole('tab', { name: 'Favourites' }));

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
