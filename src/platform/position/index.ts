import {
  Accuracy,
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  getProviderStatusAsync,
  hasServicesEnabledAsync,
  watchPositionAsync,
} from 'expo-location';
import { goodEnough } from './goodEnough';
import { inTime } from './inTime';
import type { Known, Position } from './types';

const recall = async (known: Known) => (await getLastKnownPositionAsync(known))?.coords ?? null;

/** Without its "Location Accuracy", Android tells a position only to whoever asks for a high one. */
async function findAccuracy() {
  const { networkAvailable = true } = await getProviderStatusAsync();
  return networkAvailable ? Accuracy.Balanced : Accuracy.High;
}

/** The answer to Android's offer to switch "Location Accuracy" on, once it has been made. */
let offer: Promise<unknown> | undefined;

export const position: Position = {
  isEnabled: () => hasServicesEnabledAsync(),
  offerAccuracy: async () => {
    if ((await findAccuracy()) === Accuracy.Balanced) return;
    // While nothing at all is switched on, no position can be found: that is offered each time.
    if (!(await hasServicesEnabledAsync())) offer = undefined;
    offer ??= enableNetworkProviderAsync().catch(() => undefined);
    await offer;
  },
  once: async ({ timeout }) => {
    const known = await recall(goodEnough);
    if (known) return known;
    const accuracy = await findAccuracy();
    const asked = getCurrentPositionAsync({ accuracy, mayShowUserSettingsDialog: false });
    return (await inTime(timeout, asked)).coords;
  },
  recall: (known) => recall(known).catch(() => null),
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
