import { subscriptionTo } from '@catalogue/examples/subscriptions';
import { leg, ownWay, station, tripOf } from '@catalogue/examples/trips';
import { JourneyType, LocationType } from '@/features/RoutePlanner/records';
import { findSubscriptionForTrip, findSubscriptionsForTrip, followsTrip } from './matching';

const [a, b, c, d] = [station('A'), station('B'), station('C'), station('D')];
const address = (name: string) => station(name, { type: LocationType.ADR, extId: null });
const toAddress = (name: string) => tripOf([leg('2', b, c), ownWay(JourneyType.WALK, c, address(name))]);
const byBus = tripOf([leg('2', b, c, { type: JourneyType.BUS, transport: { num: '2', catCode: '9' } })]);

const trips = {
  twoTrains: tripOf([leg('1', a, b), leg('2', b, c)]),
  further: tripOf([leg('2', b, d)]),
  second: tripOf([leg('2', b, c)]),
  home: toAddress('Mill Lane 4'),
  work: toAddress('Quay 12'),
};
const subscriptions = Object.entries(trips).map(([id, trip]) => subscriptionTo(trip, { id }));

test.each(Object.entries(trips))('of favourites that share a train, "%s" finds its own', (id, trip) => {
  expect(findSubscriptionForTrip(subscriptions, trip)?.id).toBe(id);
  expect(subscriptions.filter((one) => followsTrip(one, trip)).map((one) => one.id)).toEqual([id]);
});

test.each([
  ['a part of a favourite', tripOf([leg('1', a, b)]), ['twoTrains']],
  ['other ends', tripOf([leg('2', a, d)]), Object.keys(trips)],
  ['a train more', tripOf([leg('2', b, a), leg('3', a, c)]), []],
  ['a bus of the same number', byBus, []],
])('a trip with %s is found by its trains alone', (_, trip, expected) => {
  expect(findSubscriptionsForTrip(subscriptions, trip).map(({ id }) => id)).toEqual(expected);
  expect(findSubscriptionForTrip(subscriptions, trip)?.id).toBe(expected[0]);
  expect(subscriptions.some((one) => followsTrip(one, trip))).toBe(false);
});
