import { network } from '@/platform/network';
import { observable } from '@/platform/observable';
import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';
import { once } from '@/utils/once';

export type LateScript = typeof import('./script');

/** The late script, once it is there. */
export const lateScript = observable<LateScript | undefined>(undefined);

const firstPauseMs = 500;
const longestPauseMs = 15_000;

/** A connection that comes back ends the pause. */
async function pause(ms: number): Promise<void> {
  let stopListening = () => {};
  let wasOffline = false;
  const isBack = new Promise<void>((resolve) => {
    stopListening = network.onChange(({ isConnected }) => {
      if (isConnected && wasOffline) resolve();
      wasOffline = !isConnected;
    });
  });
  await Promise.race([delayPromise(ms), isBack]);
  stopListening();
}

/** Asks for the late script until it comes. */
export const fetchLateScript = once(async (): Promise<LateScript> => {
  for (let pauseMs = firstPauseMs; ; pauseMs = Math.min(pauseMs * 2, longestPauseMs)) {
    try {
      const script = await import('./script');
      lateScript.set(script);
      return script;
    } catch (failure) {
      debugLog.warn('The late script did not arrive.', failure);
      await pause(pauseMs);
    }
  }
});
