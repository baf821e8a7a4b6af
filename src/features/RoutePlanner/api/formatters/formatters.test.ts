import { runInThisContext } from 'node:vm';
import { at } from '@catalogue/examples/trips';
import { getTime } from '@/utils/dates/format';
import type { Fields } from '@/utils/read';
import { getDelayInMinutes, getExpectedTime } from '../../rules/punctuality';
import { formatJourneyDetails, journeyFormatter } from './legs';
import { fromNevoLocation, locationFormatter } from './places';
import { hexToBits, nevoDurationToSeconds } from './times';
import { tripFormatter, tripListFormatter } from './trips';

const stop = (extId: string, time: string, others?: Fields): Fields => ({
  type: 'ST',
  extId,
  date: '2031-04-09',
  time,
  ...others,
});
const ride = (others?: Fields): Fields => ({
  type: 'JNY',
  Origin: stop('7710001', '08:00:00'),
  Destination: stop('7710002', '08:30:00'),
  Product: { catCode: '2' },
  ...others,
});
const tripWith = (...Leg: Fields[]): Fields => ({ LegList: { Leg } });

test.each<[string, Fields, string | null, string | null]>([
  ['an intercity', {}, 'TRAIN', 'IC_TRAIN'],
  ['a high-speed train', { Product: { catCode: '0' } }, 'TRAIN', 'HSR_TRAIN'],
  ['a replacement bus', { Product: { catCode: '5' } }, 'BUS', 'REPLACEMENT_BUS'],
  ['a white bus', { type: 'WHITE_BUS', Product: { catCode: '9' } }, 'BUS', 'BUS_WHITE'],
  ['an unknown category', { Product: { catCode: '7' } }, null, null],
  ['a product without a category', { Product: { catCode: '' } }, null, null],
  ['a lift in a car', { type: 'KISS', Product: undefined }, 'CAR', null],
  [
    'a change',
    { type: 'WALK', Product: undefined, Destination: stop('7710001', '08:05:00') },
    'TRANSFER',
    null,
  ],
  [
    'a walk between two addresses',
    { type: 'WALK', Product: undefined, Origin: {}, Destination: {} },
    'WALK',
    null,
  ],
])('knows %s', (_, leg, type, subType) => {
  expect(journeyFormatter(ride(leg))).toMatchObject({ type, subType });
});

test.each<[Fields, object]>([
  [
    { type: 'ST', extId: '007710001' },
    { type: 'TRAIN-STOP', country: 'XVE' },
  ],
  [
    { type: 'ST', extId: '510001' },
    { type: 'BUS-STOP', country: undefined },
  ],
  [
    { type: 'ADR', id: 'Marnel%201' },
    { type: 'ADR', id: 'Marnel 1' },
  ],
  [
    { lat: 0, lon: 4 },
    { type: 'CURRENT-LOCATION', coordinates: null },
  ],
  [{ date: '2031-02-31', time: '08:00:00' }, { time: undefined }],
  [
    {
      Notes: {
        Note: [
          { key: 'A', value: 'no' },
          { key: 'R', value: 'yes', type: 'R' },
        ],
      },
    },
    { notes: [{ type: 'REALTIME' }] },
  ],
])('reads the place %j', (place, expected) => {
  expect(locationFormatter(place)).toMatchObject(expected);
});

test('a station that was found by name loses the zeros before its code', () => {
  const place = fromNevoLocation({
    StopLocation: { extId: '007710001', name: 'Oskavell', lat: 45, lon: -33 },
  });
  expect(place).toMatchObject({ extId: '7710001', type: 'TRAIN-STOP', class: 'LOCATION' });
});

