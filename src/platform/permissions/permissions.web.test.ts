import type { PermissionStatus } from './types';

type Answer = 'yes' | 'never' | 'closed';

const watchPosition = jest.fn();

/** The traveller reads the question for 15 seconds, and then the position takes ten more. */
function openBrowser(name: 'Chromium' | 'Safari 18', answer: Answer) {
  const isChromium = name === 'Chromium';
  const permission = { state: 'prompt', onchange: () => {} };
  const set = (state: string) => {
    if (!isChromium) return;
    permission.state = state;
    permission.onchange();
  };
  const getCurrentPosition: Geolocation['getCurrentPosition'] = (found, failed, { timeout = 0 } = {}) => {
    const fail = (code: number) => failed?.({ code, PERMISSION_DENIED: 1 } as GeolocationPositionError);
    const startClock = () => timeout < 60_000 && setTimeout(fail, timeout, 3);
    if (isChromium) startClock();
    setTimeout(() => {
      if (answer !== 'closed') set(answer === 'yes' ? 'granted' : 'denied');
      if (answer !== 'yes') return fail(1);
      if (!isChromium) startClock();
      setTimeout(found, 10_000);
    }, 15_000);
  };
  const navigator = {
    geolocation: { getCurrentPosition, watchPosition },
    permissions: { query: async () => permission },
    ...(isChromium && { userAgentData: {} }),
  };
  Object.defineProperty(globalThis, 'navigator', { value: navigator, configurable: true });
  return { forget: () => set('prompt') };
}

jest.mock('.', () => jest.requireActual('./index.web'));
beforeEach(() => {
  jest.resetModules();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

/** The answer, and what holds once the browser has forgotten a yes that was for this time; a watch must not ask anew. */
test.each<['Chromium' | 'Safari 18', Answer, PermissionStatus, PermissionStatus]>([
  ['Chromium', 'yes', 'granted', 'denied'],
  ['Chromium', 'never', 'blocked', 'denied'],
  ['Chromium', 'closed', 'denied', 'denied'],
  ['Safari 18', 'yes', 'granted', 'granted'],
  ['Safari 18', 'never', 'denied', 'denied'],
])('in %s, "%s" counts as soon as it is said, and not before', async (name, answer, expected, later) => {
  const browser = openBrowser(name, answer);
  const { check, request } = jest.requireActual<typeof import('./index.web')>('./index.web');
  const told = jest.fn();
  request('location').then(told);
  await jest.advanceTimersByTimeAsync(14_999);
  expect(told).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(2);
  expect(told).toHaveBeenCalledWith(expected);
  browser.forget();
  expect(await check('location')).toBe(later);

  const { position } = jest.requireActual<typeof import('../position/index.web')>('../position/index.web');
  position.watch({ highAccuracy: true, distanceFilter: 15, interval: 1, fastestInterval: 1 }, () => {});
  await jest.advanceTimersByTimeAsync(0);
  expect(watchPosition).toHaveBeenCalledTimes(later === 'granted' ? 1 : 0);
});
