import { combineReducers, configureStore, Tuple } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toFault } from '@/errors/toOrvelError';
import { createNavigationMiddleware } from '@/navigation/root/middleware';
import type { WorkersContext } from '@/store/saveNow';
import { once } from '@/utils/once';
import { createLateWorkers } from './lateWorkers';
import { keptBySlice, rootReducer } from './rootReducer';
import { rootSaga } from './rootSaga';
import { restoring } from './savedState/restoring';
import { createSaver } from './savedState/saver';

export function createStore() {
  const reported = new Set<string>();
  /** Once a run for each fault, however often it is met; and a moment later, since a reducer may be running. */
  function report(failure: unknown, place = 'The saved state'): void {
    const fault = toFault(failure, ErrorTypes.SAVED_STATE_ERROR, place);
    if (reported.has(fault.message)) return;
    reported.add(fault.message);
    Promise.resolve().then(() => store.dispatch(logOrvelError(fault)));
  }

  const context: WorkersContext = { save: () => saver.save() };
  const sagaMiddleware = createSagaMiddleware({ context });
  const lateWorkers = createLateWorkers(sagaMiddleware, context);
  const store = configureStore({
    reducer: combineReducers(restoring(rootReducer, keptBySlice, report)),
    middleware: () => new Tuple(lateWorkers.middleware, createNavigationMiddleware()),
    devTools: false,
  });
  const saver = createSaver(store, keptBySlice, report);
  sagaMiddleware.run(rootSaga);
  return { ...store, startLateWorkers: lateWorkers.start, restoreAndKeepSaving: once(saver.start) };
}

export const store = createStore();
