import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/store/state';
import { getTimeOfNewsOf } from '../../rules/punctuality';
import { getEndOf, getTripsAhead } from '../../rules/renewal';
import { getAdjustedTime } from '../routeplanner/selectors';
import {
  getSearchedParams,
  getTripData,
  isLoading,
  isNextTripsLoading,
  isPrevTripsLoading,
} from './selectors';

/* Apart from the other selectors: these need more rules than the first script is to load. */

/** When the planner last told of the listed trips, and how the questions since then have gone. */
const getFreshness = createSelector(
  [
    ({ trips }: RootState) => trips.heardAt,
    ({ trips }: RootState) => trips.askedAt,
    ({ trips }: RootState) => trips.failures,
  ],
  (heardAt, askedAt, failures) => ({ heardAt, askedAt, failures }),
);

export const getTripsToRenew = createSelector([getTripData, getFreshness], (data, { heardAt }) =>
  getTripsAhead(data?.trips ?? [], heardAt),
);

const isTravellerWaiting = (state: RootState) =>
  isLoading(state) || isPrevTripsLoading(state) || isNextTripsLoading(state);

/** When a list that was searched for "now" is over, and another now is due. One for a chosen time stays. */
export const getEndOfList = createSelector(
  [getTripData, getSearchedParams, getAdjustedTime],
  (data, { searchForArrival }, isTimeChosen) =>
    data && !searchForArrival && !isTimeChosen ? getEndOf(data.trips) : null,
);

/** For the list to be kept fresh. There is nothing to ask for while the traveller waits for an answer. */
export const getFreshnessOfList = createSelector(
  [getTripsToRenew, getEndOfList, getFreshness, isTravellerWaiting],
  (trips, end, freshness, isWaiting) => {
    if (isWaiting) return null;
    const news = trips.length > 0 ? getTimeOfNewsOf(trips.flatMap(({ journeys }) => journeys)) : null;
    const timeOfNews = end === null ? news : { from: news?.from ?? end, until: Number.POSITIVE_INFINITY };
    return timeOfNews && { ...freshness, timeOfNews };
  },
);
