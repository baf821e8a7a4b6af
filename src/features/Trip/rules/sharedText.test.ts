import { at, leg, ownWay, station, tripOf } from '@catalogue/examples/trips';
import { BusType, JourneyType } from '@/features/RoutePlanner/records';
import { getCalendarEvent, getSharedText } from './sharedText';

const on = (time: string) => at(time, '2021-06-15');
const a = station('Station A', { time: on('08:05'), track: '3' });
const b = station('Station B', { time: on('08:50'), track: '4', rtTrack: '5' });
const bAgain = station('Station B', { time: on('09:02'), track: '2' });
const c = station('Station C', { time: on('09:40') });

test('writes the trains of a trip, blank for blank', () => {
  const trip = tripOf([
    leg('1234', a, b),
    ownWay(JourneyType.TRANSFER, b, bAgain),
    leg('5678', bAgain, c, { transport: { name: ' S1  5678 ' } }),
  ]);
  const title = 'Journey from Station A to Station C: 15/06/2021 at 08:05';
  const lines = [
    title,
    '',
    'Duration: 1 hour 35 min',
    '',
    'Notice: this itinerary only includes journeys by train.',
    '',
    '      ',
    'IC  1234 to  Station B',
    '      ',
    'Departure 08:05 Station A,  Platform 3',
    '      ',
    'Arrival 08:50 Station B,  Platform 5',
    '',
    '      ',
    'S1  5678 to  Station C',
    '      ',
    'Departure 09:02 Station B,  Platform 2',
    '      ',
    'Arrival 09:40 Station C,  ',
    '',
    'Arrival 15/06/2021 09:40 Station C',
  ];
  expect(getSharedText(trip)).toEqual({ title, subject: title, message: `${lines.join('\n')}\n` });
});

test('warns of a bus that replaces a train, and leaves other buses out', () => {
  const { message } = getSharedText(
    tripOf([
      leg('1234', a, b, { type: JourneyType.BUS, subType: BusType.REPLACEMENT_BUS }),
      leg('5678', bAgain, c, { type: JourneyType.BUS, subType: null }),
    ]),
  );
  expect(message).toContain(
    '\n\nThis train is replaced by a bus. Your train ticket is valid on it.\n      \nIC  1234',
  );
  expect(message).not.toContain('5678');
});

test('a trip without times is shared without them', () => {
  const trip = tripOf([leg('1234', station('Station A'), station('Station C'))]);
  const { title, message } = getSharedText(trip);
  expect(title).toBe('Journey from Station A to Station C');
  expect(message).toMatch(/\nArrival Station C\n$/);
});

test('a late train keeps its planned times; the last line and the calendar have the real arrival', () => {
  const trip = tripOf([leg('1234', { ...a, rtTime: on('08:12') }, { ...c, rtTime: on('09:47') })]);
  const event = getCalendarEvent(trip);
  expect(event.notes).toMatch(/Departure 08:05 .*Arrival 09:40 .*Arrival 15\/06\/2021 09:47 Station C\n$/s);
  expect(event).toMatchObject({
    start: new Date(2021, 5, 15, 8, 5).toISOString(),
    end: new Date(2021, 5, 15, 9, 47).toISOString(),
    location: 'Station A',
  });
});

test('a bus that leaves early is told at its live time, so that nobody misses it', () => {
  const { title, start, notes } = getCalendarEvent(
    tripOf([leg('1234', { ...a, rtTime: on('08:01') }, b, { type: 'BUS', subType: 'REPLACEMENT_BUS' })]),
  );
  expect([title, start]).toEqual([
    'Journey from Station A to Station B: 15/06/2021 at 08:01',
    new Date(2021, 5, 15, 8, 1).toISOString(),
  ]);
  expect(notes).toContain('Departure 08:01 Station A');
});
