import { remoteConfig } from '@/config/remoteConfig';
import { getDeeplinkSchema, isInstabugEnabled } from '@/config/settings';
import { loadFonts } from '@/designSystem/typography/loadFonts';
import { initUser } from '@/features/MyOrvel/state/profile/actions';
import { answerBackButton } from '@/navigation/backButton';
import { linkRouter } from '@/navigation/links/linkRouter';
import { registerLinkRoutes } from '@/navigation/links/routes';
import { bundleId } from '@/platform/device';
import { links } from '@/platform/links';
import { screenReader } from '@/platform/screenReader';
import { toggleOptInAnalytics } from '@/services/analytics/analytics';
import { initCrashAnalytics } from '@/services/crashReporting';
import { pushMessages } from '@/services/pushMessages';
import { setScreenReaderStatus } from '@/store/app/actions';
import { restoreAndKeepSaving } from '@/store/savedState';
import type { store as appStore } from '@/store/store';
import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';

/** A step that fails or hangs must not keep the app from starting. */
async function attempt(name: string, step: () => unknown, longestMs = 3000): Promise<void> {
  try {
    await Promise.race([step(), delayPromise(longestMs)]);
  } catch (failure) {
    debugLog.error(`Start-up: ${name} failed.`, failure);
  }
}

/** Opens a link that arrives while the app runs. */
export async function handleUrl(url: string): Promise<void> {
  try {
    if (await links.canOpen(url)) await linkRouter.evaluateUrl(url);
  } catch (failure) {
    debugLog.warn('A link could not be opened.', failure);
  }
}

/** Everything that must stand before the first screen, in order. Answers how to take the listeners off. */
export async function startApp(store: typeof appStore): Promise<() => void> {
  const setScreenReader = (isRunning: boolean) => store.dispatch(setScreenReaderStatus(isRunning));
  const stops: (() => void)[] = [];

  await attempt('typefaces', loadFonts);
  await attempt('remote configuration', remoteConfig.init);
  await attempt('analytics', () => toggleOptInAnalytics(true));
  if (isInstabugEnabled()) await attempt('crash reporting', initCrashAnalytics);
  await attempt('push messages', () => pushMessages.setBackgroundMessageHandler(async () => ({})));
  // Worth waiting for: with it come the traveller's choices and tickets.
  await attempt('saved state', () => restoreAndKeepSaving(store), 15_000);
  store.dispatch(initUser());
  await attempt('links', () => {
    stops.push(links.onLink(handleUrl));
    linkRouter.addScheme(getDeeplinkSchema());
    linkRouter.addScheme(bundleId);
    linkRouter.addScheme('https');
    registerLinkRoutes(store);
    linkRouter.start();
  });
  await attempt('screen reader', async () => {
    stops.push(screenReader.onChange(setScreenReader));
    setScreenReader(await screenReader.isRunning());
  });
  await attempt('back button', () => stops.push(answerBackButton(store)));

  return () => {
    for (const stop of stops) stop();
  };
}
