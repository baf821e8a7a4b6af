import { at, leg, ownWay, station, tripOf } from '@catalogue/examples/trips';
import { ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { Journey, Location, Trip } from '../records';
import { getBuyOffer } from './buyOffer';
import { groupTripsByDay } from './days';
import { getTravelTimeText } from './duration';
import { InternationalTicketingLink } from './international';
import { filterStopsBetweenRange } from './legs';
import { isLocationEqual } from './places';
import { showOnTimeTrip } from './punctuality';
import { reaches, withRenewedTrips } from './renewal';
import { getSaleStart, withSaleNotice } from './saleNotice';
import { isSameTrip, replaceTrip } from './sameTrip';
import { mayBeTooStrict } from './searchFailure';
import { getLinkedDate } from './searchLink';
import { getTransportOptions, withHighSpeedAbroad } from './transportKinds';

const call = (name: string, time: string, day?: string) => station(name, { time: at(time, day) });
const address = (name: string): Location => ({ type: 'ADR', class: 'LOCATION', name, id: name, extId: null });
const abroad = station('Fennorá', { extId: '6300001', country: undefined });
const direct = (day?: string) => tripOf([leg('1', call('A', '08:00', day), call('C', '09:00', day))]);

describe('the same trip', () => {
  const via = (second: string, end = 'C', day?: string) =>
    tripOf(
      [
        leg('1', call('A', '08:00', day), call('B', '08:30', day)),
        leg(second, call('B', '08:40', day), call(end, '09:00', day)),
      ],
      {
        ctxRecon: `${second}${end}${day}`,
        heardAt: 0,
      },
    );
  const firstBy = (type: 'WALK' | 'METRO', time: string) => {
    const ends = [call('A', time), call('B', '08:30')] as const;
    const first =
      type === 'WALK' ? ownWay(type, ...ends) : leg('', ...ends, { type, transport: { catCode: '8' } });
    return tripOf([first, leg('3212', call('B', '08:40'), call('C', '09:00'))], { ctxRecon: type + time });
  };
  const walk = () => tripOf([ownWay('WALK', call('A', '08:00'), call('C', '09:00'))], { ctxRecon: null });

  test.each([
    ['a new context for the same trains', via('2'), { ...via('2'), ctxRecon: 'new' }, true],
    ['one shared train', via('2'), via('3'), false],
    ['only the first of its trains', via('2'), direct(), false],
    ['another destination', via('2'), via('2', 'D'), false],
    ['another day', via('2'), via('2', 'C', '2031-04-10'), false],
    [
      'another day under the same context',
      via('2'),
      { ...via('2', 'C', '2031-04-10'), ctxRecon: '2Cundefined' },
      false,
    ],
    [
      'the same train after a ride instead of a walk',
      firstBy('WALK', '08:02'),
      firstBy('METRO', '08:09'),
      false,
    ],
    ['a walk that begins at another time', firstBy('WALK', '08:02'), firstBy('WALK', '08:03'), true],
    ['a metro at another time', firstBy('METRO', '08:09'), firstBy('METRO', '08:19'), false],
    ['no trains and no context', walk(), walk(), false],
  ])('%s', (_, one, other, isSame) => expect(isSameTrip(one, other)).toBe(isSame));

  test('only the trip itself is replaced, in its place and under its number', () => {
    const twin = { ...via('2'), ctxRecon: 'twin' };
    const list = [via('3'), twin, { ...via('2'), idx: 7 }];
    expect(replaceTrip(list, { ...via('2'), duration: 1 })).toEqual([
      via('3'),
      twin,
      { ...list[2], duration: 1 },
    ]);
    expect(replaceTrip(list, direct())).toBeNull();
  });

  test.each([
    ['their own contexts', ['2 first', '1 first']],
    ['new ones', ['1 second', '2 second']],
    ['one of each', ['2 second', '1 first']],
  ])('two buses of the same minute keep a row each under %s', (_, answers) => {
    const bus = (ctxRecon: string) =>
      tripOf([leg(ctxRecon.charAt(0), call('A', '08:00'), call('B', '08:30'), { type: 'BUS' })], {
        ctxRecon,
      });
    const rows = [bus('1 first'), bus('2 first')];
    expect(reaches([bus('1 second')], rows, false)).toBe(false);
    const renewed = withRenewedTrips(rows, rows, answers.map(bus), at('07:55'));
    expect(renewed.map(({ ctxRecon }) => ctxRecon)).toEqual([...answers].sort());
  });
});

test.each<[string, Partial<Journey>, string, boolean]>([
  ['late and then punctual', {}, '08:10', true],
  ['arrived already', {}, '09:01', false],
  ['punctual all the way', { departure: call('A', '08:00') }, '08:10', false],
  ['cancelled', { cancelled: true }, '08:10', false],
  ['a bus', { type: 'BUS' }, '08:10', false],
  ['out of reach', { reachable: false }, '08:10', false],
  ['late, with an arrival that nobody knows', { destination: call('C', '09:00') }, '08:10', false],
])('"On time" for a trip that is %s', (_, changes, now, isShown) => {
  const [start, end] = [call('A', '08:00'), call('C', '09:00')];
  const late = leg('1', { ...start, rtTime: at('08:03') }, { ...end, rtTime: end.time }, changes);
  expect(showOnTimeTrip(tripOf([late]), at(now))).toBe(isShown);
});

test.each([
  [2700, '45 min'],
  [3570, '1 hour 0 min'],
  [7500, '2 hours 5 min'],
  [90_000, '1 day 1 hour 0 min'],
  [null, '0 min'],
])('%s seconds read "%s"', (duration, text) =>
  expect(getTravelTimeText({ ...direct(), duration })).toBe(text),
);

test('two addresses are not the same place for both lacking a code', () => {
  expect(isLocationEqual(address('Marnel 1'), address('Quendrel 24'))).toBe(false);
  expect(isLocationEqual(address('Marnel 1'), address('Marnel 1'))).toBe(true);
});

test.each([
  ['B', 'D', 'C'],
  ['B', 'X', 'CDE'],
  ['X', 'D', ''],
])('between %s and %s lie "%s"', (from, to, between) => {
  const stops = filterStopsBetweenRange(
    [...'ABCDE'].map((name) => station(name)),
    station(from),
    station(to),
  );
  expect(stops.map(({ name }) => name).join('')).toBe(between);
});

test.each([
  [station('B'), true, 'TRAIN'],
  [station('B'), false, 'BUS,TRAIN'],
  [address('Marnel 1'), true, 'BUS,TRAIN,TRAM,METRO'],
  [address('Marnel 1'), false, 'BUS,TRAIN'],
  [abroad, true, 'TRAIN,HIGHSPEED'],
])(
  'the kinds of transport follow the ends until the traveller chooses (%#)',
  (destination, isAutoDefineRPOptions, expected) => {
    const routeData = { departure: station('A'), destination };
    const kinds = getTransportOptions({
      isAutoDefineRPOptions,
      routeData,
      defaultTransportOptions: ['BUS', 'HIGHSPEED', 'TRAIN'],
    });
    expect(withHighSpeedAbroad(kinds, [routeData.departure, destination]).join()).toBe(expected);
  },
);

test('tickets are on sale until the end of the thirtieth day', () => {
  const now = at('08:00');
  const walk = ownWay('WALK', { ...address('Marnel 1'), time: at('23:40', '2031-05-09') }, station('A'));
  const leaving = (time: string, day: string) => tripOf([walk, leg('1', call('A', time, day), station('C'))]);
  const tooFar = leaving('00:00', '2031-05-10');
  expect(getSaleStart(leaving('23:59', '2031-05-09'), now)).toBeNull();
  expect(getSaleStart(tooFar, now)).toBe(at('00:00', '2031-04-10'));

  const noticed = withSaleNotice(tooFar, now);
  expect(withSaleNotice(noticed, now).messages).toMatchObject([{ category: '0' }]);
  expect(withSaleNotice(tooFar, now)).toBe(noticed);
  const onFoot = tripOf([ownWay('WALK', call('A', '08:00', '2031-05-10'), station('C'))]);
  expect(withSaleNotice(onFoot, now)).toBe(onFoot);
});

describe('a ticket', () => {
  const border = station('Ulverant', { extId: '6300002', country: 'XFE' });
  const beyond = station('Nowhere', { type: 'BUS-STOP', extId: '3400001', country: undefined });
  const street = station('Street', { type: 'BUS-STOP', extId: '510001', country: undefined });
  const [a, b, door] = [station('A'), station('B'), address('Marnel 1')];
  const bus = (from: Location, to: Location) => leg('5', from, to, { type: 'BUS', subType: 'BUS_WHITE' });
  const replacement = (from: Location, to: Location) =>
    leg('6', from, to, { type: 'BUS', subType: 'REPLACEMENT_BUS' });

  test.each<[string, boolean | undefined, Trip['journeys']]>([
    ['by way of another country', false, [leg('1', a, border), leg('2', border, b)]],
    [
      'the same way between addresses',
      false,
      [ownWay('WALK', door, a), leg('1', a, border), leg('2', border, b), ownWay('WALK', b, door)],
    ],
    ['to the border, and on by bus', false, [leg('1', a, b), bus(b, border)]],
    ['to an address abroad', true, [leg('1', a, border), ownWay('WALK', border, door)]],
    ['from abroad, with a change at home', true, [leg('1', border, a), leg('2', a, b)]],
    ['abroad all the way', true, [leg('1', border, beyond)]],
    ['to a country that nobody knows', true, [leg('1', a, b), leg('2', b, beyond)]],
    [
      'from a station without a code',
      false,
      [leg('1', station('C', { extId: null, country: undefined }), b)],
    ],
    ['across the border by replacement bus', true, [replacement(a, border)]],
    ['by replacement bus from the street, then by train', false, [replacement(street, a), leg('1', a, b)]],
    ['by bus alone', undefined, [bus(a, border)]],
  ])('%s is sold abroad: %s', (_, isAbroad, journeys) =>
    expect(getBuyOffer(tripOf(journeys), at('08:00'))?.isInternational).toBe(isAbroad),
  );
});

test('trips are grouped by day, the earliest first', () => {
  const trips = ['2031-04-11', '2031-04-09', '2031-04-08', '2031-04-10', '2031-04-09'].map(direct);
  expect(groupTripsByDay(trips, at('23:59')).map(({ title, data }) => [title, data.length])).toEqual([
    ['Departure on 08/04/2031', 1],
    ['Today', 2],
    ['Next departure: tomorrow', 1],
    ['Next departure: 11/04/2031', 1],
  ]);
  expect(groupTripsByDay([direct()], at('08:00'))).toMatchObject([{ title: null }]);
});

describe('the booking page', () => {
  const leaving = (time: string, day?: string) =>
    leg('1', station('Quelmar', { extId: '7730001', time: at(time, day) }), abroad);
  const home = { ...address('Marnel 1'), time: at('23:50') };

  test.each<[string, Trip, string]>([
    [
      'its ends and time',
      tripOf([leaving('08:15')]),
      '/de/buchen/velmora?originUIC=007730001&destUIC=006300001&outbound=09%2F04%2F2031&outboundt=9&outboundtp=DepartureTime&',
    ],
    ['an odd hour', tripOf([leaving('13:40')]), 'outboundt=13&'],
    ['the last hours', tripOf([leaving('23:00')]), 'outboundt=21&'],
    [
      'the train after a walk that begins the day before',
      tripOf([ownWay('WALK', home, station('Quelmar')), leaving('00:30', '2031-04-10')]),
      'outbound=10%2F04%2F2031&outboundt=5&',
    ],
  ])('gets %s', (_, trip, part) => expect(InternationalTicketingLink.formatLink(trip, 'de')).toContain(part));
});

test.each([
  [{ date: '5-3-2031', time: '7:05' }, at('07:05', '2031-03-05')],
  [{ time: '14:30' }, at('14:30')],
  [{ date: '05-03-2031' }, at('08:00', '2031-03-05')],
  [{ date: '31-02-2031' }, null],
  [{ time: '25:00' }, null],
  [{ date: '' }, null],
])('the time of the link %j', (link, expected) => expect(getLinkedDate(link, at('08:00'))).toBe(expected));

test.each([
  [500, 'routeplanner.errors.loc_no_result', true],
  [400, 'routeplanner.errors.loc_no_result', false],
  [500, 'routeplanner.errors.loc_equal', false],
  [503, 'global.errors.undefined', false],
])(
  'a failure with status %d and the text %s blames the travel options: %s',
  (httpStatusCode, messageKey, blames) => {
    expect(
      mayBeTooStrict(new OrvelError(ErrorTypes.RP_FETCH_TRIPS_ERROR, { httpStatusCode, messageKey })),
    ).toBe(blames);
  },
);
