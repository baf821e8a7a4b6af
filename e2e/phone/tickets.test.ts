import { screen } from '@testing-library/react-native';
import { travellers } from '../../sandbox/profile/travellers';
import { heading, logIn, openTab, phone, press, pullDown, sandbox, startAtHome, system } from './kit';

const openPurchases = async () => press(await screen.findByRole('tab', { name: /Purchases/ }));
const codes = () => screen.findAllByRole('button', { name: 'Ticket QR Code' });

beforeEach(async () => {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await logIn(travellers.withPasses);
});

test('the screen is as bright as it can be while a code is enlarged and looked at', async () => {
  const usual = system.brightness;
  await openPurchases();
  const [code] = await codes();
  await press(code as NonNullable<typeof code>);
  expect(system.brightness).toBe(1);

  await phone.leaveApp();
  expect(system.brightness).toBe(usual);
  await phone.returnToApp();
  expect(system.brightness).toBe(1);

  await phone.pressBack();
  await heading('Purchases');
  expect(system.brightness).toBe(usual);
});

test('the tickets are there after a restart without a connection, also once their login has run out', async () => {
  await openPurchases();
  const before = (await codes()).length;
  await phone.setOnline(false);
  await phone.wait(3 * 3_600_000);
  await phone.start();
  await openPurchases();
  expect(await codes()).toHaveLength(before);
  expect(system.alerts).toEqual([]);
});

test('a login that the phone can no longer decipher costs the login alone', async () => {
  await openPurchases();
  const before = (await codes()).length;
  system.damagedKeys.add('root.profile.auth');
  await phone.setOnline(false);
  await phone.start();
  await openPurchases();
  expect(await codes()).toHaveLength(before);

  await phone.setOnline(true);
  await phone.openLink('velmora://auth/login');
  await logIn(travellers.withPasses);
  await phone.start();
  await press(await screen.findByRole('tab', { name: /My ORVEL/ }));
  await screen.findByRole('button', { name: 'Log out' });
});

test.each([
  ['code', '"base64":"'],
  ['record', '"base64":'],
])('a wrong byte in the %s of a ticket costs that alone, and is made good', async (_, place) => {
  await sandbox.giveTickets(travellers.withPasses, ['2031-04-09']);
  await openPurchases();
  await pullDown();
  await phone.wait(3000);
  expect(await codes()).toHaveLength(2);

  phone.damageStorage(place);
  await phone.setOnline(false);
  await phone.start();
  await openPurchases();
  expect(await codes()).toHaveLength(1);

  await phone.setOnline(true);
  await openTab(/My ORVEL/);
  await screen.findByRole('button', { name: 'Log out' });
  await phone.wait(300_000);
  await openPurchases();
  await phone.wait(3000);
  expect(await codes()).toHaveLength(2);
});
