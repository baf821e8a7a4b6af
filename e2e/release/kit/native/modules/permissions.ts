// The traveller allows whatever the app asks for. The app is paused while the question is on the screen.
import { later } from '../engine';
import { emitFrom } from '../expoObjects';
import { host, isAndroid } from '../host';
import { setAppState } from './appState';

const { allowed } = host.disk;

async function ask(names: string[]) {
  if (names.every((name) => allowed.has(name))) return;
  setAppState(isAndroid ? 'background' : 'inactive');
  await later();
  for (const name of names) allowed.add(name);
  setAppState('active');
}

export const androidPermissions = {
  PermissionsAndroid: {
    checkPermission: (name: string) => allowed.has(name),
    requestMultiplePermissions: async (names: string[]) => {
      for (const name of names) {
        if (!host.isDeclared(name)) host.complain(`app.json does not declare the permission ${name}.`);
      }
      await ask(names);
      return Object.fromEntries(names.map((name) => [name, 'granted']));
    },
  },
};

const statusOf = (name: string) => {
  const granted = allowed.has(name);
  return { granted, status: granted ? 'granted' : 'undetermined', canAskAgain: true, expires: 'never' };
};

const request = async (name: string) => {
  await ask([name]);
  return statusOf(name);
};

/** Near the station Oskavell-Centraal. */
const position = () => ({
  coords: { latitude: 45.001, longitude: -33.2, accuracy: 10 },
  timestamp: Date.now(),
});

export const permissions = {
  ExpoNotificationPermissionsModule: {
    getPermissionsAsync: () => statusOf('notifications'),
    requestPermissionsAsync: () => request('notifications'),
  },
  ExpoLocation: {
    getForegroundPermissionsAsync: () => statusOf('location'),
    requestForegroundPermissionsAsync: () => request('location'),
    hasServicesEnabledAsync: () => true,
    getProviderStatusAsync: () => ({
      locationServicesEnabled: true,
      backgroundModeEnabled: true,
      ...(isAndroid && { gpsAvailable: true, networkAvailable: true, passiveAvailable: true }),
    }),
    getCurrentPositionAsync: position,
    watchPositionImplAsync: (watchId: number) => {
      const told = { watchId, location: position() };
      host.setTimeout(() => emitFrom('ExpoLocation', 'Expo.locationChanged', told), 20);
    },
  },
};
