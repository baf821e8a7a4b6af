import { isTagAnalyticsEnabled } from '@/config/settings';
import { debugLog } from '@/utils/debugLog';
import { eventTracking, eventTrackingNew, initUser, logLocation } from './analytics';
import { analyticsService } from './analyticsService';
import { Events } from './events';

jest.mock('@/config/settings', () => ({ isTagAnalyticsEnabled: jest.fn(() => true) }));
jest.mock('./analyticsService', () => ({
  analyticsService: {
    setUserId: jest.fn(),
    setAttribute: jest.fn(),
    clearAttribute: jest.fn(),
    logEvent: jest.fn(),
    logLocation: jest.fn(),
  },
}));
const service = jest.mocked(analyticsService);

test('no two events share a tag', () => {
  expect(new Set(Object.values(Events)).size).toBe(Object.keys(Events).length);
});

test('details are sent as texts, and an empty text without any', () => {
  eventTracking(Events.PurchaseStatusRetry, { status: 3, paid: false, code: null, track: undefined });
  eventTracking(Events.TripSwap, {});
  expect(service.logEvent.mock.calls).toEqual([
    [Events.PurchaseStatusRetry, { status: '3', paid: 'false', code: 'null', track: 'undefined' }],
    [Events.TripSwap, ''],
  ]);
});

test('a service that throws does no harm to what is counted', () => {
  const warn = jest.spyOn(debugLog, 'warn').mockImplementation(() => {});
  service.logEvent.mockImplementationOnce(() => {
    throw new Error('not ready');
  });
  eventTracking(Events.RoutePlanner);
  expect(warn).toHaveBeenCalledTimes(1);
});

test('nothing is sent while events are switched off or without the consent it needs', () => {
  eventTrackingNew({ eventName: Events.Home }, false);
  logLocation({ latitude: 1, longitude: 2 }, false);
  jest.mocked(isTagAnalyticsEnabled).mockReturnValueOnce(false);
  eventTracking(Events.Home);
  expect(service.logEvent).not.toHaveBeenCalled();
  expect(service.logLocation).not.toHaveBeenCalled();
});

const traveller = { userId: 'device', firstname: 'An', lastname: '', gender: 'FEMALE' };

test.each([
  [
    true,
    [
      ['first_name', 'An'],
      ['gender', 2],
    ],
    ['last_name'],
  ],
  [false, [], ['first_name', 'last_name', 'gender']],
])('with consent %s a traveller is known by %j', (hasConsent, known, forgotten) => {
  initUser(traveller, hasConsent);
  expect(service.setUserId).toHaveBeenCalledWith('device');
  expect(service.setAttribute.mock.calls).toEqual(known);
  expect(service.clearAttribute.mock.calls.flat()).toEqual(forgotten);
});
