import { dailyTrip, period, plannedOn, subscriptionTo } from '@catalogue/examples/subscriptions';
import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import type { Weekday } from '@/i18n/dayNames';
import { buildTravelAlertListData } from './listData';
import { getTravelAlertSubscriptionStatus, showPushNotificationsAlert } from './notifications';
import { getRealtimeWindow } from './realtime';

const wednesdayMorning = getRealtimeWindow(at('06:00'));

test('favourites stand under their next day by departure, and neighbours with the same ends share a header', () => {
  const favourites: [id: string, time: string, to: string, ...days: Weekday[]][] = [
    ['monday', '07:00', 'B', 'monday'],
    ['last', '18:00', 'B', 'wednesday'],
    ['second', '08:00', 'B', 'wednesday', 'friday'],
    ['first', '07:00', 'B', 'wednesday'],
    ['between', '09:00', 'C', 'wednesday'],
    ['over for today', '05:00', 'B', 'wednesday', 'thursday'],
    ['without a day', '07:00', 'B'],
  ];
  const subscriptions = { 'without a trip': subscriptionTo(dailyTrip, { id: 'without a trip' }) };
  const trips = {};
  for (const [id, time, to, ...days] of favourites) {
    const ride = leg(id, station('A', { time: at(time) }), station(to, { time: at(time) + 600_000 }));
    const trip = tripOf([ride], { serviceDays: [period()] });
    Object.assign(trips, { [id]: trip });
    Object.assign(subscriptions, { [id]: subscriptionTo(trip, { id, weekPlanning: plannedOn(...days) }) });
  }

  const list = buildTravelAlertListData(subscriptions, trips, wednesdayMorning).map(({ title, data }) => [
    title,
    ...data.map(
      ({ header, items }) => `${header.destination.name}: ${items.map((item) => item.subscriptionId)}`,
    ),
  ]);
  expect(list).toEqual([
    ['Today', 'B: first,second', 'C: between', 'B: last'],
    ['Tomorrow', 'B: over for today'],
    ['Monday', 'B: monday'],
    ['Date not known', 'Brackwater: without a trip', 'B: without a day'],
  ]);
});

test.each([
  ['granted', true, false, 'subscribed'],
  ['denied', true, true, 'missing_permission'],
  ['blocked', true, true, 'missing_permission'],
  [null, true, false, 'missing_permission'],
  ['denied', false, false, 'unsubscribed'],
  ['granted', false, false, 'unsubscribed'],
] as const)(
  'with the permission %s and alerts %s, the warning is %s',
  (permission, isEnabled, warns, status) => {
    const listed = subscriptionTo(dailyTrip, { id: 'listed', isEnabled });
    const subscriptions = { listed, unlisted: subscriptionTo(dailyTrip, { id: 'unlisted' }) };
    const sections = buildTravelAlertListData({ listed }, { listed: dailyTrip }, wednesdayMorning);
    expect(showPushNotificationsAlert(sections, subscriptions, permission)).toBe(warns);
    expect(getTravelAlertSubscriptionStatus(permission, listed)).toBe(status);
  },
);
