import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { fetchNextTrips, fetchPrevTrips, fetchTrips, resetTripsData } from '../state/trips/actions';
import { isNextTripsLoading, isPrevTripsLoading } from '../state/trips/selectors';

/** Starts a search in place of any that runs. With `reset` the list goes at once; without, when the answer is there. */
export function useTrips() {
  const dispatch = useDispatch();
  return useCallback(
    (reset: boolean) => {
      if (reset) dispatch(resetTripsData());
      dispatch(fetchTrips());
    },
    [dispatch],
  );
}

export function useLoadPreviousJourneys() {
  const dispatch = useDispatch();
  const showPrevious = () => {
    triggerHaptic(HapticEvents.RP_LOAD_PREV_TRIPS);
    dispatch(fetchPrevTrips());
  };
  return { isPrevTripsLoading: useSelector(isPrevTripsLoading), showPrevious };
}

export function useLoadNextJourneys() {
  const dispatch = useDispatch();
  const showNext = () => {
    triggerHaptic(HapticEvents.RP_LOAD_NEXT_TRIPS);
    dispatch(fetchNextTrips());
  };
  return { isNextTripsLoading: useSelector(isNextTripsLoading), showNext };
}
