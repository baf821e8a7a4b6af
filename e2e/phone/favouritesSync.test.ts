import { screen } from '@testing-library/react-native';
import { flip, heading, phone, press, sandbox, startAtHome, tripRows } from './kit';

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

test('a favourite that the planner refuses for a week outlasts that and a restart, until its owner removes it', async () => {
  await startAtHome();
  await phone.openLink('velmora://query?departure=Quelmar&destination=Zevrany&time=08:00');
  await tripRows();
  const [star] = screen.getAllByRole('button', { name: 'Add to favourites' });
  if (star) await press(star);
  await flip('Repeat every week');
  await press('Submit');
  await screen.findByRole('button', { name: 'Edit favourite' });
  await press(screen.getByRole('tab', { name: 'Favourites' }));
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
