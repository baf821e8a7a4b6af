import { call, delay, getContext, race } from 'typed-redux-saga';

/** What the store gives all its workers. */
export type WorkersContext = { save(): Promise<boolean> };

const longestWaitMs = 5000;

/**
 * Waits until the state as it is now would survive a kill, and answers whether it does. After a no the saving
 * goes on trying. After a yes the state also holds all that other tabs have saved.
 */
export function* saveNow() {
  const save = yield* getContext<WorkersContext['save']>('save');
  const { isSaved } = yield* race({ isSaved: call(save), isLate: delay(longestWaitMs) });
  return isSaved === true;
}
