import { call, delay, put } from 'typed-redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';

const longestPauseMs = 60_000;

/**
 * Keeps a feature's worker alive: a failure that it did not catch is reported and the worker starts again, at
 * once the first time, after ever longer pauses while it keeps failing.
 */
export function* supervise(worker: () => Generator) {
  let pauseMs = 0;
  for (;;) {
    const startedAt = Date.now();
    try {
      yield* call(worker);
      return;
    } catch (failure) {
      yield* put(logOrvelError(toOrvelError(failure, ErrorTypes.ANALYTICS_ERROR_LOG_ERROR)));
    }
    if (Date.now() - startedAt > longestPauseMs) pauseMs = 0;
    yield* delay(pauseMs);
    pauseMs = Math.min(Math.max(1000, pauseMs * 2), longestPauseMs);
  }
}
