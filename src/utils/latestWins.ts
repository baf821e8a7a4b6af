import type { Action } from '@reduxjs/toolkit';
import { call, race, take, takeEvery } from 'typed-redux-saga';

/** The worker, given up at the first action that makes its answer worthless. */
export const until = <Taken>(isOver: (action: Action) => boolean, worker: (action: Taken) => Generator) =>
  function* (action: Taken) {
    yield* race([call(worker, action), take(isOver)]);
  };

/** Like `takeLatest`, but an action cancels only the worker of an earlier one with the same key. */
export function* takeLatestPer<Taken extends Action>(
  matches: (action: Action) => action is Taken,
  keyOf: (action: Taken) => unknown,
  worker: (action: Taken) => Generator,
) {
  yield* takeEvery(matches, function* (action: Taken) {
    const isSuccessor = (next: Action) => matches(next) && keyOf(next) === keyOf(action);
    yield* until(isSuccessor, worker)(action);
  });
}
