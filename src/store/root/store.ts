import { configureStore, type Reducer, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { createNavigationMiddleware } from '@/navigation/root/middleware';
import { restore } from '@/store/restore';
import type { RootState } from '@/store/state';
import { createLateWorkers } from './lateWorkers';
import { combinedReducer } from './rootReducer';
import { rootSaga } from './rootSaga';

/**
 * A slice that has no answer of its own to the restore action comes back as it was saved. A field that was not
 * there yet when it was saved keeps its initial value.
 */
const restoringReducer: Reducer<RootState, UnknownAction, Partial<RootState>> = (state, action) => {
  const next = combinedReducer(state, action);
  if (!restore.match(action) || !action.payload || !state) return next;
  const saved = action.payload;
  const asSaved = (Object.keys(next) as (keyof RootState)[])
    .filter((slice) => next[slice] === state[slice] && slice in saved)
    .map((slice) => [slice, { ...next[slice], ...Object(saved[slice]) }]);
  return { ...next, ...Object.fromEntries(asSaved) };
};

export function createStore() {
  const sagaMiddleware = createSagaMiddleware();
  const lateWorkers = createLateWorkers();
  const store = configureStore({
    reducer: restoringReducer,
    middleware: () => new Tuple(sagaMiddleware, lateWorkers.middleware, createNavigationMiddleware()),
    devTools: false,
  });
  sagaMiddleware.run(rootSaga);
  return { ...store, startLateWorkers: lateWorkers.start };
}

export const store = createStore();
