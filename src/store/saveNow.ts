import { call, delay, getContext, race } from 'typed-redux-saga';
import { storage } from '@/platform/storage';

/** What the store gives all its workers. */
export type WorkersContext = { save(): Promise<boolean> };

const longestWaitMs = 5000;
const longestWaitToPayMs = 30_000;

function* saveInTime(orElse: () => Promise<boolean> | boolean, waitMs = longestWaitMs) {
  const save = yield* getContext<WorkersContext['save']>('save');
  const { isDone } = yield* race({
    isDone: call(async () => (await save()) || orElse()),
    isLate: delay(waitMs),
  });
  return isDone === true;
}

/**
 * Waits until the state as it is now would survive a kill, and answers whether it does. After a no the saving
 * goes on trying. After a yes the state also holds all that other tabs have saved.
 */
export const saveNow = () => saveInTime(() => false);

const keepsNothing = async () => !(await storage.isLasting().catch(() => true));

/**
 * Waits like `saveNow`, for those whom only an outdated record can harm: a browser that keeps nothing has
 * none, and gets a yes.
 */
export const saveIfLasting = () => saveInTime(keepsNothing);

/** Waits like `saveIfLasting`, but long enough for all tickets of a login: nobody is refused for a busy disk. */
export const saveToPay = () => saveInTime(keepsNothing, longestWaitToPayMs);
