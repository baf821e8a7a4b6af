import { screen } from '@testing-library/react-native';
import {
  flip,
  isAndroid,
  isSwitchedOn,
  phone,
  press,
  pullDown,
  sandbox,
  startAtHome,
  system,
  tripRows,
} from './kit';

const notifications = 'Receive notifications';

async function pressFirstStar() {
  const [star] = screen.getAllByRole('button', { name: 'Add to favourites' });
  if (star) await press(star);
}

test("the star's panel leads to the permission and follows it, and the back button closes only the panel", async () => {
  system.consent = { location: 'allowed', notifications: 'refused' };
  await phone.start();
  await press('Continue');
  await phone.openLink('velmora://query?departure=Quelmar&destination=Zevrany');
  await tripRows();

  if (isAndroid) {
    await pressFirstStar();
    await phone.pressBack();
    expect(screen.queryByText('Submit')).toBeNull();
  }

  await pressFirstStar();
  await flip(notifications);
  expect(isSwitchedOn(notifications)).toBe(false);
  await phone.answerAlert('Notifications', 'Enable permission');
  expect(system.opened).toEqual(['app-settings:']);
  system.consent.notifications = 'allowed';
  await phone.returnToApp();
  expect(isSwitchedOn(notifications)).toBe(true);

  await press('Submit');
  await screen.findByRole('button', { name: 'Edit favourite' });
  expect(await sandbox.readSubscriptions()).toMatchObject([{ enabled: true, weekPlanning: '0010000' }]);
});

test("the star's panel outlasts a new search, and a pull on the list asks the service for it", async () => {
  await startAtHome();
  await phone.openLink('velmora://query?departure=Quelmar&destination=Zevrany');
  await tripRows();
  await pressFirstStar();
  await phone.openLink('velmora://query?departure=Naskerra&destination=Jelmaro');
  await phone.wait(1000);
  await press('Submit');
  await press(await screen.findByRole('tab', { name: 'Favourites' }));
  await screen.findByText('To: Zevrany');

  await sandbox.reset();
  await pullDown();
  await screen.findByText('You have no favourites yet');
});
