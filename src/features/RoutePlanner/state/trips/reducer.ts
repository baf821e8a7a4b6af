import { type ActionReducerMapBuilder, createReducer } from '@reduxjs/toolkit';
import { isRefusedByPlanner, isThere } from '@/errors/handlers';
import type { OrvelError } from '@/errors/OrvelError';
import { fetchTravelAlertTrip, setTravelAlertTrip } from '@/features/TravelAlerts/state/actions';
import { TravelAlertsRoutes } from '@/navigation/routeNames';
import { setterOf } from '@/store/setter';
import { type Instant, readDate } from '@/utils/dates/date';
import type { Freshness } from '@/utils/freshness';
import { without } from '@/utils/list';
import type { JourneyDetails, RoutePlannerParams, Trip, TripListData } from '../../records';
import { lastLeg } from '../../rules/legs';
import { isPast } from '../../rules/punctuality';
import { isSameConnection } from '../../rules/sameTrip';
import * as actions from './actions';
import { type TripRoute, VISIBLE_TRIPS_BATCH_NUMBER } from './constants';

/** How old the listed times are, but for those of later pages, which are younger. */
type Search = Required<Freshness> & {
  data: TripListData | null;
  /** What the list answers. The search's own time and position may have moved on since. */
  searched: RoutePlannerParams | null;
  /** Of the last search alone: neither a page nor a single trip ever sets it. */
  error: OrvelError | null;
  /** The last renewal has failed only because the traveller is there by now. */
  isThere: boolean;
  isLoading: boolean;
  isLoaded: boolean;
  isPrevTripsLoading: boolean;
  isNextTripsLoading: boolean;
  limit: { from: number; to: number };
  selectedTripIndex: number | null;
};

/** The trip that a route is to show, the trip itself once it is there, and how the questions for its news have gone. */
export type OpenTrip = Pick<Freshness, 'askedAt' | 'failures'> & {
  ctxRecon: string | null;
  trip: Trip | null;
  /** The trip was over already when it was opened, and not as a favourite, which stands for the next run. */
  wasOver?: boolean;
  /** The last question has failed because the planner doesn't know of such a trip, or not any more. */
  isRefused?: boolean;
};

export type TripsState = Search & {
  openTrips: Partial<Record<TripRoute, OpenTrip>>;
  isLoadingTrip: boolean;
  /** The runs of vehicles, by the id of their leg. */
  journeyDetails: Record<string, JourneyDetails>;
  /** When each was last asked for. */
  journeyDetailsAskedAt: Record<string, Instant>;
  pendingJourneyDetails: string[];
  /** An id stands here once for each question that has failed since the last answer. */
  failedJourneyDetails: string[];
};

const noPaging = { isPrevTripsLoading: false, isNextTripsLoading: false };

const noSearch: Search = {
  heardAt: 0,
  askedAt: 0,
  failures: 0,
  data: null,
  searched: null,
  error: null,
  isThere: false,
  isLoading: false,
  isLoaded: false,
  ...noPaging,
  limit: { from: 0, to: 5 },
  selectedTripIndex: null,
};

const initialState: TripsState = {
  ...noSearch,
  openTrips: {},
  isLoadingTrip: false,
  journeyDetails: {},
  journeyDetailsAskedAt: {},
  pendingJourneyDetails: [],
  failedJourneyDetails: [],
};

type Builder = ActionReducerMapBuilder<TripsState>;

const set = setterOf<TripsState>();

const followSearch = (builder: Builder) =>
  builder
    .addCase(actions.fetchTrips, (state, { meta }) => ({ ...state, askedAt: meta.now }))
    .addCase(actions.fetchTripsPending, set({ ...noPaging, isLoading: true, isLoaded: false }))
    .addCase(actions.fetchTripsSuccess, (state, { payload, meta }) => ({
      ...state,
      ...noPaging,
      data: payload,
      searched: meta.searched,
      heardAt: meta.now,
      failures: 0,
      error: null,
      isLoading: false,
      isLoaded: true,
      limit: { from: 0, to: VISIBLE_TRIPS_BATCH_NUMBER },
    }))
    .addCase(actions.fetchTripsFailure, (state, { payload }) => ({
      ...state,
      error: payload,
      failures: state.failures + 1,
      isLoading: false,
      isLoaded: false,
    }))
    .addCase(actions.renewTrips, (state, { meta }) => ({ ...state, askedAt: meta.now }))
    .addCase(actions.renewTripsSuccess, (state, { payload, meta }) => ({
      ...state,
      data: payload,
      heardAt: meta.now,
      failures: 0,
      error: null,
    }))
    .addCase(actions.renewTripsFailure, (state, { payload }) => ({
      ...state,
      failures: state.failures + 1,
      isThere: isThere(payload),
    }))
    .addCase(actions.setTrips, (state, { payload }) => ({ ...state, data: payload }))
    .addCase(actions.setSelectedTripIndex, (state, { payload }) => {
      state.selectedTripIndex = payload ?? null;
    });

const joined = (state: TripsState, earlier: TripListData, later: TripListData): TripsState => ({
  ...state,
  data: { trips: [...earlier.trips, ...later.trips], scrB: earlier.scrB, scrF: later.scrF },
  error: null,
  isLoaded: true,
});

const followPages = (builder: Builder) =>
  builder
    .addCase(actions.fetchPrevTripsPending, set({ isPrevTripsLoading: true }))
    .addCase(actions.fetchPrevTripsFailure, set({ isPrevTripsLoading: false }))
    .addCase(actions.fetchPrevTripsSuccess, (state, { payload }) => ({
      ...(state.data ? joined(state, payload, state.data) : state),
      isPrevTripsLoading: false,
    }))
    .addCase(actions.fetchNextTripsPending, set({ isNextTripsLoading: true }))
    .addCase(actions.fetchNextTripsFailure, set({ isNextTripsLoading: false }))
    .addCase(actions.fetchNextTripsSuccess, (state, { payload }) => ({
      ...(state.data ? joined(state, state.data, payload) : state),
      isNextTripsLoading: false,
    }));

