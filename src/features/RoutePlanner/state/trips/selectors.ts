import { createSelector } from '@reduxjs/toolkit';
import { RoutePlannerRoutes } from '@/navigation/routeNames';
import { getCurrentLanguage } from '@/store/app/selectors';
import { byTheClock } from '@/store/byTheClock';
import type { RootState } from '@/store/state';
import { startOfToday } from '@/utils/dates/date';
import { withSaleNotice } from '../../rules/saleNotice';
import { getRPParams } from '../routeplanner/selectors';
import type { TripRoute } from './constants';

export const isLoading = (state: RootState) => state.trips.isLoading;
export const isPrevTripsLoading = (state: RootState) => state.trips.isPrevTripsLoading;
export const isNextTripsLoading = (state: RootState) => state.trips.isNextTripsLoading;
export const getError = (state: RootState) => (isLoading(state) ? null : state.trips.error);
export const getTripData = (state: RootState) => state.trips.data;
export const getTripsCount = (state: RootState) => getTripData(state)?.trips.length ?? 0;
export const getSelectedTripIndex = (state: RootState) => state.trips.selectedTripIndex;

/** The search that the listed trips answer; without a list, the one that is being put together. */
export const getSearchedParams = (state: RootState) => state.trips.searched ?? getRPParams(state);

/** Whether the ends have been searched for since they were set, with whatever outcome. */
export const hasSearched = ({ trips }: RootState) => Boolean(trips.isLoading || trips.data || trips.error);

/**
 * When the listed times were told, where the last question for new ones has failed. Why a search has failed says more, and
 * who has arrived needs no new ones.
 */
export const getAgeOfOldTimes = ({ trips: { failures, error, isThere, heardAt } }: RootState) =>
  failures > 0 && !error && !isThere ? heardAt : null;

export const getTripsMetadata = createSelector(
  getTripData,
  (data) => data && { scrB: data.scrB, scrF: data.scrF },
);

/** The notice is written in the app's language, so that counts as an input. */
export const getTripItems = createSelector(
  [getTripData, startOfToday, getCurrentLanguage],
  (data, today) => data?.trips.map((trip) => withSaleNotice(trip, today)) ?? null,
  byTheClock,
);

export const getLimitedTrips = createSelector(
  [getTripItems, (state: RootState) => state.trips.limit],
  (trips, { from, to }) => trips?.slice(from, to) ?? null,
  byTheClock,
);

export const getOpenTrips = (state: RootState) => state.trips.openTrips;
export const isLoadingTrip = (state: RootState) => state.trips.isLoadingTrip;

export const getTrip = (state: RootState, route: TripRoute = RoutePlannerRoutes.Trip) =>
  getOpenTrips(state)[route]?.trip ?? null;

/** While a trip is on its way, the traveller may turn to another one, or to none. */
export const isTripAskedFor = (state: RootState, route: TripRoute, ctxRecon: string) =>
  getOpenTrips(state)[route]?.ctxRecon === ctxRecon;

/** When the planner last told of a leg itself, as part of its open trip. A clock that was ahead counts for nothing. */
export function getTimeHeardOfLeg(state: RootState, id: string | null, now = Date.now()) {
  const trips = Object.values(getOpenTrips(state)).map((open) => open.trip);
  const ofLeg = trips.filter((trip) => trip?.journeys.some((leg) => leg.id === id));
  const times = ofLeg.map((trip) => trip?.heardAt ?? 0);
  return Math.max(0, ...times.filter((time) => time <= now));
}

export const getJourneyDetails = (state: RootState) => state.trips.journeyDetails;
export const getPendingJourneyDetails = (state: RootState) => state.trips.pendingJourneyDetails;
export const getFailedJourneyDetails = (state: RootState) => state.trips.failedJourneyDetails;

/** How the questions for the run of a leg's vehicle have gone since its last answer. */
export const getQuestionsForRun = (state: RootState, id: string) => ({
  isPending: getPendingJourneyDetails(state).includes(id),
  askedAt: state.trips.journeyDetailsAskedAt[id],
  failures: getFailedJourneyDetails(state).filter((failed) => failed === id).length,
});
