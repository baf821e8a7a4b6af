import source from 'build-settings';
import { settingsPlatform } from '@/platform/device';
import type { SettingName } from './schema';

/**
 * The settings of this build, folded for the running platform: a key ending in the platform's name
 * loses that ending, the other platform's variant is dropped. Later keys win.
 */
export function envFileToObject(
  values: Readonly<Record<string, string>> = source,
  platform: 'ANDROID' | 'IOS' = settingsPlatform,
): Record<string, string> {
  const folded: Record<string, string> = {};
  for (const [key, value] of Object.entries(values)) {
    const suffixStart = Math.max(key.lastIndexOf('_ANDROID'), key.lastIndexOf('_IOS'));
    if (suffixStart <= 0) folded[key] = value;
    else if (key.slice(suffixStart + 1) === platform) folded[key.slice(0, suffixStart)] = value;
  }
  return folded;
}

export const buildValues: Readonly<Partial<Record<SettingName, string>>> = envFileToObject();
