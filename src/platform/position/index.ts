import {
  Accuracy,
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  watchPositionAsync,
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
  watch: ({ highAccuracy, distanceFilter, interval }, listener) => {
    const options = {
      accuracy: highAccuracy ? Accuracy.High : Accuracy.Balanced,
      distanceInterval: distanceFilter,
      timeInterval: interval,
      // The dialog would come again at each return to the app, that from the dialog itself included.
      mayShowUserSettingsDialog: false,
    };
    const started = watchPositionAsync(options, ({ coords }) => listener(coords)).catch(() => undefined);
    return () => void started.then((subscription) => subscription?.remove());
  },
};
