// The native edge: what a phone's own modules would answer. All above it is the app's real code, and that of
// its packages. A feature that brings a native module adds its stand-in here.
import { createHash, randomFillSync, randomUUID } from 'node:crypto';
import type * as React from 'react';
import type { AlertButton } from 'react-native';
import type { Freeze } from '@/navigation/root/Freeze';
import app from '../../../app.json';
import {
  aMoment,
  askFor,
  type Consent,
  findPosition,
  handOver,
  isAndroid,
  offerLocationAccuracy,
  type Permission,
  setAppState,
  showLoginPage,
  system,
} from './system';

const standIn = (name: string, make: () => object) => jest.doMock(name, make);
const standInWithin = (path: string, module: object) =>
  standIn(`react-native/Libraries/${path}`, () => ({ __esModule: true, default: module }));

const listenTo = (event: string) => (_: string, listener: (...told: unknown[]) => void) => {
  const { events } = system;
  events.on(event, listener);
  return { remove: () => events.off(event, listener) };
};

standInWithin('AppState/AppState', {
  get currentState() {
    return system.appState;
  },
  addEventListener: listenTo('appState'),
});

/** A phone tells of those apps alone that the app names, but opens any. */
const mayAskFor = (link: string) => {
  const { scheme, plugins } = app.expo;
  const [, named] = plugins.find(([name]) => name === './config/withOtherApps') as [
    string,
    { schemes: string[] },
  ];
  return ['http', 'https', 'tel', 'mailto', ...scheme, ...named.schemes].includes(schemeOf(link));
};

const schemeOf = (link: string) => link.slice(0, link.indexOf(':')).toLowerCase();

const isAppThere = (link: string) => !system.missingApps.has(schemeOf(link));

standInWithin('Linking/Linking', {
  getInitialURL: async () => system.launchingLink,
  addEventListener: listenTo('link'),
  canOpenURL: async (link: string) => isAppThere(link) && mayAskFor(link),
  openURL: async (link: string) => {
    if (!isAppThere(link)) throw new Error(`Unable to open URL: ${link}`);
    handOver(link);
  },
  openSettings: async () => handOver('app-settings:'),
});

standInWithin('Utilities/BackHandler', {
  addEventListener: listenTo('back'),
  exitApp: () => setAppState('background'),
});

/** One that is asked for in the background never appears. */
standInWithin('Alert/Alert', {
  alert: (title: string, message?: string, buttons: AlertButton[] = []) =>
    system.appState !== 'background' && system.alerts.push({ title, message, buttons }),
});

// Jest's own text field has no caret to place.
standIn('react-native/Libraries/Components/TextInput/TextInput', () => {
  const field = jest.requireActual('@react-native/jest-preset/jest/mocks/TextInput');
  field.default.prototype.setSelection = () => {};
  return field;
});

/** A question that was closed is told like one that will never be asked again. */
const androidAnswers: Record<Consent, string> = {
  notAsked: 'never_ask_again',
  allowed: 'granted',
  refusedOnce: 'denied',
  refused: 'never_ask_again',
};
const permissionOf = (androidName: string): Permission =>
  androidName.endsWith('_LOCATION') ? 'location' : 'notifications';

const isKeptBack = (name: string) => !system.sharesExactPosition && name.endsWith('FINE_LOCATION');

standInWithin('PermissionsAndroid/NativePermissionsAndroid', {
  checkPermission: (name: string) =>
    aMoment().then(() => system.consent[permissionOf(name)] === 'allowed' && !isKeptBack(name)),
  requestMultiplePermissions: async (names: [string]) => {
    // Whoever is asked for an approximate position alone can't share the exact one.
    if (names.every((name) => name.endsWith('COARSE_LOCATION'))) system.sharesExactPosition = false;
    const answer = androidAnswers[await askFor(permissionOf(names[0]))];
    return Object.fromEntries(names.map((name) => [name, isKeptBack(name) ? 'denied' : answer]));
  },
});

standInWithin('Utilities/NativePlatformConstantsAndroid', {
  getConstants: () => ({
    isTesting: true,
    Version: 35,
    reactNativeVersion: jest.requireActual('react-native/Libraries/Core/ReactNativeVersion').version,
  }),
});

const iPhoneAnswer = (consent: Consent) => ({
  granted: consent === 'allowed',
  canAskAgain: consent !== 'refused',
});

