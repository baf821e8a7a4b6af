import type { Action } from '@reduxjs/toolkit';
import { getTimeOfNewsOf } from '@/features/RoutePlanner/rules/punctuality';
import type { TripRequest } from '@/features/RoutePlanner/state/trips/actions';
import type { TripRoute } from '@/features/RoutePlanner/state/trips/constants';
import { getOpenTrips, isLoadingTrip } from '@/features/RoutePlanner/state/trips/selectors';
import { getDayOfAlert, getDayToGoOnTo } from '@/features/TravelAlerts/state/favourites';
import { isLoadingTripsList } from '@/features/TravelAlerts/state/selectors';
import { useTime } from '@/services/clock';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { useFreshTimes } from '@/store/useFreshTimes';
import { toDateString } from '@/utils/dates/format';
import { atAnyTime } from '@/utils/freshness';
import { useLastKnown } from './useLastKnown';

/** The trip that a route shows, kept fresh while it is in sight, and the way to ask for it again. */
export function useShownTrip(route: TripRoute, fetchTrip: (request: TripRequest) => Action) {
  const { dispatch, getState } = useAppStore();
  const held = useAppSelector((state) => getOpenTrips(state)[route]);
  const open = useLastKnown(held);
  const isRefreshing = useAppSelector(isLoadingTrip);
  const { trip, failures = 0 } = open ?? {};

  // A favourite's page that nobody has closed over night.
  const nextDay = getDayToGoOnTo(getState(), open, useTime('minute'));
  const ask = (byItself?: true) => {
    const ctxRecon = open?.ctxRecon;
    if (!ctxRecon) return;
    const day = nextDay ?? trip?.startTime ?? getDayOfAlert(getState(), ctxRecon);
    dispatch(fetchTrip({ ctxRecon, date: toDateString(day), isRefresh: true, byItself }));
  };

  const timeOfNews = trip && !nextDay ? getTimeOfNewsOf(trip.journeys) : atAnyTime;
  // That run may be on its way to the favourites.
  const isAwaited = useAppSelector((state) => nextDay !== undefined && isLoadingTripsList(state).length > 0);
  // The traveller's own question is not broken off by one that turns no wheel.
  const isFollowed = held && !isRefreshing && !isAwaited;
  useFreshTimes(isFollowed ? { ...held, heardAt: trip?.heardAt, timeOfNews } : null, 1, () => ask(true));

  return {
    trip,
    hasFailed: failures > 0,
    isRefused: open?.isRefused,
    refreshing: { isRefreshing, onRefresh: () => ask() },
  };
}

export type ShownTrip = ReturnType<typeof useShownTrip>;
