import { configureStore, type Reducer, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { createNavigationMiddleware } from '@/navigation/middleware';
import { restore } from './restore';
import { combinedReducer, type RootState } from './rootReducer';
import { rootSaga } from './rootSaga';

/** A slice that has no answer of its own to the restore action comes back as it was saved. */
const restoringReducer: Reducer<RootState, UnknownAction, Partial<RootState>> = (state, action) => {
  const next = combinedReducer(state, action);
  if (!restore.match(action) || !action.payload || !state) return next;
  const asSaved = Object.keys(next).filter((key) => {
    const slice = key as keyof RootState;
    return next[slice] === state[slice] && action.payload?.[slice] !== undefined;
  });
  return { ...next, ...Object.fromEntries(asSaved.map((key) => [key, action.payload?.[key]])) };
};

export function createStore() {
  const sagaMiddleware = createSagaMiddleware();
  const store = configureStore({
    reducer: restoringReducer,
    middleware: () => new Tuple(sagaMiddleware, createNavigationMiddleware()),
    devTools: false,
  });
  sagaMiddleware.run(rootSaga);
  return store;
}

export const store = createStore();
