import { request } from '@/platform/permissions';
import { requestLocationPermission } from './permissions';

jest.mock('@/platform/device', () => ({ isAndroid: true }));
jest.mock('@/platform/permissions', () => ({ request: jest.fn(async () => 'denied') }));

test('a refused position can be asked for again, but not on Android', async () => {
  expect(await requestLocationPermission()).toBe('blocked');
  // A browser reads Android's settings without being one.
  jest.requireMock<{ isAndroid: boolean }>('@/platform/device').isAndroid = false;
  expect(await requestLocationPermission()).toBe('denied');
  jest.mocked(request).mockRejectedValueOnce(new Error('No answer'));
  expect(await requestLocationPermission()).toBeUndefined();
});
