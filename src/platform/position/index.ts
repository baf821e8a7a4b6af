import {
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
} from 'expo-location';
import { isAndroid } from '../device';
import { maximumAge } from './maximumAge';
import type { Fix, Position } from './types';

async function locate(): Promise<Fix> {
  const known = await getLastKnownPositionAsync({ maxAge: maximumAge });
  return (known ?? (await getCurrentPositionAsync({ mayShowUserSettingsDialog: false }))).coords;
}

export const position: Position = {
  isEnabled: () => hasServicesEnabledAsync(),
  once: async ({ showLocationDialog, timeout }) => {
    if (showLocationDialog && isAndroid && !(await hasServicesEnabledAsync())) {
      await enableNetworkProviderAsync();
    }
    return new Promise((resolve, reject) => {
      const timer = setTimeout(() => reject(new Error('The position was not found in time')), timeout);
      locate()
        .then(resolve, reject)
        .finally(() => clearTimeout(timer));
    });
  },
};
