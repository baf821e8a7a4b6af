import type { Action } from '@reduxjs/toolkit';
import { call, race, take, takeEvery } from 'typed-redux-saga';

/** Like `takeLatest`, but an action cancels only the worker of an earlier one with the same key. */
export function* takeLatestPer<Taken extends Action>(
  matches: (action: Action) => action is Taken,
  keyOf: (action: Taken) => unknown,
  worker: (action: Taken) => Generator,
) {
  yield* takeEvery(matches, function* (action: Taken) {
    const isSuccessor = (next: Action) => matches(next) && keyOf(next) === keyOf(action);
    yield* race([call(worker, action), take(isSuccessor)]);
  });
}
