// The traveller allows whatever the app asks for.
import { later } from '../engine';
import { emitFrom } from '../expoObjects';
import { host } from '../host';

const allowed = new Set<string>();

export const androidPermissions = {
  PermissionsAndroid: {
    checkPermission: (name: string) => later(allowed.has(name)),
    requestMultiplePermissions: (names: string[]) => {
      for (const name of names) {
        if (!host.isDeclared(name)) host.complain(`app.json does not declare the permission ${name}.`);
        allowed.add(name);
      }
      return later(Object.fromEntries(names.map((name) => [name, 'granted'])));
    },
  },
};

const consent = () => ({ status: 'granted', granted: true, canAskAgain: true, expires: 'never' });

/** Near the station Oskavell-Centraal. */
const position = () => ({
  coords: { latitude: 45.001, longitude: -33.2, accuracy: 10 },
  timestamp: Date.now(),
});

export const permissions = {
  ExpoNotificationPermissionsModule: { getPermissionsAsync: consent, requestPermissionsAsync: consent },
  ExpoLocation: {
    getForegroundPermissionsAsync: consent,
    requestForegroundPermissionsAsync: consent,
    hasServicesEnabledAsync: () => true,
    getCurrentPositionAsync: position,
    watchPositionImplAsync: (watchId: number) => {
      const told = { watchId, location: position() };
      host.setTimeout(() => emitFrom('ExpoLocation', 'Expo.locationChanged', told), 20);
    },
  },
};
