import { remoteConfig } from '@/config/remoteConfig';
import { getLatestSupportedBuildNumber, getLatestSupportedVersionNumber } from '@/config/settings';
import { navigate, reset } from '@/navigation/actions';
import { linkRouter } from '@/navigation/root/links/linkRouter';
import { getActiveRoute } from '@/navigation/selectors';
import { appVersion, buildNumber } from '@/platform/device';
import type { AppStore } from '@/store/state';
import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';
import { isVersionSupported } from './versionGate';

const longestWaitForLinkMs = 1000;

export const _isAppSupported = (): boolean =>
  isVersionSupported(
    { version: appVersion, build: buildNumber },
    { version: getLatestSupportedVersionNumber(), build: getLatestSupportedBuildNumber() },
  );

/** An operator's slip is put right at once for whoever it would stop, however young the last answer is. */
async function isSupportedAfterAll(): Promise<boolean> {
  await remoteConfig.refresh({ isUrgent: true });
  return _isAppSupported();
}

/** Stops an app that is too old; answers whether it is. */
export async function freezeIfOutdated({ dispatch }: Pick<AppStore, 'dispatch'>): Promise<boolean> {
  if (_isAppSupported() || (await isSupportedAfterAll())) return false;
  dispatch(navigate('AppVersionFreezeScreen'));
  return true;
}

/** Starts an app anew that was stopped, once it may run. Of several returns, the first that is answered does so. */
export async function thawIfSupported({
  dispatch,
  getState,
}: Pick<AppStore, 'dispatch' | 'getState'>): Promise<void> {
  const isSupported = await isSupportedAfterAll();
  const isStopped = getActiveRoute(getState()).routeName === 'AppVersionFreezeScreen';
  if (isSupported && isStopped) dispatch(reset([{ routeName: 'SplashScreen' }]));
}

/**
 * Leaves the start screen: for the version freeze, for what the launching link asks for, or for the tabs.
 * A link that opens nothing, fails or takes its time does not keep the traveller waiting; one that comes late
 * opens over the tabs.
 */
export async function checkAndContinue(
  store: Pick<AppStore, 'dispatch' | 'getState'>,
  launchingLink: Promise<string | null>,
): Promise<void> {
  if (await freezeIfOutdated(store)) return;
  linkRouter.start();
  const opened = launchingLink
    .then((url) => url !== null && linkRouter.evaluateUrl(url))
    .catch((failure) => debugLog.warn('The launching link failed.', failure));
  await Promise.race([opened, delayPromise(longestWaitForLinkMs)]);
  if (getActiveRoute(store.getState()).routeName === 'SplashScreen') store.dispatch(navigate('App'));
}
