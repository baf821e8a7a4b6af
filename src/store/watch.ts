import type { Action } from '@reduxjs/toolkit';
import {
  call,
  put,
  race,
  select,
  take,
  takeEvery as watchEvery,
  takeLatest as watchLatest,
  takeLeading as watchLeading,
} from 'typed-redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toFault } from '@/errors/toOrvelError';
import type { RootState } from './state';

/*
 * How actions start workers. Unlike the library's own, these let a failure cost only the run that failed: the
 * feature's other runs go on, and its next action is heard.
 */

type Matcher<Taken extends Action> = (action: Action) => action is Taken;
/** The actions to take: those of an action creator, or those that a function picks. */
type Pattern<Taken extends Action> = { match: Matcher<Taken> } | Matcher<Taken>;
type Worker<Taken> = (action: Taken) => Generator;
type Options = {
  /** The run is given up at the first such action: its answer would be worthless. */
  until?: (action: Action) => boolean;
};

export const ofType =
  <Taken extends Action = Action>(...types: readonly Taken['type'][]) =>
  (action: Action): action is Taken =>
    types.includes(action.type);

const matcherOf = <Taken extends Action>(pattern: Pattern<Taken>): Matcher<Taken> =>
  'match' in pattern ? pattern.match : pattern;

export function* reportFailure(worker: string, failure: unknown) {
  yield* put(logOrvelError(toFault(failure, ErrorTypes.ANALYTICS_ERROR_LOG_ERROR, worker)));
}

function* run<Taken extends Action>(worker: Worker<Taken>, action: Taken, { until }: Options) {
  try {
    yield* until ? race([call(worker, action), take(until)]) : call(worker, action);
  } catch (failure) {
    // Only the action's type: its payload may hold a password.
    yield* reportFailure(`${worker.name || 'A worker'} at ${action.type}`, failure);
  }
}

export const takeEvery = <Taken extends Action>(
  pattern: Pattern<Taken>,
  worker: Worker<Taken>,
  options: Options = {},
) => watchEvery(matcherOf(pattern), (action: Taken) => run(worker, action, options));

/** An action cancels the run of the one before. */
export const takeLatest = <Taken extends Action>(
  pattern: Pattern<Taken>,
  worker: Worker<Taken>,
  options: Options = {},
) => watchLatest(matcherOf(pattern), (action: Taken) => run(worker, action, options));

/** An action starts nothing while the run of an earlier one goes on. */
export const takeLeading = <Taken extends Action>(
  pattern: Pattern<Taken>,
  worker: Worker<Taken>,
  options: Options = {},
) => watchLeading(matcherOf(pattern), (action: Taken) => run(worker, action, options));

/** An action cancels only the run of an earlier one with the same key. */
export function takeLatestPer<Taken extends Action>(
  pattern: Pattern<Taken>,
  keyOf: (action: Taken) => unknown,
  worker: Worker<Taken>,
) {
  const matches = matcherOf(pattern);
  return watchEvery(matches, (action: Taken) =>
    run(worker, action, { until: (next) => matches(next) && keyOf(next) === keyOf(action) }),
  );
}

/** An action is passed over while an earlier one with the same key still runs: a second press does nothing. */
export function takeLeadingPer<Taken extends Action>(
  pattern: Pattern<Taken>,
  keyOf: (action: Taken, state: RootState) => unknown,
  worker: Worker<Taken>,
) {
  const running = new Set<unknown>();
  return watchEvery(matcherOf(pattern), function* (action: Taken) {
    const key = yield* select((state: RootState) => keyOf(action, state));
    if (running.has(key)) return;
    running.add(key);
    yield* run(worker, action, {});
    running.delete(key);
  });
}
