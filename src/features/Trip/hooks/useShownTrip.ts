import type { Action } from '@reduxjs/toolkit';
import type { TripRequest } from '@/features/RoutePlanner/state/trips/actions';
import type { TripRoute } from '@/features/RoutePlanner/state/trips/constants';
import { getOpenTrips, isLoadingTrip } from '@/features/RoutePlanner/state/trips/selectors';
import { isTodaysRunDue } from '@/features/TravelAlerts/state/favourites';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { toDateString } from '@/utils/dates/format';
import { useLastKnown } from './useLastKnown';

/** The trip that a route shows, and the way to ask for it again. */
export function useShownTrip(route: TripRoute, fetchTrip: (request: TripRequest) => Action) {
  const { dispatch, getState } = useAppStore();
  const open = useLastKnown(useAppSelector((state) => getOpenTrips(state)[route]));
  const isRefreshing = useAppSelector(isLoadingTrip);
  const trip = open?.trip;

  const onRefresh = () => {
    const ctxRecon = open?.ctxRecon;
    if (!ctxRecon) return;
    const day = isTodaysRunDue(getState(), open) ? undefined : trip?.startTime;
    dispatch(fetchTrip({ ctxRecon, date: toDateString(day ?? undefined), isRefresh: true }));
  };
  return { trip, hasFailed: !trip && Boolean(open?.hasFailed), refreshing: { isRefreshing, onRefresh } };
}

export type ShownTrip = ReturnType<typeof useShownTrip>;