standIn('expo-location', () => ({
  getForegroundPermissionsAsync: async () => iPhoneAnswer(system.consent.location),
  requestForegroundPermissionsAsync: async () => iPhoneAnswer(await askFor('location')),
  hasServicesEnabledAsync: async () => true,
  getProviderStatusAsync: async () => ({
    locationServicesEnabled: true,
    ...(isAndroid && { gpsAvailable: true, networkAvailable: system.hasLocationAccuracy }),
  }),
  enableNetworkProviderAsync: async () => isAndroid && offerLocationAccuracy(),
  getLastKnownPositionAsync: async ({ maxAge = Infinity, requiredAccuracy = Infinity }) => {
    const { lastPosition: last } = system;
    const isValid = last && Date.now() - last.foundAt <= maxAge && last.accuracy <= requiredAccuracy;
    return isValid ? { coords: last } : null;
  },
  getCurrentPositionAsync: ({ accuracy = 3 }) => findPosition(accuracy > 3),
  Accuracy: { Balanced: 3, High: 4 },
  watchPositionAsync: async (_: object, listener: (fix: object) => void) => {
    await aMoment();
    if (system.consent.location !== 'allowed') throw new Error('The position may not be used');
    const tell = () => listener({ coords: system.position });
    tell();
    return listenTo('position')('change', tell);
  },
}));

standIn('expo-notifications', () => ({
  getPermissionsAsync: async () => iPhoneAnswer(system.consent.notifications),
  requestPermissionsAsync: async () => iPhoneAnswer(await askFor('notifications')),
}));

standIn('expo-application', () => ({
  applicationId: 'com.velmora.app',
  nativeApplicationVersion: '1.0.0',
  nativeBuildVersion: '1',
}));

standIn('expo-secure-store', () => ({
  getItemAsync: async (key: string) => {
    if (system.damagedKeys.has(key)) throw new Error(`Could not decrypt the value for key '${key}'`);
    return system.keychain.get(key) ?? null;
  },
  setItemAsync: async (key: string, text: string) => {
    system.keychain.set(key, text);
    system.damagedKeys.delete(key);
  },
  deleteItemAsync: async (key: string) => void system.keychain.delete(key),
}));

standIn('expo-brightness', () => {
  const usualBrightness = system.brightness;
  const setBrightnessAsync = async (level: number) => {
    system.brightness = level;
  };
  return {
    getBrightnessAsync: async () => system.brightness,
    setBrightnessAsync,
    restoreSystemBrightnessAsync: () => setBrightnessAsync(usualBrightness),
  };
});

standIn('expo-crypto', () => ({
  CryptoDigestAlgorithm: { SHA256: 'sha256' },
  CryptoEncoding: { BASE64: 'base64' },
  digestStringAsync: async (algorithm: string, text: string, { encoding }: { encoding: 'base64' }) =>
    createHash(algorithm).update(text).digest(encoding),
  getRandomValues: randomFillSync,
  randomUUID,
}));

// The package itself runs: on Android it only opens a tab, and then waits for a link or for the app's return.
standIn('../../../node_modules/expo-web-browser/build/ExpoWebBrowser', () => ({
  openBrowserAsync: async (address: string) => {
    showLoginPage(address);
    return { type: 'opened' };
  },
  openAuthSessionAsync: async (address: string) => {
    const url = await showLoginPage(address);
    return url ? { type: 'success', url } : { type: 'cancel' };
  },
}));

// The package itself runs: it decides which addresses the app is asked about.
jest.unmock('react-native-webview');
standIn('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  shouldStartLoadWithLockIdentifier: (isAllowed: boolean) => system.webPageLoads.push(isAllowed),
}));

// That of the unit tests, kept over a restart. A new phone has no key for it, so the app throws it away.
const storage = jest.requireMock<object>('react-native-mmkv');
standIn('react-native-mmkv', () => storage);

// The package itself runs: an iPhone does not say whether the internet answers, and it then tries to find out.
jest.unmock('@react-native-community/netinfo');
standIn('@react-native-community/netinfo/lib/commonjs/internal/nativeModule', () => {
  const connection = () => ({
    type: system.isOnline ? 'wifi' : 'none',
    isConnected: system.isOnline,
    ...(isAndroid && { isInternetReachable: system.isOnline }),
  });
  const { DeviceEventEmitter } = require('react-native');
  const tell = () => DeviceEventEmitter.emit('netInfo.networkStatusDidChange', connection());
  system.events.on('network', tell);
  const ignore = () => {};
  let hasLooked = !isAndroid;
  return {
    // Android is asked before it has looked.
    getCurrentState: async () => {
      if (hasLooked) return connection();
      hasLooked = true;
      setTimeout(tell);
      return { type: 'unknown', isConnected: false, isInternetReachable: false };
    },
    configure: ignore,
    addListener: ignore,
    removeListeners: ignore,
  };
});

standIn('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

// Within `act` no timer runs, and React would try the app's own frozen screens for ever. This is no way for the app:
// it ends the effects of a screen that is covered, and begins them anew.
standIn('@/navigation/root/Freeze', () => {
  const { Activity, createElement }: typeof React = require('react');
  return {
    Freeze: ({ isFrozen, children }: Parameters<typeof Freeze>[0]) =>
      createElement(Activity, { mode: isFrozen ? 'hidden' : 'visible', children }),
  };
});

// A view with the picker's properties: a journey chooses a time with `fireEvent`.
standIn('@react-native-community/datetimepicker', () => ({ __esModule: true, default: 'DateTimePicker' }));
