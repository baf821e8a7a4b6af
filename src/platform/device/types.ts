export type WindowSize = { width: number; height: number };

/** The phone and the app on it. In the browser the phone is the frame that the app runs in. */
export type Device = {
  isIos: boolean;
  isAndroid: boolean;
  isWeb: boolean;
  /** Whose settings and looks count. */
  settingsPlatform: 'ANDROID' | 'IOS';
  /** Whether animations can run beside the script. */
  animatesNatively: boolean;
  bundleId: string;
  /** In a browser, where somebody else's page leads back to this tab. A phone has a link for that. */
  returnPage?: string;
  appVersion: string;
  buildNumber: string;
  model: string;
  systemName: string;
  systemVersion: string;
  pixelRatio: number;
  /** Random, made at the first start and kept from then on. */
  uniqueId(): Promise<string>;
  /** How the pages that the app shows name their browser. */
  userAgent(): Promise<string | null>;
  windowSize(): WindowSize;
  useWindowSize(): WindowSize;
  /** In the browser that of the window, which can be lower than the frame. */
  screenHeight(): number;
  /** How much larger than usual the traveller wants texts; 1 is usual. */
  fontScale(): number;
};
