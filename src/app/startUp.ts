import { getLatestSupportedBuildNumber, getLatestSupportedVersionNumber } from '@/config/settings';
import { navigate } from '@/navigation/actions';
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

/**
 * Leaves the start screen: for the version freeze, for what the launching link asks for, or for the tabs.
 * A link that opens nothing, fails or takes its time does not keep the traveller waiting; one that comes late
 * opens over the tabs.
 */
export async function checkAndContinue(
  { dispatch, getState }: Pick<AppStore, 'dispatch' | 'getState'>,
  launchingLink: Promise<string | null>,
): Promise<void> {
  if (!_isAppSupported()) {
    dispatch(navigate('AppVersionFreezeScreen'));
    return;
  }
  linkRouter.start();
  const opened = launchingLink
    .then((url) => url !== null && linkRouter.evaluateUrl(url))
    .catch((failure) => debugLog.warn('The launching link failed.', failure));
  await Promise.race([opened, delayPromise(longestWaitForLinkMs)]);
  if (getActiveRoute(getState()).routeName === 'SplashScreen') dispatch(navigate('App'));
}
