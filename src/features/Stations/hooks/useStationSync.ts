import { useEffect } from 'react';
import { useAppStore } from '@/store/hooks';
import type { RootState } from '@/store/state';
import { stationFetch } from '../state/actions';
import { isStationsLoading } from '../state/selectors';

/** Syncs the list of stations as a screen opens, if that is due. A link opens two screens, which share one sync. */
export function useStationSync(isDue: (state: RootState) => boolean): void {
  const { dispatch, getState } = useAppStore();
  useEffect(() => {
    if (isDue(getState()) && !isStationsLoading(getState())) dispatch(stationFetch());
  }, [isDue, dispatch, getState]);
}
