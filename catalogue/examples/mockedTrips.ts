/*
 * Builds sample journeys, trips, messages and notes for stories and tests. Most builders start
 * from a full default record and lay the caller's options over it through given, so a caller names
 * only what differs. They nest: a trip holds the default journey, which holds two locations and a
 * transport. MockDetails works differently and turns the table in run into the stops of one long
 * train run.
 */
import { operatorTexts } from '@/config/operator';
import {
  type Journey,
  type JourneyDetails,
  JourneyStatus,
  JourneyType,
  type Location,
  LocationClass,
  LocationType,
  type MessageChannel,
  NoteType,
  type ServiceDays,
  TrainType,
  type Transport,
  type TravelMessage,
  type TravelNote,
  type Trip,
} from '@/features/RoutePlanner/records';
import { randomId } from '@/utils/randomId';
import { type PlaceName, placeCalled } from './network';
import { period } from './subscriptions';
import { ride, transportOf, travel } from './travel';
import { at, leg, tripOf } from './trips';

/* Whole records of which a story changes a field or two. The app itself never loads them. */

export const hashtag = '#RideTogether';

/** From Monday to Friday, in the timetable of 2021. */
export const weekdays: ServiceDays = {
  ...period(`${'0111110'.repeat(52)}0000`, '2020-12-13'),
  planningPeriodEnd: '2021-12-11',
  sDaysR: 'Mo - Fr',
  sDaysI: '13. Dec 2020 until 11. Dec 2021',
};

const hourMs = 3_600_000;
/**
 * Read once, when the module loads, so all records made in a session agree on their times. The
 * departure is two hours after loading and slips into the past if the app stays open longer.
 */
const loadedAt = Date.now();

export const staticDepartureTime = loadedAt + 2 * hourMs;
export const staticArrivalTime = loadedAt + 4 * hourMs;

/** An option that is empty, zero or false leaves the default as it is. */
const given = <Options extends object>(options: Options) =>
  Object.fromEntries(Object.entries(options).filter(([, value]) => value)) as Partial<Options>;

/**
 * The channel has no validity of its own; MockDetails spreads a period over it. Without showUrl
 * the url is null, not an empty list.
 */
export const getMessageChannel = ({ showUrl = false } = {}): MessageChannel => ({
  name: 'TIMETABLE',
  url: showUrl ? [{ name: 'test url', url: `https://${operatorTexts.websiteEn}` }] : null,
  validFromTime: null,
  validToTime: null,
});

/**
 * The category is taken as a number but stored as a string: 3 becomes '3', while a missing
 * category or 0 becomes '11'. It is set last and kept out of options, so the spread can't put a
 * number in its place. A given id replaces the random one.
 */
export const getTravelMessage = ({
  category = 11,
  ...options
}: Partial<Omit<TravelMessage, 'category'>> & { category?: number } = {}): TravelMessage => ({
  id: randomId(),
  head: hashtag,
  text: 'Wash your hands often, and keep your distance on the platform.',
  channel: [getMessageChannel({ showUrl: true })],
  priority: 999,
  ...given(options),
  category: String(category || 11),
});

/**
 * The options come last and win over the defaults, except for empty ones: a priority of 5 replaces
 * 999, but 0 is filtered out by given and leaves 999.
 */
export const getTravelNote = (options: Partial<TravelNote> = {}): TravelNote => ({
  value: hashtag,
  key: 'GA',
  type: NoteType.ATTRIBUTE,
  priority: 999,
  ...given(options),
});

/**
 * Only num follows the option. The other fields still describe 'S1 1968', whatever number is
 * passed.
 */
export const getMockedTransport = ({ transportNumber = '' } = {}): Transport => ({
  ...transportOf('S1 1968'),
  catOut: 'S32',
  num: transportNumber || '1968',
});

/** Only a stop on the way has an arrival and a departure. */
export function getJourneyLocation(options: Partial<Location>): Location {
  const isStop = options.class === LocationClass.STOP;
  // For a stop, one given time fills all four arrival and departure fields, planned and real-time
  // alike. For the other classes the four stay undefined unless the options name them.
  const arrival = isStop ? options.time || staticArrivalTime : undefined;
  const departure = isStop ? options.time || staticDepartureTime : undefined;
  // The options are spread last, so a single field such as rtDepTime can still be set apart from
  // the shared time. A track that is null or empty is dropped by given, and '5' remains.
  return {
    class: LocationClass.DEPARTURE,
    name: 'Yndale',
    type: LocationType.TRAIN_STOP,
    time: staticDepartureTime,
    rtAlighting: options.class === LocationClass.DEPARTURE ? undefined : true,
    rtBoarding: options.class === LocationClass.DESTINATION ? undefined : true,
    arrTime: arrival,
    rtArrTime: arrival,
    depTime: departure,
    rtDepTime: departure,
    cancelled: false,
    notes: [],
    track: '5',
    ...given(options),
  };
}

/**
 * The two ends are fixed, at the static departure and arrival times, and the options are laid over
 * the remaining fields. A distance or duration of 0 can't be passed this way, since given drops it
 * and the default stays.
 */
export const getMockedJourney = (options: Partial<Journey> = {}): Journey =>
  leg(
    '1968',
    getJourneyLocation({ class: LocationClass.DEPARTURE }),
    getJourneyLocation({ class: LocationClass.DESTINATION, time: staticArrivalTime }),
    {
      id: '1|2094|0|80|14042021',
      direction: placeCalled('Yndaal').name,
      subType: TrainType.S_TRAIN,
      status: JourneyStatus.PLANNED,
      distance: 200,
      duration: 4560,
      transport: getMockedTransport(),
      ...given(options),
    },
  );

