import { readDate } from '@/utils/dates/date';
import { getTime } from '@/utils/dates/format';
import { type Journey, JourneyType, type Location, type Trip } from '../records';
import { firstLeg, isRide, lastLeg } from './legs';
import { isLocationEqual } from './places';

export const TRANSPORT_CODES: Readonly<Record<string, string>> = {
  0: 'HIGHSPEED',
  2: 'TRAIN',
  4: 'S_TRAIN',
  5: 'REPLACEMENT_BUS',
  6: 'L_TRAIN',
  8: 'METRO',
  10: 'TRAM',
};

const trainKinds: unknown[] = ['HIGHSPEED', 'TRAIN', 'S_TRAIN', 'L_TRAIN'];

export const isTrain = (categoryCode: string | number = ''): boolean =>
  trainKinds.includes(TRANSPORT_CODES[categoryCode]);

export const getTrainNumbers = (legs: readonly Journey[] = []): (string | undefined)[] =>
  legs.filter(({ transport }) => isTrain(transport?.catCode)).map(({ transport }) => transport?.num);

type End = Pick<Location, 'extId' | 'id' | 'name'>;
type Ends = { departure: End; destination: End };

/** Only the traveller's own position comes without a name, and has nothing to be known by. */
const isSameEnd = (one: End, other: End) => isLocationEqual(one, other) || (!one.name && !other.name);

export const hasSameEnds = (one: Ends, other: Ends): boolean =>
  isSameEnd(one.departure, other.departure) && isSameEnd(one.destination, other.destination);

const endsOf = (trip: Trip) => ({
  departure: firstLeg(trip).departure,
  destination: lastLeg(trip).destination,
});

/** A train is known by its number, any other ride by its planned time of day. */
function isSameLeg(one: Journey, other: Journey | undefined): boolean {
  if (one.type !== other?.type) return false;
  if (one.type === JourneyType.TRAIN)
    return Boolean(one.transport?.num) && one.transport?.num === other.transport?.num;
  return !isRide(one) || getTime(one.departure.time) === getTime(other.departure.time);
}

const hasSameContext = (one: Trip, other: Trip) => Boolean(one.ctxRecon) && one.ctxRecon === other.ctxRecon;

/** Whether two trips go the same way, each on its own day. The planner may write a trip's context anew. */
export const isSameConnection = (one: Trip, other: Trip): boolean =>
  hasSameContext(one, other) ||
  (one.journeys.some(isRide) &&
    one.journeys.length === other.journeys.length &&
    one.journeys.every((leg, position) => isSameLeg(leg, other.journeys[position])) &&
    hasSameEnds(endsOf(one), endsOf(other)));

/** Whether two trips go the same way on the same day. */
export function isSameTrip(one: Trip | null | undefined, other: Trip | null | undefined): boolean {
  if (!one || !other || !isSameConnection(one, other)) return false;
  return readDate(one.startTime).isSame(readDate(other.startTime), 'day');
}

/** The list with the fresh trip in the place of its older self; null when the list does not hold it. */
export function replaceTrip(trips: readonly Trip[], fresh: Trip): Trip[] | null {
  const same = trips.filter((trip) => isSameTrip(trip, fresh));
  const older = same.find((trip) => hasSameContext(trip, fresh)) ?? same[0];
  return older ? trips.map((trip) => (trip === older ? { ...fresh, idx: older.idx } : trip)) : null;
}
