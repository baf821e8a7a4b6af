import { useEffect } from 'react';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { getActiveRoute } from '@/navigation/selectors';
import { getPermissionModalShowed, isRestored } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { PermissionsNavigationActions } from './navigation';

const pauseMs = 500;

/** Opens the welcome dialog over a screen whenever that has been shown for a moment, until it is answered. */
export function useWelcome({ state: { key }, navigate }: ScreenNavigation): void {
  const isDue = useAppSelector(
    // Only the saved state knows whether it was answered long ago.
    (state) => isRestored(state) && !getPermissionModalShowed(state) && getActiveRoute(state).key === key,
  );

  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(
      () => PermissionsNavigationActions.navigateToPermissionsModal({ navigate }),
      pauseMs,
    );
    return () => clearTimeout(timer);
  }, [isDue, navigate]);
}
