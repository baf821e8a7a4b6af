import { createAction } from '@reduxjs/toolkit';
import { LOG_ORVEL_ERROR } from './constants';
import type { OrvelError } from './OrvelError';

export const logOrvelError = createAction<OrvelError>(LOG_ORVEL_ERROR);
