import { type Instant, readDate } from '@/utils/dates/date';
import type { Journey, Location, Trip } from '../records';
import { firstLeg, lastLeg } from './legs';
import { isCurrentLocation, isLocationEqual } from './places';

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

const hasSameContext = (one: Trip, other: Trip) => Boolean(one.ctxRecon) && one.ctxRecon === other.ctxRecon;

/** The traveller's position has nothing to be known by. */
const isSameEnd = (one: Location, other: Location) =>
  isLocationEqual(one, other) || (isCurrentLocation(one) && isCurrentLocation(other));

const isSameDay = (one: Instant | null, other: Instant | null) =>
  readDate(one).isSame(readDate(other), 'day');

/** The planner may write a trip's context anew: then all its trains, its ends and its days tell. */
export function isSameTrip(one: Trip | null | undefined, other: Trip | null | undefined): boolean {
  if (!one || !other) return false;
  if (hasSameContext(one, other)) return true;
  const trains = getTrainNumbers(one.journeys);
  return (
    trains.length > 0 &&
    trains.every(Boolean) &&
    trains.join() === getTrainNumbers(other.journeys).join() &&
    isSameEnd(firstLeg(one).departure, firstLeg(other).departure) &&
    isSameEnd(lastLeg(one).destination, lastLeg(other).destination) &&
    isSameDay(one.startTime, other.startTime) &&
    isSameDay(one.endTime, other.endTime)
  );
}

/** The list with the fresh trip in the place of its older self; null when the list does not hold it. */
export function replaceTrip(trips: readonly Trip[], fresh: Trip): Trip[] | null {
  const older =
    trips.find((trip) => hasSameContext(trip, fresh)) ?? trips.find((trip) => isSameTrip(trip, fresh));
  return older ? trips.map((trip) => (trip === older ? { ...fresh, idx: older.idx } : trip)) : null;
}
