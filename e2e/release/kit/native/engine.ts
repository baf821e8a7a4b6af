// What the script engine itself offers: timers, its log, and the way back into the script.
import { host } from './host';

/** Runs a part of the script. Its failure must reach the journey, and not the part of the phone that called it. */
export function run<Given extends unknown[], Result>(
  work: (...given: Given) => Result,
  ...given: Given
): Result | undefined {
  try {
    return work(...given);
  } catch (error) {
    host.complain(`crash: ${error instanceof Error ? error.stack : error}`);
    return undefined;
  }
}

type Timed = (...given: unknown[]) => void;
type CallableModule = Record<string, (...given: unknown[]) => unknown>;

const callable = new Map<string, () => CallableModule>();

export function callScript(module: string, method: string, ...given: unknown[]) {
  const find = callable.get(module);
  if (!find) throw new Error(`The script has no callable module ${module}`);
  return run(() => find()[method]?.(...given));
}

/** An event that the script hears by its name. */
export const emit = (event: string, told: unknown) =>
  callScript('RCTDeviceEventEmitter', 'emit', event, told);

export const later = <Value>(value?: Value, ms = 5) =>
  new Promise<Value | undefined>((resolve) => {
    host.setTimeout(() => resolve(value), ms);
  });

const clear = (id: number) => host.clearTimeout(id);

const warning = 2;

Object.assign(globalThis, {
  global: globalThis,
  HermesInternal: {
    hasPromise: () => true,
    enablePromiseRejectionTracker: () => {},
    getRuntimeProperties: () => ({ 'OSS Release Version': '' }),
  },
  RN$Bridgeless: true,
  RN$registerCallableModule: (name: string, find: () => CallableModule) => callable.set(name, find),
  nativeLoggingHook: (text: string, level: number) => {
    if (level >= warning) host.complain(`log: ${text}`);
  },
  nativePerformanceNow: host.now,
  nativeQPLTimestamp: () => 0,
  setTimeout: (work: Timed, ms: number, ...given: unknown[]) =>
    host.setTimeout(() => run(work, ...given), Number(ms) || 0),
  setInterval: (work: Timed, ms: number, ...given: unknown[]) =>
    host.setInterval(() => run(work, ...given), Number(ms) || 0),
  clearTimeout: clear,
  clearInterval: clear,
  requestAnimationFrame: (work: Timed) => host.setTimeout(() => run(work, host.now()), 16),
  cancelAnimationFrame: clear,
});
