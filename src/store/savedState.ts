import { appState } from '@/platform/appState';
import { storage } from '@/platform/storage';
import { debugLog } from '@/utils/debugLog';
import { restore, type SavedState } from './restore';
import type { RootState } from './rootReducer';

/*
 * The store's state is kept in one record. It is written at most once a second and when the traveller leaves
 * the app; a slice that did not change is not turned into text again.
 */
const storageKey = 'root';
const writeEveryMs = 1000;
const neverSaved: readonly (keyof RootState)[] = ['nav', 'trips', 'customRouter', 'deepLink'];

type Store = {
  getState(): RootState;
  dispatch(action: ReturnType<typeof restore>): unknown;
  subscribe(listener: () => void): () => void;
};

async function readSavedState(): Promise<SavedState | undefined> {
  try {
    const saved: unknown = JSON.parse((await storage.get(storageKey)) ?? 'null');
    return typeof saved === 'object' && saved && !Array.isArray(saved) ? (saved as SavedState) : undefined;
  } catch (failure) {
    debugLog.warn('The saved state could not be read; the app starts empty.', failure);
    return undefined;
  }
}

function createWriter(getState: () => RootState) {
  const texts = new WeakMap<object, string>();
  const textOf = (slice: object) => {
    const text = texts.get(slice) ?? JSON.stringify(slice);
    texts.set(slice, text);
    return text;
  };

  let lastRecord: string | undefined;
  return async () => {
    const slices = Object.entries(getState()).filter(([key]) => !neverSaved.includes(key as keyof RootState));
    const record = `{${slices.map(([key, slice]) => `"${key}":${textOf(slice)}`).join()}}`;
    if (record === lastRecord) return;
    lastRecord = record;
    await storage.set(storageKey, record);
  };
}

/** Brings back what was saved, then keeps saving. */
export async function restoreAndKeepSaving({ getState, dispatch, subscribe }: Store): Promise<void> {
  dispatch(restore(await readSavedState()));

  const write = createWriter(getState);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const writeNow = () => {
    clearTimeout(timer);
    timer = undefined;
    write().catch((failure) => debugLog.error('The state could not be saved.', failure));
  };
  subscribe(() => {
    timer ??= setTimeout(writeNow, writeEveryMs);
  });
  appState.onChange((status) => {
    if (status !== 'active') writeNow();
  });
}
