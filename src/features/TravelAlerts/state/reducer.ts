import { type ActionReducerMapBuilder, createReducer } from '@reduxjs/toolkit';
import type { Trip } from '@/features/RoutePlanner/records';
import { setterOf } from '@/store/setter';
import { type Instant, readDate } from '@/utils/dates/date';
import { without } from '@/utils/list';
import { isSame } from '@/utils/value';
import type { Question, Refusal, TravelAlertListSection, TravelAlertSubscription } from '../records';
import * as actions from './actions';

export type TravelAlertsState = {
  subscriptions: Record<string, TravelAlertSubscription>;
  /** By subscription: its trip on its next active day, and when that was last fetched. */
  trips: Record<string, Trip>;
  tripLastUpdatedAt: Record<string, Instant>;
  refusals: Record<string, Refusal>;
  /** Of this run alone: the next start asks at once. */
  questions: Record<string, Question>;
  /** When the list, if it is still in sight, is to ask again; null for never. */
  nextSyncAt: Instant | null;
  /** When the service last gave its list, and since when that is empty although favourites are held. */
  lastFetchedTimestamp: Instant | null;
  emptyListAt: Instant | null;
  /** The list is being fetched. */
  isLoading: boolean;
  /** What the traveller waits for, since they have asked for it. */
  awaitedNews: { list?: boolean; trips?: boolean };
  /** The subscriptions whose trip is being fetched, or that are being deleted. */
  isLoadingTrips: string[];
  /** The subscriptions that are being changed. */
  isTogglingTrips: string[];
  isLoadersVisible: boolean;
  /** The context of the trip that is becoming a favourite. */
  loadingTripId: string | null;
  /** Failures are told in a toast, and none is held. */
  error: null;
  listData: TravelAlertListSection[];
  /** The subscriptions whose trip is under way now. */
  realtimeSubscriptions: string[];
};

export const initialState: TravelAlertsState = {
  subscriptions: {},
  trips: {},
  tripLastUpdatedAt: {},
  refusals: {},
  questions: {},
  nextSyncAt: null,
  lastFetchedTimestamp: null,
  emptyListAt: null,
  isLoading: false,
  awaitedNews: {},
  isLoadingTrips: [],
  isTogglingTrips: [],
  isLoadersVisible: false,
  loadingTripId: null,
  error: null,
  listData: [],
  realtimeSubscriptions: [],
};

type Builder = ActionReducerMapBuilder<TravelAlertsState>;

/** What is said again keeps its identity, and so redraws nothing. */
const unlessSame = <Value>(held: Value | undefined, said: Value): Value =>
  held && isSame(held, said) ? held : said;

const ofFavourites = <Value>({ subscriptions }: TravelAlertsState, byId: Record<string, Value>) =>
  Object.fromEntries(Object.entries(byId).filter(([id]) => subscriptions[id]));

/** A subscription that goes takes its trip along. */
const cleanUpTravelAlertTrips = (state: TravelAlertsState): TravelAlertsState => ({
  ...state,
  trips: ofFavourites(state, state.trips),
  tripLastUpdatedAt: ofFavourites(state, state.tripLastUpdatedAt),
  refusals: ofFavourites(state, state.refusals),
  questions: ofFavourites(state, state.questions),
});

const set = setterOf<TravelAlertsState>();

const followList = (builder: Builder) =>
  builder
    .addCase(actions.setAwaitedNews, (state, { payload }) => {
      Object.assign(state.awaitedNews, payload);
    })
    .addCase(actions.fetchTravelAlertsPending, set({ isLoading: true }))
    .addCase(actions.fetchTravelAlertsFailure, set({ isLoading: false }))
    .addCase(actions.fetchTravelAlertsSuccess, (state, { payload }) =>
      cleanUpTravelAlertTrips({
        ...state,
        subscriptions: Object.fromEntries(
          payload.subscriptions.map((listed) => [
            listed.id,
            unlessSame(state.subscriptions[listed.id], listed),
          ]),
        ),
        lastFetchedTimestamp: payload.lastFetchedTimestamp,
        emptyListAt: payload.emptyListAt,
        isLoading: false,
      }),
    );

