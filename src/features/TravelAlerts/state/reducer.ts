import type { Trip } from '@/features/RoutePlanner/records';
import { emptyReducer } from '@/store/emptyFeature';
import type { TravelAlertSubscription } from '../records';

type TravelAlertsState = {
  subscriptions: Record<string, TravelAlertSubscription>;
  trips: Record<string, Trip>;
  /** The ids of the saved trips that are under way now. */
  realtimeSubscriptions: string[];
};

export const travelAlertsReducer = emptyReducer<TravelAlertsState>({
  subscriptions: {},
  trips: {},
  realtimeSubscriptions: [],
});
