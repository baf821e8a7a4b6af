import { listedStation } from '@catalogue/examples/boards';
import { at } from '@catalogue/examples/trips';
import { getLinkedStart, getNewStart, isInThePast, keyOfTrain, trainsFrom, withinStartBounds } from './board';
import { nearestStations } from './stationList';
import { describeTrain, getBadgeColor } from './trainLook';

const now = at('08:00') + 30_000;
const train = {
  CommercialType: 'IC',
  TrainNumber: '2104',
  DestinationNl: 'Yndaal',
  DestinationFr: 'Yndale',
  OriginNl: 'Sarrowen',
  OriginFr: 'Sarrouen',
  PlannedArrival: at('08:08'),
  PlannedDeparture: at('08:10'),
};

test.each([
  [{ ExpectedDeparture: at('08:15'), Platform: '4' }, '08:10\n+5\nTrack 4'],
  [{ ExpectedDeparture: at('08:10') }, '08:10\n+0'],
  [{ ExpectedDeparture: at('08:08') }, '08:10\n-2'],
  [{ ExpectedDeparture: at('08:15'), State: 'Canceled' }, '08:10\nCANCELED'],
  [{ ExpectedArrival: at('08:15'), Platform: '' }, '08:10'],
  [{ ExpectedDeparture: at('08:15'), PlannedDeparture: undefined, Platform: '4' }, 'Track 4'],
])('a departure with %j is told as %j', (others, told) => {
  expect(describeTrain({ ...train, ...others }, 'DEPARTURES', 'en').spoken).toBe(`IC 2104: Yndale\n${told}`);
});

test.each([
  ['DEPARTURES', 'de', 'Yndaal', '08:10'],
  ['ARRIVALS', 'nl', 'Sarrowen', '08:08'],
  ['ARRIVALS', 'fr', 'Sarrouen', '08:08'],
] as const)('%s in %s name %s at %s', (dac, language, otherEnd, time) => {
  expect(describeTrain(train, dac, language)).toMatchObject({ otherEnd, time });
});

test.each([
  ['DEPARTURES', { ExpectedDeparture: at('08:26') }, true],
  ['DEPARTURES', { ExpectedDeparture: at('08:26'), State: 'Canceled' }, false],
  ['DEPARTURES', { ExpectedArrival: at('08:26') }, false],
  ['DEPARTURES', { PlannedDeparture: at('08:14'), ExpectedDeparture: at('08:11') }, false],
  ['ARRIVALS', { ExpectedArrival: at('08:12') }, true],
  ['ARRIVALS', { ExpectedArrival: at('08:11'), ExpectedDeparture: at('08:26') }, false],
] as const)('at 08:12, the %s with %j are waited for: %s', (dac, others, isShown) => {
  expect(trainsFrom(at('08:12'), [{ ...train, ...others }], dac)).toHaveLength(isShown ? 1 : 0);
});

test.each([
  [true, 'all have gone', ['07:57', '08:02', '08:30'], '08:50'],
  [true, 'the only one that has not is late', ['07:57 09:12', '08:02', '08:30'], '08:50'],
  [false, 'half of them are late', ['07:57 09:12', '08:02'], '08:50'],
  [false, 'one is to come', ['08:02', '08:30', '09:10'], '08:50'],
  [false, 'the traveller has just scrolled there', ['08:02', '08:30'], '09:04'],
  [false, 'there are none', [], '08:50'],
])('at 09:05, a board is in the past: %s, when of the trains in sight %s', (isPast, _, times, since) => {
  const shown = times.map((time) => {
    const [planned = '', expected = planned] = time.split(' ');
    return { ...train, PlannedDeparture: at(planned), ExpectedDeparture: at(expected) };
  });
  const keys = shown.map((entry) => keyOfTrain(entry, 'DEPARTURES'));
  const entries = [...shown, { ...train, PlannedDeparture: at('09:20') }];
  expect(isInThePast(entries, { keys, since: at(since) }, 'DEPARTURES', at('09:05'))).toBe(isPast);
});

test.each([
  ['L', 'L_train_color_01'],
  ['S12', 's_train_color_01'],
  ['BUS', 'bus_color_01'],
  ['THO', 'express_train_color_01'],
  ['TH', 'ic_train_color_01'],
  ['LS', 'ic_train_color_01'],
])('the badge of %s is %s', (CommercialType, color) => {
  expect(getBadgeColor({ ...train, CommercialType })).toBe(color);
});

test.each([
  [{ journeyDate: '24-12-2031', journeyTime: '14:30:00' }, at('14:30', '2031-12-24')],
  [{ journeyDate: '24-12-2031' }, at('00:00', '2031-12-24')],
  [{ journeyTime: '14:30:00', journeyDate: '' }, at('14:30')],
  [{ journeyDate: '31-02-2031', journeyTime: '14:30:00' }, now],
  [{}, now],
])('a link with %j gives its start', (link, start) => {
  expect(getLinkedStart(link, now)).toBe(start);
});

test.each([
  [at('06:00'), at('08:00')],
  [at('17:00') + 30_000, at('17:00')],
  [at('17:00', '2031-05-09'), at('08:00', '2031-05-09')],
])('a picked time is a whole minute within the next thirty days (%#)', (picked, start) => {
  expect(withinStartBounds(picked, now)).toBe(start);
});

test.each([
  ['of then', '08:00', '08:00', '11:01', '11:01'],
  ['asked for with the clock ahead', '18:00', '18:00', '11:00', '11:00'],
  ['for a time that was chosen ahead, and is to come', '18:00', '08:00', '17:00', '18:00'],
  ['for a time that was chosen ahead, and has passed', '18:00', '08:00', '19:00', '19:00'],
])('an old board %s begins anew', (_, startTime, askedAt, time, newStart) => {
  expect(getNewStart(at(startTime), at(askedAt), at(time))).toBe(at(newStart));
});

test('the nearest stations are found however far they are, among those with a place', () => {
  const stations = [900, undefined, 1, 500, 700, -2].map((north) => listedStation(`at ${north}`, north));
  const nearest = (count: number) => nearestStations(stations, { latitude: 45, longitude: -33 }, count);
  expect(nearest(3)).toMatchObject([{ name: 'at 1', distance: 1113 }, { name: 'at -2' }, { name: 'at 500' }]);
  expect(
    nearest(Number.POSITIVE_INFINITY)
      .map(({ name }) => name)
      .slice(3),
  ).toEqual(['at 700', 'at 900']);
});
