// What the phone says about itself.
import { host, isAndroid } from '../host';

const { window, insets } = host;
const { width, height, scale, fontScale } = window;
const [major, minor, patch] = host.versions.reactNative.split('.').map(Number);

const androidPixels = {
  width: width * scale,
  height: height * scale,
  scale,
  fontScale,
  densityDpi: 160 * scale,
};

const ofThisSystem = isAndroid
  ? { Version: 35, Release: '15', Model: 'Phone', Brand: 'phone', Manufacturer: 'phone', uiMode: 'normal' }
  : { osVersion: '18.1', systemName: 'iOS', interfaceIdiom: 'phone', forceTouchAvailable: false };

export const device = {
  PlatformConstants: {
    getConstants: () => ({
      isTesting: false,
      reactNativeVersion: { major, minor, patch, prerelease: null },
      ...ofThisSystem,
    }),
  },
  DeviceInfo: {
    getConstants: () => ({
      Dimensions: isAndroid
        ? { windowPhysicalPixels: androidPixels, screenPhysicalPixels: androidPixels }
        : { window, screen: window },
    }),
  },
  SourceCode: {
    getConstants: () => ({
      scriptURL: isAndroid ? 'assets://index.android.bundle' : 'file:///app/main.jsbundle',
    }),
  },
  I18nManager: { getConstants: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true }) },
  StatusBarManager: {
    getConstants: () => ({ HEIGHT: insets.top, DEFAULT_BACKGROUND_COLOR: 0 }),
    getHeight: (done: (bar: object) => void) => done({ height: insets.top }),
  },
  Appearance: { getColorScheme: () => 'light' },
  BlobModule: { getConstants: () => ({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'app' }) },
  RNCSafeAreaContext: {
    getConstants: () => ({ initialWindowMetrics: { insets, frame: { x: 0, y: 0, width, height } } }),
  },
};

export const deviceByExpo = {
  ExponentConstants: {
    constants: {
      executionEnvironment: 'bare',
      statusBarHeight: insets.top,
      manifest: '{}',
      platform: { [host.system]: {} },
    },
  },
  ExpoApplication: {
    applicationName: 'Velmora',
    applicationId: 'com.velmora.app',
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
  },
  ExpoDevice: { isDevice: true, modelName: 'Phone', osName: isAndroid ? 'Android' : 'iOS', deviceType: 1 },
  ExpoLocalization: {
    getLocales: () => [{ languageTag: 'en-GB', languageCode: 'en', regionCode: 'GB', textDirection: 'ltr' }],
    getCalendars: () => [{ calendar: 'gregory', timeZone: host.timeZone(), uses24hourClock: true }],
  },
};
