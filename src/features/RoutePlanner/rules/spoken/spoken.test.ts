import { at, leg, ownWay, station, tripOf } from '@catalogue/examples/trips';
import { setI18nConfig } from '@/i18n/translate';
import type { Journey, Location, Trip } from '../../records';
import { generateTripDetailAccessibilityValues } from './leg';
import { generateTripItemAccessibilityValues } from './trip';

const call = (name: string, time: string, others?: Partial<Location>) =>
  station(name, { time: at(time), ...others });
const row = (trip: Trip) => generateTripItemAccessibilityValues(trip).accessibilityLabel;

afterEach(() => setI18nConfig('en'));

test.each<[string, Trip['journeys'], string]>([
  [
    'a direct train',
    [leg('1', call('A', '10:00', { track: '3' }), call('B', '11:25'))],
    'From 10:00 to 11:25. 1 hour and 25 minutes travel time. 0 changes. Direct Train. Departure from Platform 3',
  ],
  [
    'a late train and a replacement bus',
    [
      leg('1', call('A', '10:00', { rtTime: at('10:01') }), call('B', '10:20')),
      ownWay('TRANSFER', call('B', '10:20'), call('B', '10:25')),
      leg('2', call('B', '10:25'), call('C', '10:45'), { type: 'BUS', subType: 'REPLACEMENT_BUS' }),
    ],
    'Departure 1 minute late, at 10:01. Arrival at 10:45. 45 minutes travel time. 1 change. IC train, Bus',
  ],
  [
    'a walk from a train to a metro, which is one',
    [
      leg('1', call('A', '10:00'), call('B', '10:20')),
      ownWay('WALK', call('B', '10:20'), call('C', '10:22')),
      leg('', call('C', '10:25'), call('D', '10:45'), { type: 'METRO', subType: null }),
    ],
    'From 10:00 to 10:45. 45 minutes travel time. 1 change. IC train, Walk, Metro',
  ],
  [
    'a walk to the station, which is no change',
    [
      ownWay('WALK', call('A', '09:55'), call('B', '10:00'), 400),
      leg('1', call('B', '10:00'), call('C', '10:30')),
    ],
    'From 09:55 to 10:30. 35 minutes travel time. 0 changes. Walk for 400m, IC train',
  ],
  [
    'a walk of unknown length',
    [
      ownWay('WALK', call('A', '09:55'), call('B', '10:00')),
      leg('1', call('B', '10:00'), call('C', '10:30')),
    ],
    'From 09:55 to 10:30. 35 minutes travel time. 0 changes. Walk, IC train',
  ],
  [
    'a way by bike from where the train no longer stops',
    [
      leg('1', call('A', '10:00'), call('B', '10:30', { cancelled: true })),
      ownWay('BIKE', call('B', '10:30', { cancelled: true }), call('C', '10:40')),
    ],
    'Cancelled stop, B. From 10:00 to 10:40. 40 minutes travel time. 0 changes. IC train, Bike',
  ],
  [
    'a cancelled train',
    [leg('1', call('A', '10:00', { cancelled: true }), call('B', '12:00'))],
    'Train cancelled. From 10:00 to 12:00. 2 hours travel time. 0 changes. Direct Train',
  ],
])('a row says %s', (_, legs, label) => expect(row(tripOf(legs))).toBe(label));

test('the travel time is all in the language of the app, days included', async () => {
  await setI18nConfig('de');
  const trip = tripOf([leg('1', call('A', '10:00'), station('B', { time: at('12:05', '2031-04-10') }))]);
  expect(row(trip)).toContain('1 Tag, 2 Stunden und 5 Minuten');
});

test('a late only leg says its delays, and no platform where there is none', () => {
  const from = call('A', '10:00', {
    rtTime: at('11:15'),
    track: '3',
    rtTrack: '5',
    CommercialInfo: { Occupancy: { Level: 3 } },
  });
  const spoken = generateTripDetailAccessibilityValues(
    leg('1', from, call('B', '11:00', { rtTime: at('12:10') })),
    1,
    true,
    false,
  );
  expect(spoken).toEqual({
    departure: {
      accessibilityLabel:
        'Delay of 75 minutes. Now leaving at 11:15. Take IC train 1 towards B. Departure from A station at Platform 5. Occupancy: full',
      accessibilityActions: [{ name: 'detail', label: 'Show journey info' }],
    },
    destination: {
      accessibilityLabel: 'Delay of 70 minutes. Expected arrival at 12:10. Arrival at B station',
    },
  });
});

test.each<[string, Partial<Location>, Partial<Location>, Partial<Journey>, RegExp, RegExp]>([
  ['that is cancelled as a whole', {}, {}, { cancelled: true }, /^Train cancelled/, /^Train cancelled/],
  ['that starts later on', { cancelled: true }, {}, { partCancelled: true }, /^Train cancelled/, /^11:00/],
  ['that ends too soon', {}, { cancelled: true }, { partCancelled: true }, /^10:00/, /^Cancelled stop/],
  [
    'that catches up',
    { rtTime: at('10:05') },
    { rtTime: at('11:00') },
    {},
    /^Delay of 5 minutes/,
    /^11:00\. On time/,
  ],
  [
    'that is early',
    { rtTime: at('09:56') },
    { rtTime: at('10:58') },
    {},
    /^4 minutes early\. Now leaving at 09:56/,
    /^11:00\. Arrival/,
  ],
])('a leg %s says so at the end that shows it', (_, start, end, others, atStart, atEnd) => {
  jest.useFakeTimers({ now: at('09:00') });
  const ride = leg('1', call('A', '10:00', start), call('B', '11:00', end), others);
  const spoken = generateTripDetailAccessibilityValues(ride, 2, false, false);
  expect(spoken?.departure.accessibilityLabel).toMatch(atStart);
  expect(spoken?.destination.accessibilityLabel).toMatch(atEnd);
});
