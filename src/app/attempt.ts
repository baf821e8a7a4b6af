import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';

/** A step that fails or hangs must not keep the app from starting. */
export async function attempt(name: string, step: () => unknown, longestMs = 3000): Promise<void> {
  try {
    await Promise.race([step(), delayPromise(longestMs)]);
  } catch (failure) {
    debugLog.error(`Start-up: ${name} failed.`, failure);
  }
}
