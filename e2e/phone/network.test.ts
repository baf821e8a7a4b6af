import { screen } from '@testing-library/react-native';
import { phone, sandbox, startAtHome, system } from './kit';

test('only the system is asked about the connection', async () => {
  await startAtHome();
  await phone.start();
  expect(system.requests.filter((request) => !request.startsWith(sandbox.address))).toEqual([]);
  expect(screen.queryByText(/internet connection|connected again/)).toBeNull();

  await phone.setOnline(false);
  expect(screen.getByText('No internet connection')).toBeOnTheScreen();
  await phone.setOnline(true);
  expect(screen.getByText(/connected again/)).toBeOnTheScreen();
});
