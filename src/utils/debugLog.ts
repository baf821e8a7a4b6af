// biome-ignore-all lint/suspicious/noConsole: the one place that writes to the console

/** Messages for developers; a release build writes none. */
export const debugLog = {
  log: (...message: unknown[]): void => {
    if (__DEV__) console.log(...message);
  },
  warn: (...message: unknown[]): void => {
    if (__DEV__) console.warn(...message);
  },
  error: (...message: unknown[]): void => {
    if (__DEV__) console.error(...message);
  },
};