export const getDefaultJourney = (): Journey => getMockedJourney();

/**
 * Only the reconstruction context of this travel is used, for the mocked trips. Its ride from
 * 19:39 to 20:55 takes 76 minutes, which is 4560 seconds, the duration that the mocked journey and
 * trip carry.
 */
const { ctxRecon } = travel('2021-04-14', 'Oskavell-Centraal', [ride('S1 1968', '19:39', 'Yndaal', '20:55')]);

/**
 * Passing a duration or times changes the trip only; the journey inside keeps its own defaults.
 */
export const getMockedTrip = (options: Partial<Trip> = {}): Trip =>
  tripOf([getDefaultJourney()], {
    ctxRecon,
    duration: 4560,
    startTime: staticDepartureTime,
    endTime: loadedAt + 6 * hourMs,
    serviceDays: [weekdays],
    ...given(options),
  });

/** A place that is written out. */
export const MockLocation = ({
  locationClass,
  ...place
}: Omit<Location, 'class'> & { locationClass: LocationClass }): Location => ({
  ...place,
  class: locationClass,
  rtTrack: null,
  notes: [],
});

/** A leg that is written out, by a train of its own. */
export const MockJourney = (
  journey: Omit<Journey, 'messages' | 'notes' | 'distance' | 'duration' | 'transport'>,
): Journey => ({
  ...journey,
  messages: [],
  notes: [],
  distance: null,
  duration: null,
  transport: { ...transportOf('IC 940'), name: 'IC 940', catOut: 'IC', catOutL: 'IC' },
});

/**
 * Undefined holds the place of a clock that is absent in the middle of a row, because the clocks
 * are told apart by position alone.
 */
type Clock = string | undefined;

/** `time`, `rtTime`, `arrTime`, `rtArrTime`, `depTime` and `rtDepTime` come last. The third stop is 14 minutes late. */
const run: [name: PlaceName, routeIdx: number, track: string, ...times: Clock[]][] = [
  ['Quelmar', 0, '4', '16:40', '16:40'],
  ['Naskerra', 9, '1', '18:58', '18:58', '18:57', '18:57', '18:58', '18:58'],
  ['Oskavell-Zuid', 15, '9', '18:58', '19:12', '19:10', '19:12', '19:12', '19:12'],
  ['Oskavell-Centraal', 21, '4', '19:29', '19:29', '19:28', undefined, '19:29'],
  ['Oskavell-Noord', 27, '2', '19:46', undefined, '19:44', undefined, '19:46'],
  ['Zevrany', 30, '2', '19:57', undefined, '19:56', undefined, '19:57'],
  ['Dorvayn', 38, '2', '20:16'],
];

/**
 * With seven rows, position 0 is the departure, 6 the destination and 1 to 5 are stops. The end is
 * taken from the length of run, so rows can be added without a change here.
 */
const classOf = (position: number) => {
  if (position === 0) return LocationClass.DEPARTURE;
  return position === run.length - 1 ? LocationClass.DESTINATION : LocationClass.STOP;
};

/** The whole run of an intercity train with seven stops. */
export function MockDetails({ id }: Pick<JourneyDetails, 'id'>): JourneyDetails {
  const stops = run.map(([name, routeIdx, track, ...clocks], position) => {
    // A row may end early: Dorvayn gives only '20:16', so time is set and the other five are
    // undefined. Absent clocks are passed on as undefined and never reach at, which turns the
    // others into times on one fixed day.
    const [time, rtTime, arrTime, rtArrTime, depTime, rtDepTime] = clocks.map((clock) =>
      clock ? at(clock, '2021-02-17') : undefined,
    );
    // The place is spread first, so its type gives way to the one set here. Passengers can't get
    // off at the first stop, so rtAlighting is left undefined there.
    return MockLocation({
      ...placeCalled(name),
      type: LocationType.CURRENT_LOCATION,
      locationClass: classOf(position),
      routeIdx,
      track,
      time,
      rtTime,
      arrTime,
      rtArrTime,
      depTime,
      rtDepTime,
      rtBoarding: true,
      rtAlighting: position === 0 ? undefined : true,
    });
  });
  // One period serves twice: it gives the channel its validity and the message its startTime and
  // endTime, so the two can't drift apart.
  const valid = { validFromTime: at('00:00', '2021-01-04'), validToTime: at('23:59', '2021-12-31') };
  // The id is handed through from the caller. Fields written after the spread of getTravelMessage
  // win, so the priority is 75 and not 999, while the category stays '11'. The direction is the
  // name of the last stop, Dorvayn.
  return {
    id,
    stops,
    direction: stops.at(-1)?.name ?? null,
    transport: transportOf('IC 940'),
    messages: [
      {
        ...getTravelMessage({
          id: '45523',
          head: `Voyager en sécurité ${hashtag}`,
          channel: [{ ...getMessageChannel(), ...valid }],
        }),
        lead: `Voyager en sécurité ${hashtag}`,
        text: 'Gardez vos distances sur le quai et à bord.',
        tags: ['EXT_RES_GLB'],
        act: true,
        company: 'ORVEL',
        priority: 75,
        products: 65_535,
        affectedStops: null,
        validFromStop: null,
        validToStop: null,
        startTime: valid.validFromTime,
        endTime: valid.validToTime,
        modTime: at('14:20:08', '2021-01-03'),
      },
    ],
    type: JourneyType.TRAIN,
    subType: TrainType.IC_TRAIN,
  };
}
