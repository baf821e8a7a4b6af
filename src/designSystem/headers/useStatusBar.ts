import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useSyncExternalStore } from 'react';
import { statusBar } from '@/platform/statusBar';

/** Whether the screen around this component is the one in view; outside a navigator it always is. */
function useIsInView(): boolean {
  const navigation = useContext(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const stops = [navigation?.addListener('focus', onChange), navigation?.addListener('blur', onChange)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [navigation],
  );
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
}

/** Gives the status bar this colour and signs that stand out, white unless told, whenever the screen comes into view. */
export function useStatusBar(backgroundColor: string, light = true): void {
  const isInView = useIsInView();
  useEffect(() => {
    if (isInView) statusBar.set({ backgroundColor, light });
  }, [isInView, backgroundColor, light]);
}
