/*
 * Draws one group of favourites under a shared header. The group names its favourites by id, and
 * their subscriptions, trips, realtime state and loading state are looked up in the store by that
 * id. An id then becomes a full row when its trip is known, a simpler row when it is not, and
 * nothing when its subscription is gone.
 */
import { View } from 'react-native';
import { useOneOpenRow } from '@/features/RoutePlanner/components/tripRow/SwipeableRow';
import { lastLeg } from '@/features/RoutePlanner/rules/legs';
import { isPast } from '@/features/RoutePlanner/rules/punctuality';
import { useAppSelector } from '@/store/hooks';
import type { TravelAlertListGroup } from '../../records';
import { isTripDisrupted } from '../../rules/disruption';
import { isRealtimeInfoDue } from '../../rules/realtimeInfo';
import {
  getRealtimeSubscriptions,
  getSubscriptionsById,
  getTripsBySubscriptionId,
  isLoadingTripsList,
} from '../../state/selectors';
import { TravelAlertSectionHeader } from './TravelAlertSectionHeader';
import { type FavouriteActions, TravelAlertTripItem } from './TravelAlertTripItem';
import { TripUnknownItem } from './TripUnknownItem';

/** The favourites between two places. What depends on the hour is worked out here: the items are memoised. */
export function TravelAlertSection({
  item: { header, items },
  ...actions
}: FavouriteActions & { item: TravelAlertListGroup }) {
  const subscriptions = useAppSelector(getSubscriptionsById);
  const trips = useAppSelector(getTripsBySubscriptionId);
  const underWay = useAppSelector(getRealtimeSubscriptions);
  const loading = useAppSelector(isLoadingTripsList);
  // Called once for the section and handed to each full row, so that the rows of a group share one
  // handler.
  const closeOtherRow = useOneOpenRow();
  // One reading of the clock serves all rows of a render, so that they are judged against the same
  // moment.
  const now = Date.now();

  return (
    <View testID="travelAlerts.group">
      <TravelAlertSectionHeader {...header} />
      {items.map(({ subscriptionId: id }, position) => {
        const [subscription, trip] = [subscriptions[id], trips[id]];
        if (!subscription) return null;
        const isLoading = loading.includes(id);
        if (!trip)
          return (
            <TripUnknownItem
              key={id}
              subscription={subscription}
              isLoading={isLoading}
              onDelete={actions.onDelete}
            />
          );
        // Judged by the far end of the last leg, so a trip with changes is not over while a later
        // leg is still to come. Being over also overrules isRealtimeInfoDue below.
        const isOver = isPast(lastLeg(trip).destination, now);
        return (
          <TravelAlertTripItem
            key={id}
            {...actions}
            trip={trip}
            subscription={subscription}
            isRealtime={underWay.includes(id)}
            isDisrupted={isTripDisrupted(trip, true, now)}
            showRealtimeInfo={!isOver && isRealtimeInfoDue(subscription, trip, now)}
            isLoading={isLoading}
            isOver={isOver}
            isLast={position === items.length - 1}
            onBegan={closeOtherRow}
          />
        );
      })}
    </View>
  );
}
