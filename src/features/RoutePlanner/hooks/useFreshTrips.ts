import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useFreshTimes } from '@/store/useFreshTimes';
import { renewTrips } from '../state/trips/actions';
import { getFreshnessOfList } from '../state/trips/freshness';

const MAX_AGE_MINUTES = 5;

/** Asks for the listed trips anew when they have grown old in sight. */
export function useFreshTrips() {
  const dispatch = useAppDispatch();
  useFreshTimes(useAppSelector(getFreshnessOfList), MAX_AGE_MINUTES, () => dispatch(renewTrips()));
}
