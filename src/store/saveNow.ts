import { call, delay, getContext, race } from 'typed-redux-saga';
import { storage } from '@/platform/storage';

/** What the store gives all its workers. */
export type WorkersContext = { save(): Promise<boolean> };

const patience = { waitMs: 5000, tries: 1 };
/** A disk that is merely slow fails once, and gets longer at the next try. */
const patienceToPay = { waitMs: 30_000, tries: 2 };

function* saveInTime(orElse: () => Promise<boolean> | boolean, { waitMs, tries } = patience) {
  const save = yield* getContext<WorkersContext['save']>('save');
  const { isDone } = yield* race({
    isDone: call(async () => {
      for (let left = tries; left > 0; left--) if (await save()) return true;
      return orElse();
    }),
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
export const saveToPay = () => saveInTime(keepsNothing, patienceToPay);
