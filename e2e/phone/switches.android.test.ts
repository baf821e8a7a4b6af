import { screen } from '@testing-library/react-native';
import settings from 'build-settings';
import { heading, phone, press, sandbox, startAtHome, tripRows } from './kit';

const startPurchases = jest.fn();
jest.doMock('@/features/Purchases/workers', () => ({
  ...jest.requireActual('@/features/Purchases/workers'),
  purchasesSaga: startPurchases,
}));

const purchasesTab = () => screen.queryByText('Purchases');

test('a remote switch reaches the workers together with the tabs, at the next start', async () => {
  jest.doMock('build-settings', () => ({ ...settings, FEATURE_TICKETING_ENABLED: 'FALSE' }));
  await sandbox.setRemoteSettings({ FEATURE_TICKETING_ENABLED: 'TRUE' });
  await startAtHome();
  expect(purchasesTab()).toBeNull();
  expect(startPurchases).not.toHaveBeenCalled();
  // On already, but only since this start: nobody would carry out an order.
  await phone.openLink('velmora://purchases/purchase?products=000');
  await phone.answerAlert('Coming soon', 'Close');

  await phone.start();
  await screen.findByText('Purchases');
  expect(startPurchases).toHaveBeenCalledTimes(1);

  await sandbox.setRemoteSettings({ FEATURE_TICKETING_ENABLED: 'FALSE' });
  await phone.start();
  await phone.start();
  await screen.findByText('Stations');
  expect(purchasesTab()).toBeNull();
});

/** What a visitor meets of the features that can be switched off. */
async function findFeatures(): Promise<string[]> {
  const found: string[] = [];
  const lookFor = (role: 'tab' | 'button', ...names: string[]) =>
    found.push(...names.filter((name) => screen.queryByRole(role, { name: new RegExp(`^${name}`) })));

  await phone.openLink('velmora://auth/login');
  lookFor('tab', 'Favourites', 'Stations', 'Purchases', 'My ORVEL');
  lookFor('button', 'Log in', 'Redeem voucher');
  await phone.openLink('velmora://query?departure=Naskerra&destination=Zevrany&time=09:00');
  const [trip] = await tripRows();
  if (trip) await press(trip);
  await heading('Journey info');
  lookFor('button', 'Add to favourites', 'Buy a ticket');
  return found;
}

const features = {
  FEATURE_FAVORITE_TRIPS_BUILD: ['Favourites', 'Add to favourites'],
  FEATURE_FAVORITE_TRIPS_ENABLED: ['Add to favourites'],
  FEATURE_STATIONS_ENABLED: ['Stations'],
  FEATURE_TICKETING_ENABLED: ['Purchases', 'Redeem voucher', 'Buy a ticket'],
  FEATURE_VOUCHER_ENABLED: ['Redeem voucher'],
  // Nobody can buy without an account.
  FEATURE_MYORVEL_ENABLED: ['My ORVEL', 'Log in', 'Redeem voucher', 'Buy a ticket'],
};
const all = [...new Set(Object.values(features).flat())].sort();

test.each([...Object.entries(features), ['nothing', []], [Object.keys(features).join(), all]])(
  'with %s switched off, the rest works',
  async (names, gone) => {
    const off = Object.fromEntries(names.split(',').map((name) => [name, 'FALSE']));
    jest.doMock('build-settings', () => ({ ...settings, TRIVO_INDUSTRIALIZATION_ENABLED: 'FALSE', ...off }));
    await startAtHome();
    const left = await findFeatures();
    expect(all.filter((name) => !left.includes(name))).toEqual([...gone].sort());
  },
);
