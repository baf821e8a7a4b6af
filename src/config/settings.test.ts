import { envFileToObject } from './buildValues';
import { decrypt, encrypt } from './cipher';
import { remoteConfig } from './remoteConfig';
import { getBFFApiKey, getRouteplannerHost } from './secretSettings';
import * as settings from './settings';

const values: Record<string, string | undefined> = {};
beforeEach(() => {
  for (const key of Object.keys(values)) delete values[key];
  jest.spyOn(remoteConfig, 'get').mockImplementation((key) => values[key]);
});

test('a build holds the values of its own platform', () => {
  const source = {
    KEY_ANDROID: 'a',
    KEY_IOS: 'i',
    X_IOS_KEY: 'dropped',
    _IOS_KEY: 'kept',
    PLAIN: 'p',
    PLAIN_IOS: 'later',
  };
  expect(envFileToObject(source, 'ANDROID')).toEqual({ KEY: 'a', _IOS_KEY: 'kept', PLAIN: 'p' });
  expect(envFileToObject(source, 'IOS')).toEqual({ KEY: 'i', _IOS_KEY: 'kept', PLAIN: 'later' });
});

test.each<[string, string | undefined, () => unknown, unknown]>([
  ['QUAREL_TIMEOUT_MS', '500', settings.getRouteplannerTimeoutDelay, 500],
  ['QUAREL_TIMEOUT_MS', '0', settings.getRouteplannerTimeoutDelay, 10_000],
  ['SALES_ORDER_SYNC_TIMEOUT_INTERVAL1_SEC', '-1', settings.getTicketingOrderSyncInterval1, 5],
  ['QUAREL_TIMEOUT_MS', 'soon', settings.getRouteplannerTimeoutDelay, 10_000],
  ['SALES_REQUEST_TIMEOUT_MS', undefined, settings.getTicketingRequestTimeout, 10_000],
  ['FEATURE_TICKETING_ENABLED', undefined, settings.isTicketingEnabled, true],
  ['FEATURE_TICKETING_ENABLED', '', settings.isTicketingEnabled, true],
  ['FEATURE_TICKETING_ENABLED', 'true', settings.isTicketingEnabled, true],
  ['FEATURE_TICKETING_ENABLED', '1', settings.isTicketingEnabled, false],
  ['INSTABUG_ENABLED', undefined, settings.isInstabugEnabled, false],
  ['INSTABUG_ENABLED', 'True', settings.isInstabugEnabled, true],
  ['USE_SESSION_HEADER', 'FALSE', settings.useSessionHeader, 'FALSE'],
  ['DEEPLINK_SCHEME', 'velmora', settings.getDeeplinkSchema, 'velmora://'],
])('%s=%s', (key, value, getter, expected) => {
  values[key] = value;
  expect(getter()).toBe(expected);
});

test('a secret setting is deciphered by its name; a plain one is used as it is', () => {
  const host = 'https://planner.example/é';
  const stored = encrypt('QUAREL_HOST', host);
  expect(stored).toMatch(/^[0-9a-f]+$/);
  expect(decrypt('PROFILE_API_HOST', stored)).not.toBe(host);
  for (const value of [stored, host]) {
    values.QUAREL_HOST = value;
    expect(getRouteplannerHost()).toBe(host);
  }
  values.BFF_API_KEY = 'f3d9a1c45b7e8092f3d9a1c45b7e8092';
  expect(getBFFApiKey()).toBe('f3d9a1c45b7e8092f3d9a1c45b7e8092');
});
