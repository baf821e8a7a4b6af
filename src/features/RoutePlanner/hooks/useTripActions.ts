import { useCallback } from 'react';
import { deleteTripAlert } from '@/features/TravelAlerts/state/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppDispatch, useAppStore } from '@/store/hooks';
import { openBookingPage } from '../effects/bookAbroad';
import type { Trip } from '../records';
import { isInternationalTrip } from '../rules/international';
import { getRPParams } from '../state/routeplanner/selectors';
import { setRoutplannerTrip, setSelectedTripIndex } from '../state/trips/actions';
import { RoutePlannerNavigationActions } from './navigation';
import { useBuyTrip } from './useBuyTrip';

/* What the rows of a list can do. The functions stay the same from drawing to drawing, and so do the rows. */

export function useOpenTrip(navigation: ScreenNavigation) {
  const { dispatch, getState } = useAppStore();
  return useCallback(
    (trip: Trip, index?: number) => {
      if (isInternationalTrip(trip)) {
        openBookingPage(getRPParams(getState()), getCurrentLanguage(getState()), trip);
        return;
      }
      dispatch(setRoutplannerTrip({ trip }));
      if (index) dispatch(setSelectedTripIndex(index));
      RoutePlannerNavigationActions.navigateToTrip(navigation);
    },
    [dispatch, getState, navigation],
  );
}

export function useTripActions({ navigate }: ScreenNavigation) {
  const dispatch = useAppDispatch();
  const buyTicket = useBuyTrip(useCallback(() => navigate(TicketingRoutes.ProductSelection, {}), [navigate]));
  const deleteAlert = useCallback((id: string) => void dispatch(deleteTripAlert(id)), [dispatch]);
  return { buyTicket, deleteAlert };
}