const legIds = (open: OpenTrip | undefined) => open?.trip?.journeys.flatMap(({ id }) => id ?? []) ?? [];

/** The runs of a closed trip's vehicles go with it: they would only grow old and take room. */
function withoutOpenTrip(state: TripsState, route: TripRoute): TripsState {
  const { [route]: closed, ...openTrips } = state.openTrips;
  const stillShown = Object.values<OpenTrip>(openTrips).flatMap(legIds);
  const isKept = (id: string) => !legIds(closed).includes(id) || stillShown.includes(id);
  const kept = <Value>(byId: Record<string, Value>) =>
    Object.fromEntries(Object.entries(byId).filter(([id]) => isKept(id)));
  return {
    ...state,
    openTrips,
    journeyDetails: kept(state.journeyDetails),
    journeyDetailsAskedAt: kept(state.journeyDetailsAskedAt),
    pendingJourneyDetails: state.pendingJourneyDetails.filter(isKept),
    failedJourneyDetails: state.failedJourneyDetails.filter(isKept),
  };
}

const withOpenTrip = (state: TripsState, route: TripRoute, open: OpenTrip): TripsState => ({
  ...state,
  openTrips: { ...state.openTrips, [route]: open },
});

function withTripShown(
  state: TripsState,
  route: TripRoute,
  trip: Trip | null,
  now: Instant,
  isFavourite = false,
): TripsState {
  if (!trip) return withoutOpenTrip(state, route);
  const open = state.openTrips[route];
  // A page may go on to a run that is just over, and a favourite may still hold one: neither was opened for that.
  const isFollowed = open?.trip && !open.wasOver && isSameConnection(open.trip, trip);
  const wasOver = !isFollowed && !isFavourite && isPast(lastLeg(trip).destination, now);
  return withOpenTrip(state, route, { ctxRecon: trip.ctxRecon, trip, wasOver });
}

/** A route that is asked for another trip, or for another day's run, lets go of the one it has. */
function withTripAsked(
  state: TripsState,
  route: TripRoute,
  { ctxRecon, date, isRefresh, byItself }: actions.TripRequest,
  askedAt: Instant,
): TripsState {
  const open = state.openTrips[route];
  const mayStay = isRefresh || !date || readDate(open?.trip?.startTime ?? null).isSame(date, 'day');
  return open?.ctxRecon === ctxRecon && mayStay
    ? // Old times are said to be old until there are new ones. Without any, a press turns to the spinner.
      withOpenTrip(state, route, { ...open, askedAt, failures: open.trip || byItself ? open.failures : 0 })
    : withOpenTrip(withoutOpenTrip(state, route), route, { ctxRecon, trip: null, askedAt });
}

const { TravelAlertTrip } = TravelAlertsRoutes;

const followOpenTrips = (builder: Builder) =>
  builder
    .addCase(actions.setRoutplannerTrip, (state, { payload, meta }) =>
      withTripShown(state, payload.route, payload.trip, meta.now, payload.isFavourite),
    )
    .addCase(actions.fetchTrip, (state, { payload, meta }) =>
      withTripAsked(state, payload.route, payload, meta.now),
    )
    .addCase(setTravelAlertTrip, (state, { payload, meta }) =>
      withTripShown(state, TravelAlertTrip, payload.trip, meta.now),
    )
    .addCase(fetchTravelAlertTrip, (state, { payload, meta }) =>
      withTripAsked(state, TravelAlertTrip, payload, meta.now),
    )
    .addCase(actions.fetchTripPending, set({ isLoadingTrip: true }))
    .addCase(actions.fetchTripSuccess, set({ isLoadingTrip: false }))
    .addCase(actions.fetchTripFailure, (state, { payload: { error, route } }) => {
      state.isLoadingTrip = false;
      const open = route && state.openTrips[route];
      if (!open) return;
      open.failures = (open.failures ?? 0) + 1;
      open.isRefused = isRefusedByPlanner(error);
    });

const followVehicles = (builder: Builder) =>
  builder
    .addCase(actions.fetchJourneyDetailsPending, (state, { payload: { id, byItself }, meta }) => {
      state.pendingJourneyDetails.push(id);
      Object.assign(state.journeyDetailsAskedAt, { [id]: meta.now });
      if (!byItself) state.failedJourneyDetails = without(state.failedJourneyDetails, id);
    })
    .addCase(actions.fetchJourneyDetailsSuccess, (state, { payload: { id, details } }) => {
      if (!state.pendingJourneyDetails.includes(id)) return;
      state.pendingJourneyDetails = without(state.pendingJourneyDetails, id);
      state.failedJourneyDetails = without(state.failedJourneyDetails, id);
      delete state.journeyDetailsAskedAt[id];
      Object.assign(state.journeyDetails, { [id]: details });
    })
    .addCase(actions.fetchJourneyDetailsFailure, (state, { payload: { id } }) => {
      if (!id || !state.pendingJourneyDetails.includes(id)) return;
      state.pendingJourneyDetails = without(state.pendingJourneyDetails, id);
      state.failedJourneyDetails.push(id);
    });

/** What the planner has answered. The list, each open trip and each vehicle's run never disturb each other. */
export const tripsReducer = createReducer(initialState, (builder) => {
  for (const follow of [followSearch, followPages, followOpenTrips, followVehicles]) follow(builder);
  builder.addMatcher(actions.dropsSearch, set(noSearch));
});
