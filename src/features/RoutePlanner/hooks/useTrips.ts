import { useCallback } from 'react';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { fetchNextTrips, fetchPrevTrips, fetchTrips, resetTripsData } from '../state/trips/actions';
import {
  getTripItems,
  isLoadingTrip,
  isNextTripsLoading,
  isPrevTripsLoading,
} from '../state/trips/selectors';

/** Starts a search in place of any that runs. With `reset` the list goes at once; without, when the answer is there. */
export function useTrips() {
  const dispatch = useAppDispatch();
  return useCallback(
    (reset: boolean) => {
      if (reset) dispatch(resetTripsData());
      dispatch(fetchTrips());
    },
    [dispatch],
  );
}

export const useLoadTrip = () => ({
  // Made anew, so that it looks again when the list is drawn for another day.
  trips: useAppSelector((state) => getTripItems(state)),
  isLoadingTrip: useAppSelector(isLoadingTrip),
});

export function useLoadPreviousJourneys() {
  const dispatch = useAppDispatch();
  const showPrevious = () => {
    triggerHaptic(HapticEvents.RP_LOAD_PREV_TRIPS);
    dispatch(fetchPrevTrips());
  };
  return { isPrevTripsLoading: useAppSelector(isPrevTripsLoading), showPrevious };
}

export function useLoadNextJourneys() {
  const dispatch = useAppDispatch();
  const showNext = () => {
    triggerHaptic(HapticEvents.RP_LOAD_NEXT_TRIPS);
    dispatch(fetchNextTrips());
  };
  return { isNextTripsLoading: useAppSelector(isNextTripsLoading), showNext };
}
