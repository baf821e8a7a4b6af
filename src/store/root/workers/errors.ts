import type { Action } from '@reduxjs/toolkit';
import { call, put } from 'typed-redux-saga';
import { isInstabugJSErrorLoggingEnabled } from '@/config/settings';
import { logOrvelError } from '@/errors/actions';
import { LOG_ORVEL_ERROR } from '@/errors/constants';
import { OrvelError } from '@/errors/OrvelError';
import { logError } from '@/services/crashReporting';
import { takeEvery } from '@/store/watch';
import { debugLog } from '@/utils/debugLog';

type AnyAction = Action & { payload?: unknown; error?: unknown };

/** Features put an error into their failure action as `payload`, as `error` or as `payload.error`. */
function findError({ type, payload, error }: AnyAction): OrvelError | undefined {
  if (type === LOG_ORVEL_ERROR) return undefined;
  const inPayload = typeof payload === 'object' && payload && 'error' in payload ? payload.error : undefined;
  return [payload, error, inPayload].find((value) => value instanceof OrvelError);
}

export function* catchErrorSaga(action: AnyAction) {
  try {
    const error = findError(action);
    if (error) yield* put(logOrvelError(error));
  } catch (failure) {
    debugLog.error('An error could not be passed on', failure);
  }
}

export function* logErrorSaga({ payload }: Partial<ReturnType<typeof logOrvelError>>) {
  try {
    if (payload?.skipLogging === false && isInstabugJSErrorLoggingEnabled()) yield* call(logError, payload);
  } catch (failure) {
    debugLog.error('An error could not be reported', failure);
  }
}

/** Sends every error that an action carries to the crash reporter. */
export function* handleErrorSaga() {
  // Every action of the app passes here: only those with an error start a task.
  yield* takeEvery((action): action is AnyAction => findError(action) !== undefined, catchErrorSaga);
  yield* takeEvery(logOrvelError, logErrorSaga);
}
