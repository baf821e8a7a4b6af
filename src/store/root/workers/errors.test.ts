import { type Action, configureStore, Tuple } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { isInstabugJSErrorLoggingEnabled } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { LOG_ORVEL_ERROR } from '@/errors/constants';
import { OrvelError } from '@/errors/OrvelError';
import { crashReporter } from '@/services/crashReporting/crashReporter';
import { handleErrorSaga } from './errors';

jest.mock('@/config/settings', () => ({ isInstabugJSErrorLoggingEnabled: jest.fn(() => true) }));
jest.mock('@/services/crashReporting/crashReporter', () => ({ crashReporter: { logJSError: jest.fn() } }));

const newError = (skipLogging: boolean) =>
  new OrvelError(ErrorTypes.RP_FETCH_TRIPS_ERROR, { category: 'TIME_OUT', message: 'm', skipLogging });

/** The errors that an action puts into the log, as they went through the store. */
function loggedFor(action: Action & { payload?: unknown; error?: unknown }): unknown[] {
  const passed: (Action & { payload?: unknown })[] = [];
  const sagas = createSagaMiddleware();
  const store = configureStore({
    reducer: (state: object = {}, passing: Action) => {
      passed.push(passing);
      return state;
    },
    middleware: () => new Tuple(sagas),
  });
  const task = sagas.run(handleErrorSaga);
  store.dispatch(action);
  task.cancel();
  return passed.filter(({ type }) => type === LOG_ORVEL_ERROR).map(({ payload }) => payload);
}

const error = newError(false);
const other = newError(false);

test.each([
  ['as payload', { payload: error }, [error]],
  ['as error', { error }, [error]],
  ['inside the payload', { payload: { error } }, [error]],
  ['twice', { payload: error, error: other }, [error]],
  ['of another kind', { payload: new Error('m'), error: 'm' }, []],
  ['nowhere', { payload: null }, []],
])('an error carried %s', (_, fields, logged) => {
  expect(loggedFor({ type: 'FAILURE', ...fields })).toEqual(logged);
  expect(jest.mocked(crashReporter.logJSError).mock.calls).toEqual(logged.map((one) => [one]));
});

test('only errors meant for it reach the crash reporter, and only while it is switched on', () => {
  loggedFor({ type: 'FAILURE', payload: newError(true) });
  loggedFor({ type: LOG_ORVEL_ERROR });
  jest.mocked(isInstabugJSErrorLoggingEnabled).mockReturnValueOnce(false);
  loggedFor({ type: 'FAILURE', payload: newError(false) });
  expect(crashReporter.logJSError).not.toHaveBeenCalled();
});
