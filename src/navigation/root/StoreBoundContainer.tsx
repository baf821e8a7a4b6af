import { DarkTheme, DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import { back } from '@/navigation/actions';
import { useAppStore } from '@/store/hooks';
import { closedByLibrary, isKeptByLibrary, toLibraryState } from './libraryState';
import { drawnNavigator, drawRoutes } from './middleware';
import { withHomeBeneath } from './reducer';

/** An old window that ends late doesn't take the new one's navigator with it. */
function holdNavigator(drawn: typeof drawnNavigator.current) {
  drawnNavigator.current = drawn;
  return () => {
    if (drawnNavigator.current === drawn) drawnNavigator.current = null;
  };
}

/** Draws a navigator from the routes in the store, and tells the store of a swipe back. */
export function createStoreBoundContainer(Navigator: ComponentType): ComponentType {
  return function StoreBoundContainer() {
    const { dispatch, getState } = useAppStore();
    const { themeName, colors } = useTheme();
    const base = themeName === 'dark' ? DarkTheme : DefaultTheme;

    const followLibrary = (state: NavigationState | undefined) => {
      if (!state) return;
      const { nav } = getState();
      const closed = closedByLibrary(nav, state);
      if (closed) dispatch(back(closed));
      else if (isKeptByLibrary(withHomeBeneath(nav), state)) drawRoutes(nav);
    };

    return (
      <NavigationContainer
        ref={holdNavigator}
        initialState={toLibraryState(getState().nav)}
        onReady={() => drawRoutes(getState().nav)}
        onStateChange={followLibrary}
        documentTitle={{ enabled: false }}
        theme={{ ...base, colors: { ...base.colors, background: colors.ui_02 } }}
      >
        <Navigator />
      </NavigationContainer>
    );
  };
}
