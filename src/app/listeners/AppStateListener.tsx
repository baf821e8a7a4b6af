import { useEffect } from 'react';
import { fetchLocationAfterDelay } from '@/features/Home/state/currentLocation/actions';
import { appState } from '@/platform/appState';
import { setAppState } from '@/store/app/actions';
import { getLocationStatus } from '@/store/app/selectors';
import { useAppStore } from '@/store/hooks';

/** Tells the store when the traveller leaves the app and comes back; many workers wake up at that. */
export function AppStateListener() {
  const { dispatch, getState } = useAppStore();

  useEffect(() => {
    let reported = appState.current();
    const refreshPosition = () => {
      if (getLocationStatus(getState()) === 'granted') dispatch(fetchLocationAfterDelay());
    };

    dispatch(setAppState(reported));
    refreshPosition();
    return appState.onChange((status) => {
      if (status === reported) return;
      reported = status;
      dispatch(setAppState(status));
      if (status === 'active') refreshPosition();
    });
  }, [dispatch, getState]);

  return null;
}
