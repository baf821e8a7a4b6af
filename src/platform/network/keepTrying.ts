import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';
import { network } from '.';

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

/** Asks for a file of the app's own until it comes, with growing pauses. */
export async function keepTrying<File>(name: string, ask: () => Promise<File>): Promise<File> {
  for (let pauseMs = firstPauseMs; ; pauseMs = Math.min(pauseMs * 2, longestPauseMs)) {
    try {
      return await ask();
    } catch (failure) {
      debugLog.warn(`${name} did not arrive.`, failure);
      await pause(pauseMs);
    }
  }
}
