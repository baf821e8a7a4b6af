import app from '../../../app.json';
import { observable, useObservable } from '../observable';
import { RETURN_PAGE } from '../returnPage';
import { rememberedId } from './rememberedId';
import type { Device, WindowSize } from './types';
import { followWheelBeside } from './wheelBesideFrame';

const USUAL_FONT_SIZE = 16;

/** The page's style says how large it is. A low window shows only a part of it. */
const frameElement = document.getElementById('root') ?? document.documentElement;
const measureFrame = (): WindowSize => ({
  width: frameElement.clientWidth,
  height: frameElement.clientHeight,
});
const measureFontScale = () =>
  Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / USUAL_FONT_SIZE || 1;

// Asked for at every drawing, so measured only when they can have changed: asking the page costs a layout.
const frame = observable(measureFrame());
let fontScaleNow = measureFontScale();
window.addEventListener('resize', () => frame.set(measureFrame()));
followWheelBeside(frameElement);
// The size of texts is changed in the browser's settings, from where the traveller returns.
document.addEventListener('visibilitychange', () => {
  fontScaleNow = measureFontScale();
});

function browserAndVersion(): [name: string, version: string] {
  const [, name, version] = /(Firefox|Chrome)\/([\d.]+)/.exec(navigator.userAgent) ?? [];
  if (name && version) return [name, version];
  return ['Safari', /Version\/([\d.]+)/.exec(navigator.userAgent)?.[1] ?? ''];
}
const [browser, browserVersion] = browserAndVersion();

/** Not `crypto.randomUUID`, which pages opened over plain http lack. */
const randomId = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0'))
    .join('')
    .replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');

const device: Device = {
  isIos: false,
  isAndroid: false,
  isWeb: true,
  settingsPlatform: 'ANDROID',
  animatesNatively: false,
  bundleId: app.expo.android.package,
  // Other tabs may be paying too.
  returnPage: `${window.location.origin}${RETURN_PAGE}?tab=${randomId()}`,
  appVersion: app.expo.version,
  buildNumber: String(app.expo.android.versionCode),
  model: navigator.platform,
  systemName: browser,
  systemVersion: browserVersion,
  pixelRatio: window.devicePixelRatio,
  uniqueId: rememberedId(randomId),
  userAgent: async () => navigator.userAgent,
  windowSize: frame.get,
  useWindowSize: () => useObservable(frame),
  screenHeight: () => window.innerHeight,
  fontScale: () => fontScaleNow,
};

export const {
  isIos,
  isAndroid,
  isWeb,
  settingsPlatform,
  animatesNatively,
  bundleId,
  returnPage,
  appVersion,
  buildNumber,
  model,
  systemName,
  systemVersion,
  pixelRatio,
  uniqueId,
  userAgent,
  windowSize,
  useWindowSize,
  screenHeight,
  fontScale,
} = device;
