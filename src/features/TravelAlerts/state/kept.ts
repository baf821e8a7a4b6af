import type { Journey, ServiceDays, Trip } from '@/features/RoutePlanner/records';
import { type Kept, recordOf, whole } from '@/store/kept';
import { hasMembers, isFlag, isListOf, isNumber, isText, orNull } from '@/utils/checks';
import { isRecord } from '@/utils/read';
import type { Refusal, TravelAlertSubscription, TripEnds, WatchedTrain } from '../records';
import type { TravelAlertsState } from './reducer';

/** For records whose members may all be missing, of whichever type. */
const isAnyRecord = (value: unknown): value is never => isRecord(value);
const areRecords = isListOf(isAnyRecord);

const isSubscription = hasMembers<TravelAlertSubscription>({
  id: isText,
  shardKey: isText,
  isEnabled: isFlag,
  isRecurrent: isFlag,
  weekPlanning: isAnyRecord,
  trip: hasMembers({
    id: isText,
    trains: isListOf(hasMembers<WatchedTrain>({ trainNumber: isText })),
    metadata: hasMembers<TripEnds>({ departure: isAnyRecord, destination: isAnyRecord }),
  }),
});

const areLegs = isListOf(
  hasMembers<Journey>({
    departure: isAnyRecord,
    destination: isAnyRecord,
    messages: areRecords,
    notes: areRecords,
  }),
);

const isTrip = hasMembers<Trip>({
  journeys: (legs): legs is Trip['journeys'] => areLegs(legs) && legs.length > 0,
  startTime: orNull(isNumber),
  messages: areRecords,
  notes: areRecords,
  serviceDays: isListOf(
    hasMembers<ServiceDays>({ planningPeriodBegin: isText, planningPeriodEnd: isText, sDaysB: isText }),
  ),
});

/** Neither the list nor what is under way: both go by the clock, and are worked out when the app is active. */
export const keptOfTravelAlerts: Kept<TravelAlertsState> = {
  subscriptions: recordOf(isSubscription),
  trips: recordOf(isTrip),
  tripLastUpdatedAt: recordOf(isNumber),
  refusals: recordOf(hasMembers<Refusal>({ days: isListOf(isText), heardAt: isNumber })),
  lastFetchedTimestamp: whole(orNull(isNumber)),
  emptyListAt: whole(orNull(isNumber)),
};
