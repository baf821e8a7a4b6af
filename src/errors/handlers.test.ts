import { ErrorTypes } from './codes';
import { NevoNetworkErrorHandler, type PlannerError } from './handlers';
import { OrvelError } from './OrvelError';
import { MyOrvelTextErrorHandler } from './texts';

function thrownFor(answer: PlannerError | undefined) {
  try {
    return NevoNetworkErrorHandler(ErrorTypes.RP_FETCH_TRIPS_ERROR, answer);
  } catch (error) {
    return error;
  }
}

test.each([
  [
    { code: 'SVC_LOC_EQUAL', message: 'm', status: 400 },
    {
      category: 'INPUT_ERROR',
      message: 'm',
      messageKey: 'routeplanner.errors.loc_equal',
      httpStatusCode: 400,
    },
  ],
  [
    { code: 'SVC_OTHER', message: 'm' },
    { category: 'INPUT_ERROR', message: 'm', messageKey: 'global.errors.undefined' },
  ],
  [
    { status: 503, message: 'Network request failed' },
    { category: 'NETWORK_ERROR', messageKey: 'global.errors.undefined', httpStatusCode: 503 },
  ],
  [
    { status: 500 },
    { category: 'NETWORK_ERROR', message: 'Unexpected problem. Try again later.', httpStatusCode: 500 },
  ],
  [undefined, { category: 'NETWORK_ERROR', httpStatusCode: 0 }],
])('the planner’s %j is thrown as %j', (answer, error) => {
  expect(thrownFor(answer)).toBeInstanceOf(OrvelError);
  expect(thrownFor(answer)).toMatchObject({ ...error, skipLogging: true });
});

test('account errors have their texts, others none', () => {
  const { MYORVEL_SIGNUP_ERROR } = ErrorTypes;
  expect(
    MyOrvelTextErrorHandler(new OrvelError(MYORVEL_SIGNUP_ERROR, { category: 'ACCOUNT_ALREADY_EXISTS' })),
  ).toBe('An account linked to this email already exists.');
  expect(
    MyOrvelTextErrorHandler(new OrvelError(MYORVEL_SIGNUP_ERROR, { category: 'FAILED_AUTHENTICATION' })),
  ).toBeNull();
  expect(MyOrvelTextErrorHandler(null)).toBeNull();
});
