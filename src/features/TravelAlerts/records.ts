import type { Weekday } from '@/i18n/dayNames';
import type { LanguageCode } from '@/i18n/languages';
import type { Instant } from '@/utils/dates/date';

export type WeekPlanning = Record<Weekday, boolean>;

export type TripEnd = { extId?: string; name?: string };
export type TripEnds = { departure: TripEnd; destination: TripEnd };

export type WatchedTrain = {
  trainNumber: string;
  departureExtId?: string;
  destinationExtId?: string;
  /** The service's own notes, which go back to it as they came. */
  metadata?: unknown;
};

/** What the traveller chooses in a favourite's panel. */
export type AlertPreferences = { weekPlanning: WeekPlanning; isRecurrent: boolean; isEnabled: boolean };

/** A subscription that the service has yet to create. */
export type NewSubscription = AlertPreferences & {
  name: string;
  language: LanguageCode;
  deviceId: string;
  /** Its `id` is the context from which the journey planner makes the trip again. */
  trip: { id: string; trains: readonly WatchedTrain[]; metadata: TripEnds };
};

/** A trip that the traveller follows, with the days on which they want to hear of it. */
export type TravelAlertSubscription = NewSubscription & {
  id: string;
  shardKey: string;
  /** Its lifetime, in seconds. */
  ttl?: number;
};

/** The days for which the planner has refused a favourite's trip: a strike, works. It may say otherwise tomorrow. */
export type Refusal = { days: string[]; heardAt: Instant };

/** The last question for a favourite's trip, and how many in a row have failed since there was an answer. */
export type Question = { askedAt: Instant; failures: number };

export type TravelAlertSubscriptionStatus = 'subscribed' | 'missing_permission' | 'unsubscribed';

/** Favourites of one day that follow each other and have the same two ends. */
export type TravelAlertListGroup = { header: TripEnds; items: { subscriptionId: string }[] };

/** One day of the Favourites list. */
export type TravelAlertListSection = { title: string; data: TravelAlertListGroup[] };
