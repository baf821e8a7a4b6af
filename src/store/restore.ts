import { createAction } from '@reduxjs/toolkit';
import type { Fields } from '@/utils/read';

/** The kept fields of each slice, checked (see kept.ts). */
export type SavedState = Readonly<Record<string, Fields | undefined>>;

/**
 * The saved state is there; no payload when nothing was saved. A slice holds its kept fields already when its
 * reducer sees this, and needs a case only to derive something from them. It comes once, but may come late,
 * when the app is in use: a case never resets anything.
 */
export const restore = createAction<SavedState | undefined>('persist/REHYDRATE');

/** Another browser tab has saved these fields. A slice holds its own already when its reducer sees this. */
export const catchUp = createAction<SavedState>('persist/CATCH_UP');
