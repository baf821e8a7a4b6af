import { useCallback } from 'react';
import { deleteTripAlert } from '@/features/TravelAlerts/state/actions';
import { isLoadingTripsList } from '@/features/TravelAlerts/state/selectors';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppStore } from '@/store/hooks';
import { openBookingPage } from '../effects/bookAbroad';
import type { Trip } from '../records';
import { getBuyOffer } from '../rules/buyOffer';
import { setRoutplannerTrip, setSelectedTripIndex } from '../state/trips/actions';
import { RoutePlannerNavigationActions } from './navigation';
import { useBuyTrip } from './useBuyTrip';

/* What the rows of a list can do. The functions stay the same from drawing to drawing, and so do the rows. */

/** A trip that is sold abroad opens the page that sells it. */
export function useOpenTrip(navigation: ScreenNavigation, isFavourite = false) {
  const { dispatch, getState } = useAppStore();
  return useCallback(
    (trip: Trip, index?: number) => {
      if (getBuyOffer(trip)?.isInternational) {
        openBookingPage(trip, getCurrentLanguage(getState()));
        return;
      }
      dispatch(setRoutplannerTrip({ trip, isFavourite }));
      if (index) dispatch(setSelectedTripIndex(index));
      RoutePlannerNavigationActions.navigateToTrip(navigation);
    },
    [dispatch, getState, navigation, isFavourite],
  );
}

export function useTripActions() {
  const { dispatch, getState } = useAppStore();
  const buyTicket = useBuyTrip();
  const deleteAlert = useCallback(
    (id: string) => {
      if (!isLoadingTripsList(getState()).includes(id)) dispatch(deleteTripAlert(id));
    },
    [dispatch, getState],
  );
  return { buyTicket, deleteAlert };
}