test('a trip leaves as planned, arrives as expected, and tells only of its first platform change', () => {
  const moved = { track: '3', rtTrack: '5', rtDate: '2031-04-09' };
  const late = ride({
    Origin: stop('7710001', '08:00:00', { ...moved, rtTime: '08:04:00' }),
    Destination: stop('7710002', '08:30:00', { ...moved, rtTime: '08:33:00' }),
  });
  expect(tripFormatter(tripWith(late))).toMatchObject({
    startTime: at('08:00'),
    endTime: at('08:33'),
    notes: [{ value: 'Platform change', type: 'REALTIME', priority: 999 }],
  });
  expect(tripFormatter(tripWith(ride(), late)).notes).toEqual([]);
});

describe('the ways before, between and after the rides', () => {
  const live = (time: string, rtTime?: string, rtDate = '2031-04-09') =>
    stop('7710001', `${time}:00`, rtTime ? { rtDate, rtTime: `${rtTime}:00` } : {});
  type Time = Parameters<typeof live>;
  const by = (from: Time, to: Time, others?: Fields) =>
    ride({ Origin: live(...from), Destination: live(...to), ...others });
  // Between two addresses, which have no code.
  const way = (from: Time, to: Time, type = 'WALK') =>
    by(from, to, { type, Product: undefined, Origin: { ...live(...from), extId: undefined } });
  const late = by(['08:10', '08:55'], ['08:40', '09:25']);

  test.each<[string, Fields[], string]>([
    ['after a late train: as late', [late, way(['08:40', '09:25'], ['08:50'])], '08:55-09:25 09:25-09:35'],
    [
      'two after each other: both',
      [late, way(['08:40'], ['08:50'], 'BIKE'), way(['08:50'], ['08:52'])],
      '08:55-09:25 09:25-09:35 09:35-09:37',
    ],
    [
      'with a live time of its own: that',
      [late, way(['08:40'], ['08:50', '09:31']), way(['08:50'], ['08:52'])],
      '08:55-09:25 09:25-09:31 09:31-09:33',
    ],
    [
      'before a late train: as planned, whatever the planner adds',
      [way(['08:00', '08:45'], ['08:10']), late],
      '08:00-08:10 08:55-09:25',
    ],
    [
      'before an early bus: as early',
      [way(['08:00'], ['08:06'], 'KISS'), way(['08:06'], ['08:10']), by(['08:10', '08:06'], ['08:40'])],
      '07:56-08:02 08:02-08:06 08:06-08:40',
    ],
    [
      'after an early bus: as planned',
      [by(['08:10', '08:06'], ['08:40', '08:36']), way(['08:40', '08:36'], ['08:50'])],
      '08:06-08:36 08:40-08:50',
    ],
    [
      'between a late train and an early bus: late',
      [late, way(['08:40'], ['08:50']), by(['09:40', '09:36'], ['09:50', '09:46'])],
      '08:55-09:25 09:25-09:35 09:36-09:46',
    ],
    [
      'after a train that is cancelled: as planned, like the train',
      [{ ...late, cancelled: true }, way(['08:40'], ['08:50'])],
      '08:10-08:40 08:40-08:50',
    ],
    [
      'after an arrival that nobody knows: as planned',
      [by(['08:10', '08:55'], ['08:40']), way(['08:40'], ['08:50'])],
      '08:55-08:40 08:40-08:50',
    ],
    [
      'after midnight: on the new day',
      [by(['23:10'], ['23:50', '00:15', '2031-04-10']), way(['23:50'], ['23:55'])],
      '23:10-00:15 00:15-00:20',
    ],
  ])('%s', (_, legs, expected) => {
    const trip = tripFormatter(tripWith(...legs));
    const times = trip.journeys.map(({ departure, destination }) =>
      [departure, destination].map((place) => getTime(getExpectedTime(place))).join('-'),
    );
    expect(times.join(' ')).toBe(expected);
    expect(getTime(trip.endTime)).toBe(expected.slice(-5));
  });
});