const followCreations = (builder: Builder) =>
  builder
    .addCase(actions.createFavoriteTripPending, (state, { payload }) => {
      state.loadingTripId = payload.trip.ctxRecon;
    })
    .addCase(actions.createFavoriteTripFailure, set({ loadingTripId: null }))
    .addCase(actions.createFavoriteTripSuccess, (state, { payload: { id, subscription, trip } }) => ({
      ...state,
      subscriptions: { ...state.subscriptions, [id]: subscription },
      trips: { ...state.trips, [id]: trip },
      loadingTripId: null,
    }));

const followUpdates = (builder: Builder) =>
  builder
    .addCase(actions.updateTravelAlertPending, (state, { payload }) => {
      state.isTogglingTrips.push(payload.id);
      state.isLoadersVisible = payload.isLoadersVisible;
    })
    .addCase(
      actions.updateTravelAlertFailure,
      set({ isLoading: false, isLoadingTrips: [], isTogglingTrips: [], isLoadersVisible: false }),
    )
    .addCase(actions.updateTravelAlertSuccess, (state, { payload: { id, subscription } }) => {
      // A late answer does not bring back what was deleted meanwhile.
      if (state.subscriptions[id]) Object.assign(state.subscriptions, { [id]: subscription });
      // Other weekdays are another question.
      const question = state.questions[id];
      if (question) question.askedAt = 0;
      state.isTogglingTrips = without(state.isTogglingTrips, id);
      state.isLoading = false;
    });

const followDeletions = (builder: Builder) =>
  builder
    .addCase(actions.deleteTripAlertPending, (state, { payload }) => {
      state.isLoadingTrips.push(payload.id);
      state.isLoadersVisible = payload.isLoadersVisible ?? false;
    })
    .addCase(actions.deleteTripAlertFailure, set({ isLoadingTrips: [] }))
    .addCase(actions.deleteTripAlertSuccess, (state, { payload: { id } }) => {
      const { [id]: _deleted, ...subscriptions } = state.subscriptions;
      return cleanUpTravelAlertTrips({
        ...state,
        subscriptions,
        isLoadingTrips: without(state.isLoadingTrips, id),
      });
    });

const followSync = (builder: Builder) =>
  builder
    .addCase(actions.setLoadingTripsForTravelAlerts, (state, { payload }) => {
      state.isLoadingTrips = payload.subscriptionIds;
      state.isLoadersVisible = true;
    })
    .addCase(actions.syncTripsForTravelAlertsSuccess, (state, { payload }) => {
      state.nextSyncAt = payload.nextSyncAt;
    })
    .addCase(actions.setTripsForTravelAlerts, (state, { payload }) => {
      const trips = ofFavourites(state, payload.tripsBySubscriptionId);
      Object.assign(state.trips, trips);
      // Only a trip for a refused day proves the refusal old, and with it those of later days.
      for (const [id, { startTime }] of Object.entries(trips)) {
        const [question, refusal] = [state.questions[id], state.refusals[id]];
        if (question) question.failures = 0;
        if (refusal?.days.some((day) => readDate(day).isSame(startTime, 'day')))
          refusal.days = refusal.days.filter((day) => readDate(day).isBefore(startTime, 'day'));
      }
    })
    .addCase(actions.setQuestionForTravelAlert, (state, { payload: { id, question } }) => {
      Object.assign(state.questions, ofFavourites(state, { [id]: question }));
    })
    .addCase(actions.setRefusalForTravelAlert, (state, { payload: { id, refusal } }) => {
      Object.assign(state.refusals, ofFavourites(state, { [id]: refusal }));
    })
    .addCase(actions.setLastFetchedTimestampsForTravelAlerts, (state, { payload }) => {
      Object.assign(state.tripLastUpdatedAt, ofFavourites(state, payload.timestamps));
    })
    .addCase(actions.renderListData, (state, { payload }) => {
      state.listData = unlessSame(state.listData, payload.listData);
    })
    .addCase(actions.setRealtimeSubscriptions, (state, { payload }) => {
      state.realtimeSubscriptions = unlessSame(state.realtimeSubscriptions, payload.realtimeSubscriptions);
    });

/** The favourites of this phone, each with the trip that it stands for next. */
export const travelAlertsReducer = createReducer(initialState, (builder) => {
  for (const follow of [followList, followCreations, followUpdates, followDeletions, followSync])
    follow(builder);
});
