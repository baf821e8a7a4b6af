import { subscriptionTo } from '@catalogue/examples/subscriptions';
import { at, leg, ownWay, station, tripOf } from '@catalogue/examples/trips';
import { JourneyType, LocationType, type Trip } from '@/features/RoutePlanner/records';
import { findOwnSubscription, findSubscriptionForTrip, findSubscriptionsForTrip } from './matching';

const [a, b, c, d] = [station('A'), station('B'), station('C'), station('D')];
const address = (name: string) => station(name, { type: LocationType.ADR, extId: null });
const toAddress = (name: string) => tripOf([leg('2', b, c), ownWay(JourneyType.WALK, c, address(name))]);
const byTram = (time: string) =>
  tripOf([
    leg('7', station('A', { time: at(time) }), b, { type: JourneyType.TRAM, transport: { catCode: '10' } }),
    leg('2', b, c),
  ]);
const byBus = tripOf([leg('2', b, c, { type: JourneyType.BUS, transport: { num: '2', catCode: '9' } })]);

const trips: Record<string, Trip> = {
  twoTrains: tripOf([leg('1', a, b), leg('2', b, c)]),
  further: tripOf([leg('2', b, d)]),
  second: tripOf([leg('2', b, c)]),
  home: toAddress('Mill Lane 4'),
  work: toAddress('Quay 12'),
  onFoot: tripOf([ownWay(JourneyType.WALK, a, b), leg('2', b, c)]),
  earlyTram: byTram('08:09'),
  lateTram: byTram('08:19'),
};
for (const [id, trip] of Object.entries(trips)) trips[id] = { ...trip, ctxRecon: id };
const subscriptions = Object.entries(trips).map(([id, trip]) => subscriptionTo(trip, { id }));

const find = (trip: Trip) => [
  findOwnSubscription(subscriptions, trips, trip)?.id,
  findSubscriptionForTrip(subscriptions, trips, trip)?.id,
];

test.each(Object.entries(trips))('of favourites that share a train, "%s" finds its own', (id, trip) => {
  expect(find({ ...trip, ctxRecon: 'written anew' })).toEqual([id, id]);
});

test.each([
  ['a part of a favourite', tripOf([leg('1', a, b)]), ['twoTrains']],
  ['other ends', tripOf([leg('2', a, d)]), Object.keys(trips)],
  ['a train more', tripOf([leg('2', b, a), leg('3', a, c)]), []],
  ['a bus of the same number', byBus, []],
])('a trip with %s is found by its trains alone', (_, trip, expected) => {
  expect(findSubscriptionsForTrip(subscriptions, trip).map(({ id }) => id)).toEqual(expected);
  expect(find(trip)).toEqual([undefined, expected[0]]);
});

test('without its stored trip, a favourite is known by its context', () => {
  const [subscription] = subscriptions;
  const { twoTrains } = trips;
  const isFound = (trip: Trip) => findOwnSubscription(subscriptions.slice(0, 1), {}, trip) === subscription;
  expect(
    [twoTrains, { ...twoTrains, ctxRecon: 'written anew' }].map((trip) => isFound(trip as Trip)),
  ).toEqual([true, false]);
});
