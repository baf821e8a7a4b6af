import { keepTicketing } from '@/config/featuresOfThisRun';
import { remoteConfig } from '@/config/remoteConfig';
import { getDeeplinkSchema, isInstabugEnabled } from '@/config/settings';
import { loadFonts } from '@/designSystem/typography/loadFonts';
import { initUser } from '@/features/MyOrvel/state/profile/actions';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { getReceivablesById } from '@/features/Purchases/state/purchases/selectors';
import { getBestAvailableLanguage } from '@/i18n/languages';
import { setI18nConfig } from '@/i18n/translate';
import { linkRouter } from '@/navigation/root/links/linkRouter';
import { registerLinkRoutes } from '@/navigation/root/links/routes';
import { isRouteOpen } from '@/navigation/selectors';
import { bundleId } from '@/platform/device';
import { links } from '@/platform/links';
import { screenReader } from '@/platform/screenReader';
import { timeZone } from '@/platform/timeZone';
import { toggleOptInAnalytics } from '@/services/analytics/analytics';
import { initCrashAnalytics } from '@/services/crashReporting';
import { expectLaunchingLink, takeLaunchingLink } from '@/services/launchingLink';
import { pushMessages } from '@/services/pushMessages';
import { setScreenReaderStatus } from '@/store/app/actions';
import type { store as appStore } from '@/store/root/store';
import { debugLog } from '@/utils/debugLog';
import { attempt } from './attempt';

/** Opens a link that arrives while the app runs. */
export async function handleUrl(url: string): Promise<void> {
  try {
    if (await links.canOpen(url)) await linkRouter.evaluateUrl(url);
  } catch (failure) {
    debugLog.warn('A link could not be opened.', failure);
  }
}

/** A message that arrives while the app sleeps is the phone's to show. */
const initNotifications = () => pushMessages.setBackgroundMessageHandler(async () => ({}));

/** Everything that must stand before the first screen, in order. Answers how to take the listeners off. */
export async function startApp(store: typeof appStore): Promise<() => void> {
  const onScreenReaderChange = (isRunning: boolean) => store.dispatch(setScreenReaderStatus(isRunning));
  expectLaunchingLink();
  // The first look notes the app's own zone: after a landing, the phone may learn another one while the app still starts.
  void attempt('time zone', timeZone.hasOtherClock);
  // The router keeps what arrives before it is started.
  const stops = [links.onLink(handleUrl)];

  const language = attempt('language', () => setI18nConfig(getBestAvailableLanguage()));
  await attempt('typefaces', loadFonts);
  await attempt('remote configuration', remoteConfig.init);
  await attempt('analytics', () => toggleOptInAnalytics(true));
  if (isInstabugEnabled()) await attempt('crash reporting', initCrashAnalytics);
  await attempt('push messages', initNotifications);
  // Never stopped: on Android the store and its workers outlive the app's window.
  const persistor = store.restoreAndKeepSaving();
  // Worth waiting for: with it come the traveller's choices and tickets. If it is late, it joins the running app.
  await attempt('saved state', () => persistor.restored.then(() => store.dispatch(initUser())), 5000);
  const state = store.getState();
  // Who has just logged in has not got them yet.
  if (isAuthenticated(state) || Object.keys(getReceivablesById(state)).length > 0) keepTicketing();
  await attempt('links', () => {
    links.claimScheme(getDeeplinkSchema());
    linkRouter.addScheme(getDeeplinkSchema());
    linkRouter.addScheme(bundleId);
    linkRouter.addScheme('https');
    registerLinkRoutes(store);
  });
  // After a purchase the start screen no longer lies beneath, which does this in a window that is made anew.
  if (!isRouteOpen(state, 'SplashScreen'))
    takeLaunchingLink('startScreen').then((url) => (url ? handleUrl(url) : undefined));
  await attempt('screen reader', async () => {
    stops.push(screenReader.onChange(onScreenReaderChange));
    onScreenReaderChange(await screenReader.isRunning());
  });
  await language;

  return () => {
    for (const stop of stops) stop();
  };
}