test.each([
  ['late in the hour that the clocks repeat', '2031-11-02', '01:50:00', '01:10:00', 20],
  ['early in it', '2031-11-02', '01:50:00', '01:46:00', -4],
  ['late in the hour that they leave out', '2031-03-09', '01:55:00', '03:05:00', 10],
])('a night train is %s', (_, date, time, rtTime, minutes) => {
  runInThisContext("process.env.TZ = 'America/New_York'");
  const place = locationFormatter({ date, time, rtDate: date, rtTime });
  runInThisContext("process.env.TZ = 'UTC'");
  expect(getDelayInMinutes(place)).toBe(minutes);
});

test.each([
  ['a train that arrives at 08:28, and a tight change', '08:28:00', '7710002', undefined],
  ['one that arrives at 08:28, and a walk of five minutes', '08:28:00', '7710003', true],
  ['one that arrives at 08:31', '08:31:00', '7710002', true],
])('says whether the train at 08:30 is missed after %s', (_, rtTime, code, isMissed) => {
  const end = stop('7710002', '08:05:00', { rtTime, rtDate: '2031-04-09' });
  const way = { type: 'WALK', Origin: stop('7710002', '08:05:00'), Destination: stop(code, '08:10:00') };
  const next = ride({ Origin: stop(code, '08:30:00'), reachable: false });
  const { journeys } = tripFormatter(tripWith(ride({ Destination: end }), way, next));
  expect(journeys[2]?.isMissed).toBe(isMissed);
});

test('messages go to the trip or to the leg, each once and the most urgent first', () => {
  const message = (id: string, category: string, tag?: string, channel = 'TIMETABLE'): Fields => ({
    id,
    head: id,
    category,
    tags: tag ? { tag: [tag] } : undefined,
    channel: [{ name: channel }],
  });
  const Message = [
    message('unknown', '7', 'EXT_RES_GLB'),
    message('works', '1', 'EXT_RES_GLB'),
    message('lift', '11', 'EXT_RES_LOC'),
    message('untagged', '2'),
    message('storm', '10', 'EXT_RES_GLB'),
    message('elsewhere', '10', 'EXT_RES_GLB', 'WEBSITE'),
    { ...message('over', '10', 'EXT_RES_GLB'), act: false },
    { ...message('silent', '10', 'EXT_RES_GLB'), head: '' },
  ];
  const { messages, journeys } = tripFormatter(
    tripWith(ride({ Messages: { Message } }), ride({ Messages: { Message } })),
  );
  expect(messages.map(({ id }) => id)).toEqual(['storm', 'untagged', 'works', 'unknown']);
  expect(journeys[0].messages.map(({ id }) => id)).toEqual(['untagged', 'lift']);
});

test('a trip without legs is reported as unreadable', () => {
  expect(() => tripFormatter({})).toThrow(
    expect.objectContaining({ category: 'FAILED_FORMATTING', skipLogging: false }),
  );
});

const told = (others: Fields) => ({
  Messages: { Message: [{ id: 'works', head: 'Works', channel: [{ name: 'TIMETABLE' }], ...others }] },
});
const from = (others: Fields) => ({ Origin: stop('7710001', '08:00:00', others) });

