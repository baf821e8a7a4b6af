import { useEffect, useMemo, useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { isInstabugEnabled, isInstabugLiveMode } from '@/config/settings';
import { darkTheme, lightTheme, type Theme, ThemeContext } from '@/designSystem';
import { AlertHost } from '@/designSystem/overlays/alert';
import { LoadingHost } from '@/designSystem/overlays/loading';
import { ToastHost } from '@/designSystem/overlays/toast';
import { PortalHost } from '@/designSystem/panels/Portal';
import { AppNavigator } from '@/navigation/root/AppNavigator';
import { createStoreBoundContainer } from '@/navigation/root/StoreBoundContainer';
import { appearance } from '@/platform/appearance';
import type { ColorScheme } from '@/platform/appearance/types';
import { splash } from '@/platform/splash';
import { store } from '@/store/root/store';
import { BugReporterLanguageBridge } from './BugReporterLanguageBridge';
import { AppStateListener } from './listeners/AppStateListener';
import { NetworkStateListener } from './listeners/NetworkStateListener';
import { startApp } from './startSteps';

// The system would take its picture away at the first drawing, when there is nothing to see yet.
splash.keep();

const Navigation = createStoreBoundContainer(AppNavigator);

const themeFor = (scheme: ColorScheme | null) => (scheme === 'light' ? lightTheme : darkTheme);

/** The app: starts it, then draws the navigator inside everything that all screens rely on. */
export function AppRoot() {
  const [theme, changeTheme] = useState<Theme>(() => themeFor(appearance.current()));
  const [isLoaded, setIsLoaded] = useState(false);
  const themeContext = useMemo(() => ({ theme, changeTheme }), [theme]);

  useEffect(() => appearance.onChange((scheme) => changeTheme(themeFor(scheme))), []);

  useEffect(() => {
    const started = startApp(store).finally(() => setIsLoaded(true));
    return () => {
      started.then((stop) => stop());
    };
  }, []);

  if (!isLoaded) return null;
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <ThemeContext value={themeContext}>
          <PortalHost>
            <Navigation />
          </PortalHost>
          <NetworkStateListener />
          {isInstabugEnabled() && !isInstabugLiveMode() && <BugReporterLanguageBridge />}
          <AppStateListener />
          <LoadingHost />
          <ToastHost />
          <AlertHost />
        </ThemeContext>
      </SafeAreaProvider>
    </Provider>
  );
}
