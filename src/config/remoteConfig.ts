import { debugLog } from '@/utils/debugLog';
import { hasValue } from '@/utils/value';
import { buildValues } from './buildValues';
import { remoteConfigService } from './remoteConfigService';
import type { SettingName } from './schema';
import { isTrue, toNumber } from './valueRules';

const fetchTimeoutMs = 10_000;
const defaultCacheSeconds = 12 * 60 * 60;

/** Only the build decides: a remote value can't switch the remote configuration on or off. */
export const _isRemoteConfigEnabled = (): boolean => isTrue(buildValues.REMOTE_CONFIG_ENABLED);

export const _getRemoteConfigCacheTime = (): number =>
  toNumber(buildValues.REMOTE_CONFIG_CACHE_SEC, defaultCacheSeconds);

/** Operator's settings that reach installed apps; they win over the values of the build. */
export const remoteConfig = {
  async init(): Promise<void> {
    await remoteConfigService.setDefaults(buildValues);
  },

  /**
   * True when new values are in force, false when there are none, nothing when it failed. Only what is urgent is asked
   * for again while the last answer is young.
   */
  async refresh({ isUrgent = false } = {}): Promise<boolean | undefined> {
    if (!_isRemoteConfigEnabled()) return false;
    try {
      await remoteConfigService.setSettings({
        fetchTimeoutMs,
        minimumFetchIntervalMs: isUrgent ? 0 : _getRemoteConfigCacheTime() * 1000,
      });
      await remoteConfigService.setDefaults(buildValues);
      const isActivated = await remoteConfigService.fetchAndActivate();
      debugLog.log('Remote configuration activated:', isActivated);
      return isActivated;
    } catch (error) {
      debugLog.log('Remote configuration failed:', error);
      return undefined;
    }
  },

  get(key: SettingName): string | undefined {
    if (!_isRemoteConfigEnabled()) return buildValues[key];
    try {
      const remote = remoteConfigService.getText(key);
      return hasValue(remote) ? remote : buildValues[key];
    } catch (error) {
      debugLog.error('Remote configuration failed:', error);
      return undefined;
    }
  },
};
