import { createElement, useEffect, useMemo, useState } from 'react';
import { LogBox } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { isInstabugEnabled, isInstabugLiveMode } from '@/config/settings';
import { AlertHost } from '@/designSystem/overlays/alert';
import { LoadingHost } from '@/designSystem/overlays/loading';
import { ToastHost } from '@/designSystem/overlays/toast';
import { PortalHost } from '@/designSystem/panels/Portal';
import { FailedScreen } from '@/designSystem/status/failureViews';
import { darkTheme } from '@/designSystem/theme/darkTheme';
import { lightTheme } from '@/designSystem/theme/lightTheme';
import { ThemeContext } from '@/designSystem/theme/ThemeContext';
import type { Theme } from '@/designSystem/theme/types';
import { setI18nConfig, useTextsInForce } from '@/i18n/translate';
import { createNavigator } from '@/navigation/root/createNavigator';
import { AppNavigator } from '@/navigation/root/navigators/AppNavigator';
import { ReportingBoundary } from '@/navigation/root/ReportingBoundary';
import { createStoreBoundContainer } from '@/navigation/root/StoreBoundContainer';
import { appearance } from '@/platform/appearance';
import type { ColorScheme } from '@/platform/appearance/types';
import { installation } from '@/platform/installation';
import { splash } from '@/platform/splash';
import { getCurrentLanguage } from '@/store/app/selectors';
import { store } from '@/store/root/store';
import { once } from '@/utils/once';
import { attempt } from './attempt';
import { BugReporterLanguageBridge } from './BugReporterLanguageBridge';
import { fetchLateScript } from './late/fetchScript';
import { AppStateListener } from './listeners/AppStateListener';
import { NetworkStateListener } from './listeners/NetworkStateListener';
import { startApp } from './startSteps';
import { ToggleCatalogue } from './ToggleCatalogue';

// The system would take its picture away at the first drawing, when there is nothing to see yet.
splash.keep();
// Warnings belong in the terminal, not over the tab bar of a development build.
LogBox.ignoreAllLogs();

/** Made when it is first drawn: which tabs it has depends on settings that the start loads. */
const getNavigation = once(() => createStoreBoundContainer(createNavigator(AppNavigator)));

const Navigation = () => createElement(getNavigation());

/** Android can open a new window before the old one has ended, and both would answer links and the back button. */
let endOfWindow = Promise.resolve();

const themeFor = (scheme: ColorScheme | null) => (scheme === 'light' ? lightTheme : darkTheme);

/** The app: starts it, then draws the navigator inside everything that all screens rely on. */
export function AppRoot() {
  const [theme, changeTheme] = useState<Theme>(() => themeFor(appearance.current()));
  const [isLoaded, setIsLoaded] = useState(false);
  const texts = useTextsInForce();
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever draws a text reads the theme, so texts that arrive late reach it this way
  const themeContext = useMemo(() => ({ theme, changeTheme }), [theme, texts]);

  useEffect(() => appearance.onChange((scheme) => changeTheme(themeFor(scheme))), []);

  useEffect(() => {
    const started = attempt('the end of the window before', () => endOfWindow)
      .then(() => startApp(store))
      .finally(() => setIsLoaded(true));
    let end = () => {};
    endOfWindow = new Promise((resolve) => {
      end = resolve;
    });
    return () => {
      started.then((stop) => {
        stop();
        end();
      });
    };
  }, []);

  useEffect(() => {
    if (!isLoaded) return;
    fetchLateScript().then(({ featuresSaga }) => {
      store.startLateWorkers(featuresSaga);
      // Texts that broke off were asked for again at once, on the same bad line.
      setI18nConfig(getCurrentLanguage(store.getState()));
      // On a slow line all other files would travel beside the one that the first press waits for.
      installation.keep();
    });
  }, [isLoaded]);

  if (!isLoaded) return null;
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <ThemeContext value={themeContext}>
          <ReportingBoundary place="the app" fallback={(retry) => <FailedScreen onRetry={retry} />}>
            <PortalHost>
              <ToggleCatalogue>
                <Navigation />
              </ToggleCatalogue>
            </PortalHost>
            <NetworkStateListener />
            {isInstabugEnabled() && !isInstabugLiveMode() && <BugReporterLanguageBridge />}
            <AppStateListener />
            <LoadingHost />
            <ToastHost />
            <AlertHost />
          </ReportingBoundary>
        </ThemeContext>
      </SafeAreaProvider>
    </Provider>
  );
}
