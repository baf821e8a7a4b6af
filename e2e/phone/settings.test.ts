import { screen } from '@testing-library/react-native';
import { heading, isAndroid, phone, press, startAtHome, system } from './kit';

async function openAccountTab() {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
}

test('the notifications page asks once a visit, and then follows the phone’s settings', async () => {
  const row = (status: string) => `Notifications. ${isAndroid ? '' : status}`;
  await openAccountTab();
  system.consent.notifications = 'notAsked';
  system.asked = [];
  await press('Settings');
  await press(/^Notifications/);
  await phone.answerQuestion('notifications', 'refuse');
  await phone.leaveApp();
  await phone.returnToApp();
  await phone.wait(2000);
  expect(system.asked).toEqual(['notifications']);

  await press(row('Not granted'));
  expect(system.opened).toEqual(['app-settings:']);
  system.consent.notifications = 'allowed';
  await phone.returnToApp();
  expect(screen.getByRole('button', { name: row('Granted') })).toBeOnTheScreen();

  system.consent.notifications = 'notAsked';
  await press('Back');
  await press(/^Notifications/);
  await phone.answerQuestion('notifications', 'allow');
  expect(system.asked).toHaveLength(2);
});

test('the location row leads to the phone’s settings once, and is ready again on the return', async () => {
  await openAccountTab();
  await press('Settings');
  await press('Location. Granted');
  await press('Location. Granted');
  expect(system.opened).toEqual(['app-settings:']);

  system.consent.location = 'notAsked';
  await phone.returnToApp();
  await press('Location. Not granted');
  await phone.answerQuestion('location', 'allow');
  expect(screen.getByRole('button', { name: 'Location. Granted' })).toBeOnTheScreen();
});

test('in Dutch a social channel opens unasked, and a number is dialled the phone’s way', async () => {
  const link = (name: string | RegExp) => screen.findByRole('link', { name });
  await openAccountTab();
  await press('Settings');
  await press(/^Language/);
  await press(await screen.findByRole('radio', { name: 'Dutch' }));
  await phone.answerAlert('Change the language?', 'OK');
  await phone.wait(2000);

  await phone.start('velmora://auth/login');
  await press('Hulp');
  await press('Contact opnemen');
  expect(await heading('Contact opnemen')).toBeOnTheScreen();
  await press(await link(/^Facebook/));
  await phone.returnToApp();
  await press(await link('+999 77 010 102'));
  expect(system.opened).toEqual([
    'https://pages.example/orvel.nl',
    `${isAndroid ? 'tel' : 'telprompt'}:+99977010102`,
  ]);
});
