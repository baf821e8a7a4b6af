import { screen } from '@testing-library/react-native';
import { phone, sandbox, startAtHome } from './kit';

const startPurchases = jest.fn();
jest.doMock('@/features/Purchases/workers', () => ({
  ...jest.requireActual('@/features/Purchases/workers'),
  purchasesSaga: startPurchases,
}));

const purchasesTab = () => screen.queryByText('Purchases');

test('a remote switch reaches the workers together with the tabs, at the next start', async () => {
  await sandbox.setRemoteSettings({ FEATURE_TICKETING_ENABLED: 'FALSE' });
  await startAtHome();
  expect(purchasesTab()).toBeOnTheScreen();
  expect(startPurchases).toHaveBeenCalledTimes(1);

  startPurchases.mockClear();
  await phone.start();
  await screen.findByText('Stations');
  expect(purchasesTab()).toBeNull();
  expect(startPurchases).not.toHaveBeenCalled();
});
