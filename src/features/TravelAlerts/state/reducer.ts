import { emptyReducer } from '@/store/emptyFeature';
import type { DisruptableTrip } from '../rules/disruption';

type TravelAlertsState = {
  subscriptions: Record<string, { isEnabled: boolean }>;
  trips: Record<string, DisruptableTrip>;
  /** The ids of the saved trips that are under way now. */
  realtimeSubscriptions: string[];
};

export const travelAlertsReducer = emptyReducer<TravelAlertsState>({
  subscriptions: {},
  trips: {},
  realtimeSubscriptions: [],
});
