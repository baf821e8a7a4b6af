import { appState } from '@/platform/appState';
import { storage } from '@/platform/storage';
import { restore, type SavedState } from '@/store/restore';
import type { RootState } from '@/store/state';
import { debugLog } from '@/utils/debugLog';

/*
 * The store's state is kept in one record. It is written at most once a second and when the traveller leaves
 * the app; a slice that did not change is not turned into text again.
 */
const storageKey = 'root';
const writeEveryMs = 1000;
/** A page that is closed has no time left to write, so a change after a quiet second waits only this long. */
const writeAfterMs = 100;
const neverSaved: readonly (keyof RootState)[] = ['nav', 'trips', 'customRouter', 'deepLink'];

type Store = {
  getState(): RootState;
  dispatch(action: ReturnType<typeof restore>): unknown;
  subscribe(listener: () => void): () => void;
};

function parse(record: string | null): SavedState | undefined {
  try {
    const saved: unknown = JSON.parse(record ?? 'null');
    return typeof saved === 'object' && saved && !Array.isArray(saved) ? (saved as SavedState) : undefined;
  } catch (failure) {
    debugLog.warn('The saved state could not be read.', failure);
    return undefined;
  }
}

/** What is in the record but of no use to the store must not stop the start either. */
async function restoreSavedState(dispatch: Store['dispatch']): Promise<void> {
  try {
    dispatch(restore(parse(await storage.get(storageKey))));
  } catch (failure) {
    debugLog.error('The saved state could not be used; the app starts empty.', failure);
    dispatch(restore(undefined));
    await storage.remove(storageKey).catch(() => {});
  }
}

const recordOf = (texts: Record<string, string>) =>
  `{${Object.entries(texts)
    .map(([slice, text]) => `"${slice}":${text}`)
    .join()}}`;

const textsOf = (record: string | null) =>
  Object.fromEntries(
    Object.entries(parse(record) ?? {}).map(([slice, saved]) => [slice, JSON.stringify(saved)]),
  );

function createWriter(getState: () => RootState) {
  let written = getState();
  let texts: Record<string, string> = {};

  return async () => {
    const state = getState();
    const slices = (Object.keys(state) as (keyof RootState)[]).filter((slice) => !neverSaved.includes(slice));
    if (slices.every((slice) => state[slice] === written[slice])) return;

    // Another tab of the browser may have saved since: what did not change here stays as it is there.
    const stored = await storage.get(storageKey);
    const known = stored === recordOf(texts) ? texts : textsOf(stored);
    const textOf = (slice: keyof RootState) =>
      (state[slice] === written[slice] && known[slice]) || JSON.stringify(state[slice]);
    const next = Object.fromEntries(slices.map((slice) => [slice, textOf(slice)]));
    await storage.set(storageKey, recordOf(next));
    [written, texts] = [state, next];
  };
}

/** Brings back what was saved, then keeps saving. Answers how to stop that. */
export async function restoreAndKeepSaving({ getState, dispatch, subscribe }: Store): Promise<() => void> {
  await restoreSavedState(dispatch);

  const write = createWriter(getState);
  let timer: ReturnType<typeof setTimeout> | undefined;
  let writtenAt = 0;
  let writing = Promise.resolve();
  const writeNow = () => {
    clearTimeout(timer);
    timer = undefined;
    writtenAt = performance.now();
    // One after the other, so that an older state never lands on a newer one.
    writing = writing
      .then(write)
      .catch((failure) => debugLog.error('The state could not be saved.', failure));
  };
  const stops = [
    subscribe(() => {
      timer ??= setTimeout(writeNow, Math.max(writeAfterMs, writtenAt + writeEveryMs - performance.now()));
    }),
    appState.onChange((status) => {
      if (status !== 'active') writeNow();
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
