import { useEffect } from 'react';
import { remoteConfig } from '@/config/remoteConfig';
import { StaticSplashScreen } from '@/designSystem/icons/StaticSplashScreen';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import { setI18nConfig } from '@/i18n/translate';
import { drawHomeAhead } from '@/navigation/actions';
import { splash } from '@/platform/splash';
import { statusBar } from '@/platform/statusBar';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { takeLaunchingLink } from '@/services/launchingLink';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppStore } from '@/store/hooks';
import { delayPromise } from '@/utils/delay';
import { attempt } from './attempt';
import { checkAndContinue, freezeIfOutdated } from './startUp';

const nativeSplashMs = 300;
const pauseBeforeLeavingMs = 600;

/** Behind the logo the start is finished: language, settings and the link that opened the app. */
export function SplashScreen() {
  const store = useAppStore();
  const { themeName, colors } = useTheme();
  const backgroundColor = themeName === 'dark' ? colors.ui_01 : colors.top_navigation_ui_01;

  useEffect(() => statusBar.set({ backgroundColor, light: true }), [backgroundColor]);

  useEffect(() => {
    const finishStart = async () => {
      const launchingLink = takeLaunchingLink('startScreen');
      await attempt('language', () => setI18nConfig(getCurrentLanguage(store.getState())));
      // A connection that stalls does not keep the traveller from a ticket for long.
      const refreshed = remoteConfig.refresh();
      await attempt('remote configuration', () => refreshed);
      const pause = delayPromise(pauseBeforeLeavingMs);
      // A link opens another screen, with tabs of its own.
      launchingLink.then((link) => {
        if (!link) store.dispatch(drawHomeAhead());
      });
      await pause;
      await checkAndContinue(store, launchingLink);
      await refreshed;
      await freezeIfOutdated(store);
    };

    eventTracking(Events.SplashScreen);
    const timer = setTimeout(splash.hide, nativeSplashMs);
    finishStart();
    return () => clearTimeout(timer);
  }, [store]);

  return <StaticSplashScreen />;
}
