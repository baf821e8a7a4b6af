import { screen } from '@testing-library/react-native';
import { travellers } from '../../sandbox/profile/travellers';
import { happen, isAndroid, logIn, phone, press, startAtHome, system } from './kit';

const name = 'Mirel Oskander';
const tokenRequests = () => system.requests.filter((request) => request.endsWith('/auth/token'));

test('a traveller closes the login page, logs in after all, and is still in after a restart', async () => {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await press('Log in');
  await happen(() => system.loginPage?.end());
  expect(await screen.findByText('Log-in error.')).toBeOnTheScreen();

  const returnAddress = await logIn();
  // Android may deliver it again, also as the link that starts the app.
  await phone.openLink(returnAddress);
  expect(await screen.findByText(name)).toBeOnTheScreen();
  await phone.wait(1000);
  await phone.start(returnAddress);

  await phone.openLink('velmora://auth/login');
  expect(await screen.findByText(name)).toBeOnTheScreen();
  expect(tokenRequests()).toHaveLength(1);
});

test.each([
  ['looked into the app', phone.leaveApp],
  ['pressed "Log in" again', async () => isAndroid && press('Log in')],
])('a login holds though the traveller has %s before its end', async (_, goBack) => {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await logIn(travellers.withOneCard, async () => {
    await phone.returnToApp();
    await goBack();
  });
  expect(await screen.findByText(name)).toBeOnTheScreen();
  expect(tokenRequests()).toHaveLength(1);
});
