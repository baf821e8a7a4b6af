import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { type Fields, readFields, readNumber, readRecords, readText } from '@/utils/read';
import type { ServiceDays, Trip, TripListData } from '../../records';
import { addPlatformChangeNote } from '../../rules/messages';
import { didLocationPlatformChange, getExpectedTime } from '../../rules/punctuality';
import { journeysFormatter } from './legs';
import { notesOf, parseItineraryMessages } from './messages';
import { withLiveOwnWays } from './ownWays';
import { readableEntries } from './readableEntries';
import { durationFormatter, hexToBits } from './times';

export const serviceDaysFormatter = (periods: unknown): ServiceDays[] =>
  readRecords(periods, (period) => ({
    planningPeriodBegin: readText(period.planningPeriodBegin) ?? '',
    planningPeriodEnd: readText(period.planningPeriodEnd) ?? '',
    sDaysR: readText(period.sDaysR) ?? '',
    sDaysI: readText(period.sDaysI) ?? '',
    sDaysB: hexToBits(readText(period.sDaysB)),
  }));

function readTrip(answer: Fields): Trip {
  const legs = readFields(answer.LegList).Leg;
  const [first, ...others] = withLiveOwnWays(journeysFormatter(legs) ?? []);
  if (!first) throw new Error('The planner sent a trip without legs');
  const trip: Trip = {
    idx: readNumber(answer.idx) ?? null,
    ctxRecon: readText(answer.ctxRecon) ?? null,
    journeys: [first, ...others],
    startTime: first.departure.time ?? null,
    endTime: getExpectedTime((others.at(-1) ?? first).destination) ?? null,
    duration: durationFormatter(answer.duration),
    messages: parseItineraryMessages(legs),
    notes: notesOf(answer),
    serviceDays: serviceDaysFormatter(answer.ServiceDays),
    heardAt: Date.now(),
  };
  return didLocationPlatformChange(first.departure) ? addPlatformChangeNote(trip) : trip;
}

export function tripFormatter(answer: unknown): Trip {
  try {
    return readTrip(readFields(answer));
  } catch (failure) {
    throw toOrvelError(failure, ErrorTypes.RP_FETCH_TRIPS_ERROR, ErrorCategories.FAILED_FORMATTING);
  }
}

export function tripListFormatter(answer: unknown): TripListData {
  const { Trip, scrB, scrF } = readFields(answer);
  return {
    trips: readableEntries(Trip, tripFormatter),
    scrB: readText(scrB) ?? '',
    scrF: readText(scrF) ?? '',
  };
}
