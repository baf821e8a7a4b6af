import { storage } from '@/platform/storage';
import { buildValues } from './buildValues';
import { remoteConfig } from './remoteConfig';

jest.mock('./buildValues', () => ({
  buildValues: { SANDBOX_HOST: 'http://sandbox.example', BFF_API_KEY: 'built', DEEPLINK_SCHEME: 'built' },
}));
const built = buildValues as Record<string, string>;
const fetchMock = jest.fn(async () => Response.json({ BFF_API_KEY: 'remote', DEEPLINK_SCHEME: '' }));
global.fetch = fetchMock as typeof fetch;

test('remote values win once the build allows it, even after what was kept of them is damaged', async () => {
  jest.spyOn(storage, 'get').mockResolvedValue('{"at":');
  await remoteConfig.init();
  expect(await remoteConfig.refresh()).toBe(false);
  expect(fetchMock).not.toHaveBeenCalled();

  built.REMOTE_CONFIG_ENABLED = 'true';
  expect(await remoteConfig.refresh()).toBe(true);
  expect((['BFF_API_KEY', 'DEEPLINK_SCHEME'] as const).map(remoteConfig.get)).toEqual(['remote', 'built']);
  expect(await remoteConfig.refresh()).toBe(false);
  expect(fetchMock).toHaveBeenCalledTimes(1);
});
