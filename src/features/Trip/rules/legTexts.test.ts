import { at, leg, ownWay, station } from '@catalogue/examples/trips';
import { JourneyType } from '@/features/RoutePlanner/records';
import { getOwnWayText, sayStop } from './legTexts';

const { WALK, BIKE, CAR, TAXI } = JourneyType;

jest.mock('@/platform/locale', () => ({ decimalSeparator: () => ',' }));

test.each([
  [WALK, '08:08', 650, '8 min on foot (650 m)'],
  [WALK, '08:08', null, '8 min on foot'],
  [WALK, '08:00', 20, undefined],
  [BIKE, '08:08', 1260, '8 min by bike (1,3 km)'],
  [BIKE, '08:08', 999, '8 min by bike (999 m)'],
  [BIKE, '08:08', null, '8 min by bike'],
  [CAR, '08:08', 640, '8 min by car (0,6 km)'],
  [CAR, '08:08', null, '8 min'],
  [TAXI, '08:08', 4000, undefined],
])('%s from 08:00 to %s over %s m reads %j', (type, arrival, metres, text) => {
  const way = ownWay(type, station('A', { time: at('08:00') }), station('B', { time: at(arrival) }), metres);
  expect(getOwnWayText(way)).toBe(text);
});

test.each([
  [{}, {}, '08:10 stop at Oskavell'],
  [{ arrTime: at('08:08'), rtTime: at('08:10') }, {}, '08:10 stop at Oskavell'],
  [{ rtTime: at('08:08') }, {}, '08:08, 2 minutes early, stop at Oskavell'],
  [{ rtTime: at('08:15') }, {}, '08:15, 5 minutes late, stop at Oskavell'],
  [{ cancelled: true }, { partCancelled: true }, 'Cancelled stop. 08:10 stop at Oskavell'],
  [{}, { partCancelled: true }, '08:10 stop at Oskavell'],
  [{}, { cancelled: true }, 'Cancelled stop. 08:10 stop at Oskavell'],
])('a stop with %j of a leg with %j is spoken as %j', (news, newsOfLeg, spoken) => {
  const stop = station('Oskavell', { time: at('08:10'), ...news });
  expect(sayStop(stop, leg('1', station('A'), station('B'), newsOfLeg))).toBe(spoken);
});
