import { dailyTrip, plannedOn, subscriptionTo } from '@catalogue/examples/subscriptions';
import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import type { Journey, Location } from '@/features/RoutePlanner/records';
import type { Weekday } from '@/i18n/dayNames';
import { isTripDisrupted } from './disruption';
import { getNextPlannedDay, isRealtimeInfoDue } from './realtimeInfo';

test.each<[Weekday[], string, Weekday | undefined, boolean]>([
  [['wednesday'], '2031-04-09', 'wednesday', true],
  [['monday', 'saturday'], '2031-04-09', 'saturday', false],
  [['tuesday'], '2031-04-09', 'tuesday', false],
  [['tuesday', 'wednesday'], '2031-04-08', 'tuesday', false],
  [[], '2031-04-09', undefined, false],
])("Wednesday's trip, planned on %j: on %s the next day is %s, news due: %s", (days, today, next, isDue) => {
  const subscription = subscriptionTo(dailyTrip, { weekPlanning: plannedOn(...days), isEnabled: false });
  const now = at('23:30', today);
  expect(getNextPlannedDay(subscription, now)).toBe(next);
  expect(isRealtimeInfoDue(subscription, dailyTrip, now)).toBe(isDue);
});

const between = (departure: number, arrival: number) =>
  tripOf([leg('1', station('A', { time: departure }), station('B', { time: arrival }))]);
const thursday = '2031-04-10';
const overMidnight = between(at('23:50'), at('00:20', thursday));
const afterMidnight = between(at('00:30', thursday), at('01:00', thursday));

test.each([
  ['until it has arrived', overMidnight, at('00:19', thursday), at('00:21', thursday)],
  ['from four hours before it leaves', afterMidnight, at('20:31'), at('20:29')],
])('on the other side of midnight, news of a trip is due %s', (_, trip, due, notDue) => {
  const isDue = (now: number) => isRealtimeInfoDue(subscriptionTo(trip), trip, now);
  expect([isDue(due), isDue(notDue)]).toEqual([true, false]);
});

type News = Partial<Journey> & { from?: Partial<Location>; to?: Partial<Location> };

test.each<[string, News, boolean]>([
  ['leaves 59 seconds late', { from: { rtTime: at('08:00') + 59_000 } }, false],
  ['leaves a minute late', { from: { rtTime: at('08:01') } }, true],
  ['arrives early', { to: { rtTime: at('08:58') } }, false],
  ['arrives late', { to: { rtTime: at('09:02') } }, true],
  ['keeps its platform', { from: { track: '4', rtTrack: '4' } }, false],
  ['leaves from another platform', { from: { track: '4', rtTrack: '5' } }, true],
  ['arrives at another platform', { to: { track: '4', rtTrack: '5' } }, false],
  ['is partly cancelled', { partCancelled: true }, true],
  ['leaves out its first stop', { from: { cancelled: true } }, true],
])(
  'whether a train that %s is disrupted, which it never is once it has arrived',
  (_, { from, to, ...news }, isDisrupted) => {
    const ends = [
      station('A', { time: at('08:00'), ...from }),
      station('B', { time: at('09:00'), ...to }),
    ] as const;
    const trip = tripOf([leg('1', ...ends, news)]);
    expect(isTripDisrupted(trip, true, at('08:30'))).toBe(isDisrupted);
    expect(isTripDisrupted(trip, true, at('09:02'))).toBe(false);
  },
);
