import type { Trip } from '@/features/RoutePlanner/records';
import { hasSameEnds } from '@/features/RoutePlanner/rules/sameTrip';
import { getTranslationForDate } from '@/i18n/dayNames';
import { translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import type {
  Refusal,
  TravelAlertListGroup,
  TravelAlertListSection,
  TravelAlertSubscription,
} from '../records';
import { isOver } from './activeDays';
import { getListedDate } from './freshness';
import type { RealtimeWindow } from './realtime';

/** Behind all others: the trip is not known yet, or has no day to come. */
const noDay = Number.POSITIVE_INFINITY;

/** Each favourite under its next day, by departure. Neighbours with the same two ends share a header. */
export function buildTravelAlertListData(
  subscriptions: Readonly<Record<string, TravelAlertSubscription>>,
  trips: Readonly<Record<string, Trip>>,
  window: RealtimeWindow,
  refusals: Readonly<Record<string, Refusal>> = {},
): TravelAlertListSection[] {
  const favourites = Object.values(subscriptions)
    .filter((subscription) => !isOver(subscription, trips[subscription.id], window))
    .map((subscription) => {
      const { id, trip } = subscription;
      const favourite = { subscription, trip: trips[id], refusal: refusals[id] };
      const day = getListedDate(favourite, window) ?? noDay;
      return { id, day, startTime: trips[id]?.startTime ?? 0, ends: trip.metadata };
    })
    .sort((one, other) => one.day - other.day || one.startTime - other.startTime);

  const days = new Map<Instant, TravelAlertListGroup[]>();
  for (const { id, day, ends } of favourites) {
    const groups = days.get(day) ?? [];
    const last = groups.at(-1);
    if (last && hasSameEnds(last.header, ends)) last.items.push({ subscriptionId: id });
    else groups.push({ header: ends, items: [{ subscriptionId: id }] });
    days.set(day, groups);
  }
  return [...days].map(([day, data]) => ({
    title: day === noDay ? translate('travelAlerts.noDate') : getTranslationForDate(day, false, window.now),
    data,
  }));
}
