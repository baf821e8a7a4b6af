/*
 * Translates between the app's subscription records and the JSON of the service. Writing renames
 * fields one by one and packs the week into a string of digits. Reading trusts no type in the
 * answer: it throws when an id, the trip's id or the week is missing, and otherwise replaces or
 * leaves out what it cannot use.
 */
import { FALLBACK_LANGUAGE, SUPPORTED_LANGUAGES } from '@/i18n/languages';
import { isText } from '@/utils/checks';
import { type Fields, readFields, readFlag, readNumber, readRecords, readText } from '@/utils/read';
import type { NewSubscription, TravelAlertSubscription, TripEnd, TripEnds, WatchedTrain } from '../records';
import { orderWeekPlanning, planningOf } from '../rules/weekPlanning';

/**
 * `details` is passed on both ways without a look inside, hence `unknown`.
 */
type ApiTrain = { trainNumber: string; fromExtUicCode?: string; toExtUicCode?: string; details?: unknown };

export type NewApiSubscription = {
  name: string;
  enabled: boolean;
  /** "NL", "EN", "FR" or "DE". */
  language: string;
  recurrence: boolean;
  /** Seven times "0" or "1", Monday first. */
  weekPlanning: string;
  deviceId: string;
  trip: { tripId: string; trains: ApiTrain[]; details: TripEnds };
};

/** A subscription as the service writes it. */
export type TravelAlertApiSubscription = NewApiSubscription & {
  /**
   * Together with the shard key this forms the path of an update or a delete, so neither may be
   * empty.
   */
  subscriptionId: string;
  subscriptionShardKey: string;
  ttl?: number;
};

export function writeNewSubscription({
  language,
  trip,
  ...subscription
}: NewSubscription): NewApiSubscription {
  // Every field is named, so the extra ones of a saved subscription cannot slip into a new one.
  // Monday, Wednesday and Friday become `1010100`; `orderWeekPlanning` has to run first, as the
  // digits carry no day names.
  return {
    name: subscription.name,
    enabled: subscription.isEnabled,
    language: (SUPPORTED_LANGUAGES.includes(language) ? language : FALLBACK_LANGUAGE).toUpperCase(),
    recurrence: subscription.isRecurrent,
    weekPlanning: Object.values(orderWeekPlanning(subscription.weekPlanning))
      .map((isPlanned) => (isPlanned ? '1' : '0'))
      .join(''),
    deviceId: subscription.deviceId,
    trip: {
      tripId: trip.id,
      trains: trip.trains.map((train) => ({
        trainNumber: train.trainNumber,
        fromExtUicCode: train.departureExtId,
        toExtUicCode: train.destinationExtId,
        details: train.metadata,
      })),
      details: trip.metadata,
    },
  };
}

export const writeSubscription = (subscription: TravelAlertSubscription): TravelAlertApiSubscription => ({
  ...writeNewSubscription(subscription),
  subscriptionId: subscription.id,
  subscriptionShardKey: subscription.shardKey,
  ttl: subscription.ttl,
});

function readTrain(train: Fields): WatchedTrain | undefined {
  const trainNumber = readText(train.trainNumber);
  // The number is the one thing a train cannot do without; a missing station code just stays
  // undefined.
  if (trainNumber === undefined) return undefined;
  return {
    trainNumber,
    departureExtId: readText(train.fromExtUicCode),
    destinationExtId: readText(train.toExtUicCode),
    metadata: train.details,
  };
}

/**
 * A missing end gives a record with both fields undefined, so `metadata` always has its two ends.
 */
function readEnd(end: unknown): TripEnd {
  const { extId, name } = readFields(end);
  return { extId: readText(extId), name: readText(name) };
}

/** Fails for what could not be addressed, planned or asked of the planner again. */
export function readSubscription(answer: unknown): TravelAlertSubscription {
  const { weekPlanning, language, ...fields } = readFields(answer);
  const trip = readFields(fields.trip);
  const id = readText(fields.subscriptionId);
  const shardKey = readText(fields.subscriptionShardKey);
  const tripId = readText(trip.tripId);
  // An empty id fails like a missing one. The week is only checked for being text, not for its
  // length.
  if (!id || !shardKey || !tripId || !isText(weekPlanning))
    throw new Error('The service sent no subscription');
  const { departure, destination } = readFields(trip.details);
  // Missing flags read as false and missing names as empty. The language must match in capitals:
  // `DE` gives `de`, but `de` itself gives the fallback. A short week leaves its last days
  // unplanned: `01` has a `1` at position 1, Tuesday, and nothing after it.
  return {
    id,
    shardKey,
    name: readText(fields.name) ?? '',
    isEnabled: readFlag(fields.enabled) ?? false,
    isRecurrent: readFlag(fields.recurrence) ?? false,
    language: SUPPORTED_LANGUAGES.find((code) => code.toUpperCase() === language) ?? FALLBACK_LANGUAGE,
    weekPlanning: planningOf((_, position) => weekPlanning[position] === '1'),
    deviceId: readText(fields.deviceId) ?? '',
    ttl: readNumber(fields.ttl),
    trip: {
      id: tripId,
      trains: readRecords(trip.trains, readTrain),
      metadata: { departure: readEnd(departure), destination: readEnd(destination) },
    },
  };
}
