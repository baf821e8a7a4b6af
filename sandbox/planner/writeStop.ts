/*
 * Writes what an answer tells about a stop of a live run: place, times, tracks, cancellation,
 * occupancy and notes. Planned values are given in any case, expected ones only for events that
 * isReportedAt confirms.
 */
import { dayOf, type Moment, timeOf } from '../clock';
import { isReportedAt, type LiveRun, type LiveStop } from '../timetable/live';
import { busStopNote } from './messageTexts';
import { inLanguage } from './writeMessages';
import { writePlace } from './writePlace';

/**
 * An expected moment equal to the planned one is still written, which tells a punctual train from
 * one without news.
 */
export const writeTimes = (planned: Moment, expected?: Moment) => ({
  date: dayOf(planned),
  time: timeOf(planned),
  ...(expected !== undefined && { rtDate: dayOf(expected), rtTime: timeOf(expected) }),
});

const writeEvent = (stop: LiveStop, isExpected: boolean, planned: Moment, expected: Moment) => ({
  ...writeTimes(planned, isExpected ? expected : undefined),
  track: stop.platform,
  rtTrack: isExpected ? stop.expectedPlatform : undefined,
});

/**
 * Stricter than writeArrival, which also gives the reported times of a cancelled run.
 */
export const hasLiveArrivals = (run: LiveRun) => !run.cancelled && isReportedAt(run, 'arrivals');

/** What was heard of a train before it was cancelled is still told. */
export const writeDeparture = (run: LiveRun, stop: LiveStop) =>
  writeEvent(stop, isReportedAt(run, 'departures'), stop.departure, stop.expectedDeparture);

export const writeArrival = (run: LiveRun, stop: LiveStop) =>
  writeEvent(stop, isReportedAt(run, 'arrivals'), stop.arrival, stop.expectedArrival);

/**
 * The stop must be an element of run.stops itself, as a copy would get index -1. A skipped stop is
 * marked just like the stops of a cancelled run.
 */
export const writeStop = (run: LiveRun, stop: LiveStop, language: string) => ({
  ...writePlace(stop.place, language),
  routeIdx: run.stops.indexOf(stop),
  ...((run.cancelled || run.skips.includes(stop.place.code)) && {
    cancelled: true,
    rtBoarding: false,
    rtAlighting: false,
  }),
});

/**
 * Level 0 is left out, not written as a level.
 */
export const writeOccupancy = ({ occupancy }: LiveStop) =>
  occupancy > 0 ? { CommercialInfo: { Occupancy: { Level: occupancy } } } : {};

export const writeBoardingNotes = ({ replacedByBus }: LiveRun, language: string) =>
  replacedByBus
    ? { Notes: { Note: [{ value: inLanguage(language, busStopNote), key: 'I', type: 'I', priority: 100 }] } }
    : {};
