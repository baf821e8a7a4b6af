import { type Draft, original } from '@reduxjs/toolkit';
import { isSame } from '@/utils/value';
import type { Order, Receivable } from '../../records';
import { isReceivablePending } from '../../rules/orderStatus';

export type ById<Entry> = Record<string, Entry>;

/** The slice as it was before the action. A draft's entries are no longer the stored objects. */
export const before = <State extends object>(state: State): State =>
  (original(state as Draft<State>) as State | undefined) ?? state;

/* Answers overtake each other: of two words about one thing, the one that came last may be the older. */

export function laterOrder(stored: Order, told: Order): Order {
  if ((told.lastUpdateDateTime ?? Infinity) < (stored.lastUpdateDateTime ?? 0)) return stored;
  return { ...told, orderedAt: stored.orderedAt };
}

export const laterReceivable = (stored: Receivable, told: Receivable): Receivable =>
  isReceivablePending(told) && stored.status === 'READY' ? stored : told;

/** The list in place of what is stored. What it does not change stays the same object: not saved or drawn again. */
export function replaced<Entry extends { id: string }>(
  stored: ById<Entry>,
  list: readonly Entry[],
  later: (stored: Entry, told: Entry) => Entry,
): ById<Entry> {
  const next: ById<Entry> = {};
  for (const told of list) {
    const known = stored[told.id];
    const entry = known ? later(known, told) : told;
    next[told.id] = known && isSame(known, entry) ? known : entry;
  }
  const ids = Object.keys(next);
  return ids.length === Object.keys(stored).length && ids.every((id) => next[id] === stored[id])
    ? stored
    : next;
}
