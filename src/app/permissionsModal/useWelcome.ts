import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { PermissionsRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { getActiveRoute } from '@/navigation/selectors';
import { getPermissionModalShowed } from '@/store/app/selectors';
import type { RootState } from '@/store/rootReducer';
import { delayPromise } from '@/utils/delay';

const pauseMs = 500;

/** Opens the welcome dialog over a screen whenever that has been shown for a moment, until it is answered. */
export function useWelcome({ state: { key }, navigate }: ScreenNavigation): void {
  const isDue = useSelector(
    (state: RootState) => !getPermissionModalShowed(state) && getActiveRoute(state).key === key,
  );

  useEffect(() => {
    if (!isDue) return;
    let isStillDue = true;
    // Its code comes first: until then an empty page would cover the screen.
    Promise.all([delayPromise(pauseMs), import('./PermissionsModal')]).then(
      () => isStillDue && navigate(PermissionsRoutes.PermissionsModal),
      () => {},
    );
    return () => {
      isStillDue = false;
    };
  }, [isDue, navigate]);
}
