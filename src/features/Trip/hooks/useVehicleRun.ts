import type { Journey } from '@/features/RoutePlanner/records';
import {
  getFailedJourneyDetails,
  getJourneyDetails,
  getPendingJourneyDetails,
} from '@/features/RoutePlanner/state/trips/selectors';
import { useAppSelector } from '@/store/hooks';
import { useLastKnown } from './useLastKnown';

/** What is known of the run of one leg's vehicle. What happens to other legs draws nothing anew. */
export function useVehicleRun({ id }: Journey) {
  const details = useAppSelector((state) => (id ? getJourneyDetails(state)[id] : undefined));
  return {
    details: useLastKnown(details),
    isFetching: useAppSelector((state) => id !== null && getPendingJourneyDetails(state).includes(id)),
    hasFailed: useAppSelector((state) => id === null || getFailedJourneyDetails(state).includes(id)),
  };
}