test.each<[string, Fields, object]>([
  [
    'a note without a text',
    { Notes: { Note: [{ key: 'I' }, null, { value: 'Bikes' }] } },
    { notes: [{ value: 'Bikes' }] },
  ],
  ['notes that are no list', { Notes: { Note: { value: 'Bikes' } } }, { notes: [] }],
  [
    'links that lead nowhere',
    told({
      channel: [
        null,
        { name: 'TIMETABLE', url: [null, { name: 'More' }, { name: {}, url: 'https://a.example' }] },
      ],
    }),
    { messages: [{ channel: [{ url: [{ name: undefined, url: 'https://a.example' }] }] }] },
  ],
  ['an odd head', told({ head: ['Works'], text: 'Buses' }), { messages: [{ head: 'Buses', text: null }] }],
  [
    'an empty head',
    told({ head: '', lead: 'Works', text: 'Buses' }),
    { messages: [{ head: 'Works', text: 'Buses' }] },
  ],
  ['an odd text', told({ text: {} }), { messages: [{ head: 'Works', text: null }] }],
  [
    'messages without an id',
    {
      Messages: { Message: ['Works', 'Storm'].flatMap((head) => told({ id: null, head }).Messages.Message) },
    },
    { messages: [{ head: 'Works' }, { head: 'Storm' }] },
  ],
  [
    "a product's odd name",
    { Product: { name: {}, catCode: 2 } },
    { type: 'TRAIN', transport: { name: undefined } },
  ],
  ['a product that is no record', { Product: 'IC' }, { type: null }],
  ["a place's odd name", from({ name: ['Quelmar'] }), { departure: { name: undefined, extId: '7710001' } }],
  ['odd platforms', from({ track: 5, rtTrack: {} }), { departure: { track: '5', rtTrack: null } }],
  [
    'news of a cancelled stop',
    from({ track: '5', rtTrack: '6', rtDate: '2031-04-09', rtTime: '08:12:00', cancelled: true }),
    { departure: { rtTime: undefined, track: '5', rtTrack: null } },
  ],
  ['an id that cannot be decoded', from({ type: 'ADR', id: '100%' }), { departure: { id: null } }],
  ['an odd direction', { direction: { value: 'Quelmar' } }, { direction: null }],
  ['an odd reference', { JourneyDetailRef: { ref: {} } }, { id: null }],
  ['an odd duration', { duration: 'long' }, { duration: null }],
  ['a flag that is none', { cancelled: 'false' }, { cancelled: false }],
])('a leg with %s loses only that', (_, odd, read) => {
  expect(tripFormatter(tripWith(ride(odd)))).toMatchObject({ startTime: at('08:00'), journeys: [read] });
});

test('a trip with a leg that cannot be read is left out of the list, and whole', () => {
  const Trip = [tripWith(ride(), ride({ Origin: null })), null, { ...tripWith(ride()), ctxRecon: 'good' }];
  expect(tripListFormatter({ Trip }).trips).toMatchObject([{ ctxRecon: 'good' }]);
});

test.each([
  [null, undefined],
  [{ Stop: 'none' }, undefined],
  [{ Stop: [{}, {}, null] }, ['DEPARTURE', 'STOP']],
])('a run with the stops %j keeps its direction', (Stops, roles) => {
  const { stops, direction } = formatJourneyDetails({
    Stops,
    Directions: { Direction: [{ value: 'Quelmar' }] },
  });
  expect([stops?.map((place) => place.class), direction]).toEqual([roles, 'Quelmar']);
});

test('a run shows departures, and at its last stop the arrival', () => {
  const calling = (arrTime: string, depTime: string) => ({
    ...{ arrDate: '2031-04-09', arrTime, arrTrack: 'in' },
    ...{ depDate: '2031-04-09', depTime, depTrack: 'out' },
  });
  const Stop = [
    calling('07:58:00', '08:00:00'),
    calling('08:10:00', '08:12:00'),
    calling('08:30:00', '08:40:00'),
  ];
  expect(formatJourneyDetails({ ref: 'run', Stops: { Stop } })).toMatchObject({
    transport: null,
    stops: [
      { class: 'DEPARTURE', time: at('08:00'), track: 'out' },
      { class: 'STOP', time: at('08:12'), arrTime: at('08:10') },
      { class: 'DESTINATION', time: at('08:30'), track: 'in' },
    ],
  });
});

test.each([
  ['PT1H23M', 4980],
  ['PT1H5S', 3605],
  ['P1DT2H', 93_600],
  ['P1D', 86_400],
])('%s are %d seconds', (duration, seconds) => expect(nevoDurationToSeconds(duration)).toBe(seconds));

test.each([
  ['0Fc', '000011111100'],
  ['0G', ''],
  [undefined, ''],
])('the service days %s are "%s"', (hex, bits) => expect(hexToBits(hex)).toBe(bits));
