import { createAction } from '@reduxjs/toolkit';
import type { AppSliceState } from './app/reducer';

/**
 * What was saved at the last run; no payload when there was nothing or it could not be read. A slice with a
 * case for this action chooses what it keeps, any other comes back as it was saved.
 */
export type SavedState = { app?: Partial<AppSliceState> } & Record<string, unknown>;

export const restore = createAction<SavedState | undefined>('persist/REHYDRATE');
