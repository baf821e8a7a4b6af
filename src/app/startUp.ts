import { getLatestSupportedBuildNumber, getLatestSupportedVersionNumber } from '@/config/settings';
import { navigate } from '@/navigation/actions';
import { linkRouter } from '@/navigation/root/links/linkRouter';
import { getActiveRoute } from '@/navigation/selectors';
import { appVersion, buildNumber } from '@/platform/device';
import type { AppStore } from '@/store/state';
import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';
import { isVersionSupported } from './versionGate';

export const _isAppSupported = (): boolean =>
  isVersionSupported(
    { version: appVersion, build: buildNumber },
    { version: getLatestSupportedVersionNumber(), build: getLatestSupportedBuildNumber() },
  );

/**
 * Leaves the start screen: for the version freeze, for what the launching link asks for, or for the tabs.
 * A link that opens nothing, fails or takes its time does not keep the traveller waiting.
 */
export async function leaveStartScreen(
  { dispatch, getState }: Pick<AppStore, 'dispatch' | 'getState'>,
  launchingLink: string | null,
): Promise<void> {
  if (!_isAppSupported()) {
    dispatch(navigate('AppVersionFreezeScreen'));
    return;
  }
  if (launchingLink) {
    const opened = linkRouter
      .evaluateUrl(launchingLink)
      .catch((failure) => debugLog.warn('The launching link failed.', failure));
    await Promise.race([opened, delayPromise(0)]);
  }
  if (getActiveRoute(getState()).routeName === 'SplashScreen') dispatch(navigate('App'));
}
