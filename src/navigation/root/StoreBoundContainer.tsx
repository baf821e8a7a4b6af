import { DarkTheme, DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { type ComponentType, useEffect, useState } from 'react';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import { back } from '@/navigation/actions';
import { useAppStore } from '@/store/hooks';
import { answerBackButton } from './backButton';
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
    const store = useAppStore();
    const { dispatch, getState } = store;
    const [takesBack, setTakesBack] = useState(false);
    const { themeName, colors } = useTheme();
    const base = themeName === 'dark' ? DarkTheme : DefaultTheme;

    const followLibrary = (state: NavigationState | undefined) => {
      if (!state) return;
      const { nav } = getState();
      const closed = closedByLibrary(nav, state);
      if (closed) dispatch(back(closed));
      else if (isKeptByLibrary(withHomeBeneath(nav), state)) drawRoutes(nav);
    };

    // Of several listeners the latest is asked first. So ours comes after the library's, which would uncover the start
    // screen, and before those of the screens: a new window can begin with one that asks before it is left.
    useEffect(() => {
      const stop = answerBackButton(store);
      setTakesBack(true);
      return stop;
    }, [store]);

    return (
      <NavigationContainer
        ref={holdNavigator}
        initialState={toLibraryState(getState().nav)}
        onReady={() => drawRoutes(getState().nav)}
        onStateChange={followLibrary}
        documentTitle={{ enabled: false }}
        theme={{ ...base, colors: { ...base.colors, background: colors.ui_02 } }}
      >
        {takesBack && <Navigator />}
      </NavigationContainer>
    );
  };
}
