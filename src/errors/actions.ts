import { createAction } from '@reduxjs/toolkit';
import { LOG_ORVEL_ERROR } from './constants';
import type { OrvelError } from './OrvelError';

export const logOrvelError = createAction<OrvelError>(LOG_ORVEL_ERROR);

/** A failure action that carries its error as `error`, where the error worker finds it. */
export const createFailureAction = <Failure = OrvelError>(type: string) =>
  createAction(type, (error: Failure) => ({ payload: undefined, error }));
