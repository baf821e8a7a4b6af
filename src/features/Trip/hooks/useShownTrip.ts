import type { Action } from '@reduxjs/toolkit';
import type { TripRequest } from '@/features/RoutePlanner/state/trips/actions';
import type { TripRoute } from '@/features/RoutePlanner/state/trips/constants';
import { getOpenTrips, isLoadingTrip } from '@/features/RoutePlanner/state/trips/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { toDateString } from '@/utils/dates/format';
import { useLastKnown } from './useLastKnown';

/** The trip that a route shows, and the way to ask for it again. */
export function useShownTrip(route: TripRoute, fetchTrip: (request: TripRequest) => Action) {
  const dispatch = useAppDispatch();
  const open = useLastKnown(useAppSelector((state) => getOpenTrips(state)[route]));
  const isRefreshing = useAppSelector(isLoadingTrip);
  const trip = open?.trip;

  const onRefresh = () => {
    const ctxRecon = open?.ctxRecon;
    if (ctxRecon) dispatch(fetchTrip({ ctxRecon, date: toDateString(trip?.startTime ?? undefined) }));
  };
  return { trip, hasFailed: !trip && Boolean(open?.hasFailed), refreshing: { isRefreshing, onRefresh } };
}

export type ShownTrip = ReturnType<typeof useShownTrip>;
