import type { Instant } from '@/utils/dates/date';
import { getDiffInMinutes } from '@/utils/dates/difference';
import { getTimeOfNews, type TimeOfNews } from '@/utils/freshness';
import { type Journey, JourneyType, type Location, LocationClass, type Trip } from '../records';
import { firstLeg, lastLeg } from './legs';

export const getExpectedTime = ({ time, rtTime }: Location): Instant | undefined => rtTime ?? time;

export const getTrack = ({ track, rtTrack }: Location): string | undefined => rtTrack || track || undefined;

export const getDelayInMinutes = ({ time, rtTime }: Location): number => getDiffInMinutes(rtTime, time);

/** The delay as far as it is news, below 0 for what leaves early. Nobody minds an early arrival. */
export function getNewsInMinutes(place: Location): number {
  const delay = getDelayInMinutes(place);
  return place.class === LocationClass.DESTINATION ? Math.max(0, delay) : delay;
}

/** "+5", "-4". */
export function getDelayText(place: Location): string | undefined {
  const minutes = getNewsInMinutes(place);
  return minutes ? `${minutes > 0 ? '+' : ''}${minutes}` : undefined;
}

/** A platform that is told for the first time is no change. */
export const didLocationPlatformChange = ({ track, rtTrack }: Location): boolean =>
  Boolean(track && rtTrack) && rtTrack !== track;

export const isPast = (place: Location | undefined, now: Instant = Date.now()): boolean =>
  now > ((place && getExpectedTime(place)) ?? now);

/** When there is news to expect of these legs, from the first departure to the last arrival. */
export function getTimeOfNewsOf(legs: readonly Journey[], now: Instant = Date.now()): TimeOfNews {
  const [first, last] = [legs[0], legs.at(-1)];
  return getTimeOfNews(first?.departure.time ?? now, (last && getExpectedTime(last.destination)) ?? now);
}

/** Where a leg's vehicle does not let the traveller on, or else off. */
export const getCancelledEnd = ({ departure, destination }: Journey): Location | undefined =>
  [departure, destination].find(({ cancelled }) => cancelled);

/** It is cancelled, if only in part, or leaves before the traveller can be there. */
const isInDoubt = (leg: Journey) =>
  Boolean(leg.cancelled || leg.partCancelled || getCancelledEnd(leg) || leg.reachable === false);

/** Punctuality is worth a word only where it surprises: a train that leaves late and still arrives on time. */
const catchesUp = (first: Journey, last: Journey, now: Instant) =>
  first.type === JourneyType.TRAIN &&
  last.type === JourneyType.TRAIN &&
  !isPast(last.destination, now) &&
  getDelayInMinutes(first.departure) > 0 &&
  last.destination.rtTime !== undefined &&
  getDelayInMinutes(last.destination) === 0;

export const showOnTimeTrip = (trip: Trip, now: Instant = Date.now()): boolean =>
  !trip.journeys.some(isInDoubt) && catchesUp(firstLeg(trip), lastLeg(trip), now);

export const showOnTimeJourney = (leg: Journey, now: Instant = Date.now()): boolean =>
  !isInDoubt(leg) && catchesUp(leg, leg, now);
