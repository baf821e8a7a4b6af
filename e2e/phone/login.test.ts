import { screen } from '@testing-library/react-native';
import { happen, logIn, phone, press, startAtHome, system } from './kit';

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
