import { useSelector } from 'react-redux';
import type { Journey } from '@/features/RoutePlanner/records';
import {
  getFailedJourneyDetails,
  getJourneyDetails,
  getPendingJourneyDetails,
} from '@/features/RoutePlanner/state/trips/selectors';
import type { RootState } from '@/store/rootReducer';
import { useLastKnown } from './useLastKnown';

/** What is known of the run of one leg's vehicle. What happens to other legs draws nothing anew. */
export function useVehicleRun({ id }: Journey) {
  const details = useSelector((state: RootState) => (id ? getJourneyDetails(state)[id] : undefined));
  return {
    details: useLastKnown(details),
    isFetching: useSelector(
      (state: RootState) => id !== null && getPendingJourneyDetails(state).includes(id),
    ),
    hasFailed: useSelector((state: RootState) => id === null || getFailedJourneyDetails(state).includes(id)),
  };
}
