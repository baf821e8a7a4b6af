import { type Draft, original } from '@reduxjs/toolkit';
import type { Order } from '@/features/Sales/records/orders';
import { isSame } from '@/utils/value';

export type ById<Entry> = Record<string, Entry>;

/** The slice as it was before the action. A draft's entries are no longer the stored objects. */
export const before = <State extends object>(state: State): State =>
  (original(state as Draft<State>) as State | undefined) ?? state;

/** Answers overtake each other: the word that came last may be the older. */
export function laterOrder(stored: Order | undefined, told: Order): Order {
  if (!stored) return told;
  if ((told.lastUpdateDateTime ?? Infinity) < (stored.lastUpdateDateTime ?? 0)) return stored;
  return { ...told, orderedAt: stored.orderedAt };
}

/** The list in place of what is stored. What it does not change stays the same object: not saved or drawn again. */
export function replaced<Entry extends { id: string }>(
  stored: ById<Entry>,
  list: readonly Entry[],
): ById<Entry> {
  const next: ById<Entry> = {};
  for (const entry of list) {
    const known = stored[entry.id];
    next[entry.id] = known && isSame(known, entry) ? known : entry;
  }
  const ids = Object.keys(next);
  return ids.length === Object.keys(stored).length && ids.every((id) => next[id] === stored[id])
    ? stored
    : next;
}
