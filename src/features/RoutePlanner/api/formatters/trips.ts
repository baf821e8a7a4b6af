import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import type { ServiceDays, Trip, TripListData } from '../../records';
import { addPlatformChangeNote } from '../../rules/messages';
import { didLocationPlatformChange, getExpectedTime } from '../../rules/punctuality';
import type { TripAnswer, TripListAnswer } from '../answers';
import { journeysFormatter } from './legs';
import { noteFormatter, parseItineraryMessages } from './messages';
import { durationFormatter, hexToBits } from './times';

export const serviceDaysFormatter = (periods: readonly ServiceDays[]): ServiceDays[] =>
  periods.map(({ planningPeriodBegin, planningPeriodEnd, sDaysR, sDaysI, sDaysB }) => ({
    planningPeriodBegin,
    planningPeriodEnd,
    sDaysR,
    sDaysI,
    sDaysB: hexToBits(sDaysB),
  }));

function readTrip(answer: TripAnswer): Trip {
  const legs = answer.LegList?.Leg ?? [];
  const [first, ...others] = journeysFormatter(legs) ?? [];
  if (!first) throw new Error('The planner sent a trip without legs');
  const trip: Trip = {
    idx: answer.idx ?? null,
    ctxRecon: answer.ctxRecon ?? null,
    journeys: [first, ...others],
    startTime: first.departure.time ?? null,
    endTime: getExpectedTime((others.at(-1) ?? first).destination) ?? null,
    duration: durationFormatter(answer.duration),
    messages: parseItineraryMessages(legs),
    notes: noteFormatter(answer.Notes?.Note),
    serviceDays: serviceDaysFormatter(answer.ServiceDays ?? []),
  };
  return didLocationPlatformChange(first.departure) ? addPlatformChangeNote(trip) : trip;
}

export function tripFormatter(answer: TripAnswer): Trip {
  try {
    return readTrip(answer);
  } catch (failure) {
    throw toOrvelError(failure, ErrorTypes.RP_FETCH_TRIPS_ERROR, ErrorCategories.FAILED_FORMATTING);
  }
}

export const tripListFormatter = ({ Trip, scrB, scrF }: TripListAnswer): TripListData => ({
  trips: Trip.map(tripFormatter),
  scrB,
  scrF,
});
