import { isAnyOf, type Reducer } from '@reduxjs/toolkit';
import { catchUp, restore } from '@/store/restore';
import type { KeptBySlice } from './fields';

const bringsSavedFields = isAnyOf(restore, catchUp);

/** Gives each slice its kept fields before its reducer sees the action. One that fails on them harms no other. */
export function restoring<Reducers extends object>(
  reducers: Reducers,
  kept: KeptBySlice,
  report: (failure: unknown, place: string) => void,
): Reducers {
  const wrap =
    (slice: string, reducer: Reducer): Reducer =>
    (state, action) => {
      if (!bringsSavedFields(action)) return reducer(state, action);
      const saved = Object.entries(action.payload?.[slice] ?? {}).filter(([name]) => kept[slice]?.[name]);
      const restored = saved.length > 0 ? { ...state, ...Object.fromEntries(saved) } : state;
      try {
        return reducer(restored, action);
      } catch (failure) {
        report(failure, `The reducer of ${slice} at ${action.type}`);
        return restored;
      }
    };

  return Object.fromEntries(
    Object.entries(reducers).map(([slice, reducer]) => [slice, wrap(slice, reducer)]),
  ) as Reducers;
}
