import { ErrorTypes } from './codes';
import { OrvelError } from './OrvelError';
import { toOrvelError } from './toOrvelError';

const own = new OrvelError(ErrorTypes.RP_FETCH_TRIPS_ERROR);

test.each([
  ['the app’s own error', own, own],
  ['a platform error', new Error('m'), { message: 'm', category: 'UNKNOWN', httpStatusCode: 0 }],
  ['an answer', { status: 503, json: {} }, { category: 'SERVICE_UNAVAILABLE', httpStatusCode: 503 }],
  ['a text', 'm', { message: 'm' }],
  ['nothing', undefined, { message: 'No message specified' }],
])('%s becomes the error of the operation', (_, failure, expected) => {
  const error = toOrvelError(failure, ErrorTypes.MYORVEL_LOGIN_ERROR);
  if (failure === own) expect(error).toBe(own);
  else expect(error).toMatchObject({ ...expected, name: 'MYORVEL_LOGIN_ERROR', skipLogging: false });
});
