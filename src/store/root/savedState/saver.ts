import type { Store } from 'redux';
import { appState } from '@/platform/appState';
import type { AppStatus } from '@/platform/appState/types';
import { storage } from '@/platform/storage';
import { catchUp, restore } from '@/store/restore';
import { bySlice, type KeptBySlice, listFields, travellerIn, type Values, valueIn, valuesOf } from './fields';
import { merge, rebase } from './merge';
import { recordKey, savedRecord } from './record';

const firstPauseMs = 100;
/** Short, since the traveller may be waiting for a ticket. */
const longestPauseMs = 3000;
const suspiciousMs = 30_000;

/**
 * Keeps the store and the saved record alike. There is one step for that, whether the app starts, a field
 * changes or the storage is back after a failure: read the record, merge it with the state, hand the store
 * what is new to it, and write what is new to the record.
 */
export function createSaver(store: Store, kept: KeptBySlice, report: (failure: unknown) => void) {
  const fields = listFields(kept, store.getState());
  const read = savedRecord(fields, report);
  const current = () => valuesOf(fields, (field) => valueIn(store.getState(), field));

  /** What the state and the record last had in common. */
  let base = current();
  /** The state as far as a step has taken care of it. */
  let seen = base;
  let onRestored: (() => void) | undefined;
  let isStarted = false;

  function handOver(values: Values): void {
    seen = values;
    store.dispatch(catchUp(bySlice(values)));
  }

  /** Answers whether it has read all that is saved. */
  async function step(): Promise<boolean> {
    const { isMissing, hasAll, values: saved, write } = await read(base);
    const ours = current();
    const merged = merge({ base, ours, saved });
    // Until the write has worked, what the state has beyond the record stays a change of ours.
    [base, seen] = [saved, merged];

    const news = [...merged].filter(([field, value]) => value !== ours.get(field));
    const [before, now] = [travellerIn(ours), travellerIn(merged)];
    if (onRestored) {
      onRestored();
      onRestored = undefined;
      store.dispatch(restore(isMissing ? undefined : bySlice(merged)));
    } else if (before && now && before !== now) {
      // Only a logout makes the slices drop what they hold of a traveller and never save, and this tab missed it.
      handOver(valuesOf(fields, (field) => (field.isPersonal ? field.initial : merged.get(field))));
      handOver(merged);
    } else if (news.length > 0) store.dispatch(catchUp(bySlice(news)));

    await write(merged);
    base = merged;
    return hasAll;
  }

  let pauseMs = firstPauseMs;
  /** Until a refused secret is asked for again: a phone may be busy at the start, and refuse a damaged one for good. */
  let refusalMs = firstPauseMs;
  let retry: ReturnType<typeof setTimeout> | undefined;
  let alarm: ReturnType<typeof setTimeout> | undefined;
  let running = Promise.resolve(true);
  let waiting: Promise<boolean> | undefined;

  async function tryStep(): Promise<boolean> {
    waiting = undefined;
    clearTimeout(retry);
    if (!isStarted) return false;
    alarm = setTimeout(report, suspiciousMs, 'the storage does not answer');
    try {
      const hasAll = await storage.exclusively(recordKey, step);
      pauseMs = firstPauseMs;
      if (!hasAll) {
        retry = setTimeout(nextStep, refusalMs);
        refusalMs *= 2;
      }
      return true;
    } catch (failure) {
      report(failure);
      retry = setTimeout(nextStep, pauseMs);
      pauseMs = Math.min(pauseMs * 2, longestPauseMs);
      return false;
    } finally {
      clearTimeout(alarm);
    }
  }

  /** At once, or right after the step that is running; all who ask meanwhile share it. */
  function nextStep(): Promise<boolean> {
    waiting ??= running.then(tryStep);
    running = waiting;
    return waiting;
  }

  /**
   * Leaving is the last chance for a write that has failed. Otherwise nothing may begin then: a phone's browser puts
   * a tab to rest at any moment, and one that holds the record keeps all others from reading theirs.
   */
  async function onAppState(status: AppStatus): Promise<void> {
    if (status !== 'active') {
      await running;
      if (fields.every((field) => valueIn(store.getState(), field) === base.get(field))) return;
    }
    nextStep();
  }

  function saveChanges(): void {
    if (fields.every((field) => valueIn(store.getState(), field) === seen.get(field))) return;
    const now = current();
    [base, seen] = [rebase({ base, before: seen, now }), now];
    nextStep();
  }

  return {
    /** `restored` follows the restore action, however long that takes. */
    start() {
      isStarted = true;
      const restored = new Promise<void>((resolve) => {
        onRestored = resolve;
      });
      // On return another tab may have saved.
      const stops = [store.subscribe(saveChanges), appState.onChange(onAppState), storage.onReturn(nextStep)];
      nextStep();
      const stop = () => {
        isStarted = false;
        clearTimeout(retry);
        clearTimeout(alarm);
        for (const stopListening of stops) stopListening();
      };
      return { restored, stop };
    },

    /** What was changed for a traveller who has signed out in another tab is dropped, and so not saved. */
    async save(): Promise<boolean> {
      const traveller = travellerIn(current());
      return (await nextStep()) && (await storage.isLasting()) && traveller === travellerIn(current());
    },
  };
}
