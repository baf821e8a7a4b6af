import { createAction } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { OrvelError } from '@/errors/OrvelError';
import type { Trip } from '@/features/RoutePlanner/records';
import type { TripRequest } from '@/features/RoutePlanner/state/trips/actions';
import type { Instant } from '@/utils/dates/date';
import type {
  AlertPreferences,
  Question,
  Refusal,
  TravelAlertListSection,
  TravelAlertSubscription,
} from '../records';
import { TravelAlertsActionType as Types } from './constants';

export const createFavoriteTrip = createAction<{ trip: Trip; params: AlertPreferences }>(
  Types.CREATE_TRAVEL_ALERT,
);
export const createFavoriteTripPending = createAction<{ trip: Trip }>(Types.CREATE_TRAVEL_ALERT_PENDING);
export const createFavoriteTripSuccess = createAction<{
  id: string;
  trip: Trip;
  subscription: TravelAlertSubscription;
}>(Types.CREATE_TRAVEL_ALERT_SUCCESS);
export const createFavoriteTripFailure = createFailureAction(Types.CREATE_TRAVEL_ALERT_FAILURE);

export const fetchTravelAlerts = createAction(Types.FETCH_TRAVEL_ALERTS);
export const fetchTravelAlertsPending = createAction(Types.FETCH_TRAVEL_ALERTS_PENDING);
export const fetchTravelAlertsSuccess = createAction<{
  subscriptions: TravelAlertSubscription[];
  lastFetchedTimestamp: number;
  emptyListAt: number | null;
}>(Types.FETCH_TRAVEL_ALERTS_SUCCESS);
export const fetchTravelAlertsFailure = createFailureAction(Types.FETCH_TRAVEL_ALERTS_FAILURE);

export const updateTravelAlert = createAction<{ subscription: TravelAlertSubscription }>(
  Types.UPDATE_TRAVEL_ALERT,
);
export const updateTravelAlertPending = createAction<{ id: string; isLoadersVisible: boolean }>(
  Types.UPDATE_TRAVEL_ALERT_PENDING,
);
export const updateTravelAlertSuccess = createAction<{ id: string; subscription: TravelAlertSubscription }>(
  Types.UPDATE_TRAVEL_ALERT_SUCCESS,
);
export const updateTravelAlertFailure = createAction(
  Types.UPDATE_TRAVEL_ALERT_FAILURE,
  (error: OrvelError, id: string) => ({ payload: undefined, error, meta: { id } }),
);
export const toggleMuteTravelAlert = createAction<{ subscription: TravelAlertSubscription }>(
  Types.MUTE_TRAVEL_ALERT,
);

/** Takes the subscription's id. */
export const deleteTripAlert = createAction<string>(Types.DELETE_TRAVEL_ALERT);
export const deleteTripAlertPending = createAction<{ id: string; isLoadersVisible?: boolean }>(
  Types.DELETE_TRAVEL_ALERT_PENDING,
);
export const deleteTripAlertSuccess = createAction<{ id: string }>(Types.DELETE_TRAVEL_ALERT_SUCCESS);
/** Its error may also be the body of the service's answer. */
export const deleteTripAlertFailure = createFailureAction<unknown>(Types.DELETE_TRAVEL_ALERT_FAILURE);

/** What the traveller has asked for, and waits for: the list of favourites, and their trips. */
export const setAwaitedNews = createAction<{ list?: boolean; trips?: boolean }>(Types.SET_AWAITED_NEWS);

export const syncTripsForTravelAlerts = createAction(Types.SYNC_TRIPS_FOR_TRAVEL_ALERTS);
export const syncTripsForTravelAlertsPending = createAction(Types.SYNC_TRIPS_FOR_TRAVEL_ALERTS_PENDING);
export const syncTripsForTravelAlertsSuccess = createAction<{ nextSyncAt: Instant | null }>(
  Types.SYNC_TRIPS_FOR_TRAVEL_ALERTS_SUCCESS,
);
export const syncTripsForTravelAlertsFailure = createFailureAction(
  Types.SYNC_TRIPS_FOR_TRAVEL_ALERTS_FAILURE,
);
export const startSyncFavoriteTripsBackground = createAction(Types.START_SYNC_FAVORITE_TRIPS_BACKGROUND);
export const stopSyncFavoriteTripsBackground = createAction(Types.STOP_SYNC_FAVORITE_TRIPS_BACKGROUND);

/** Trips and their times are written by id, and only for favourites that are still there. */
export const setTripsForTravelAlerts = createAction<{ tripsBySubscriptionId: Record<string, Trip> }>(
  Types.SET_TRIPS_FOR_TRAVEL_ALERTS,
);
export const setQuestionForTravelAlert = createAction<{ id: string; question: Question }>(
  Types.SET_QUESTION_FOR_TRAVEL_ALERT,
);
export const setRefusalForTravelAlert = createAction<{ id: string; refusal: Refusal }>(
  Types.SET_REFUSAL_FOR_TRAVEL_ALERT,
);
export const setLoadingTripsForTravelAlerts = createAction<{ subscriptionIds: string[] }>(
  Types.SET_LOADING_TRIPS_FOR_TRAVEL_ALERTS,
);
export const setLastFetchedTimestampsForTravelAlerts = createAction<{ timestamps: Record<string, number> }>(
  Types.SET_LAST_FETCHED_TIMESTAMPS_FOR_TRAVEL_ALERTS,
);
export const processTravelAlertPollingFailure = createFailureAction(
  Types.PROCESS_LAST_FETCHED_TIMESTAMPS_FOR_TRAVEL_ALERTS_FAILURE,
);

/** These two change the saved trip among the journey planner's open trips. */
export const fetchTravelAlertTrip = createAction(Types.FETCH_TRAVEL_ALERT_TRIP, (payload: TripRequest) => ({
  payload,
  meta: { now: Date.now() },
}));
export const setTravelAlertTrip = createAction(
  Types.SET_TRAVEL_ALERT_TRIP,
  (payload: { trip: Trip | null }) => ({ payload, meta: { now: Date.now() } }),
);

export const checkRenderListData = createAction(Types.CHECK_RENDER_LISTDATA);
export const renderListData = createAction<{ listData: TravelAlertListSection[] }>(Types.RENDER_LISTDATA);
export const renderListDataFailure = createFailureAction(Types.RENDER_LISTDATA_FAILURE);

export const checkRealtimeSubscriptions = createAction(Types.CHECK_REALTIME_SUBSCRIPTIONS);
export const setRealtimeSubscriptions = createAction<{ realtimeSubscriptions: string[] }>(
  Types.SET_REALTIME_SUBSCRIPTIONS,
);
export const realtimeSubscriptionsFailure = createFailureAction(Types.REALTIME_SUBSCRIPTIONS_FAILURE);
