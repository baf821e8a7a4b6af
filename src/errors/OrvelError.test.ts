import { ErrorCategories, ErrorTypes } from './codes';
import { OrvelError } from './OrvelError';

const { RP_FETCH_TRIPS_ERROR, MYORVEL_LOGIN_ERROR, MYORVEL_TOGGLE_PROMO_ERROR, SALES_ACTIVATE_TRIP } =
  ErrorTypes;

test.each([
  // type, category given, status → category, code
  [RP_FETCH_TRIPS_ERROR, ErrorCategories.TIME_OUT, undefined, 'TIME_OUT', 300504],
  [RP_FETCH_TRIPS_ERROR, ErrorCategories.UNKNOWN, 503, 'UNKNOWN', 300999],
  [RP_FETCH_TRIPS_ERROR, undefined, 503, 'SERVICE_UNAVAILABLE', 300503],
  [RP_FETCH_TRIPS_ERROR, '', 500, 'INTERNAL_SERVER_ERROR', 300500],
  [RP_FETCH_TRIPS_ERROR, null, 418, 'UNKNOWN', 300999],
  [RP_FETCH_TRIPS_ERROR, null, 0, 'UNKNOWN', 300999],
  [MYORVEL_LOGIN_ERROR, ErrorCategories.FAILED_AUTHENTICATION, 401, 'FAILED_AUTHENTICATION', 6001500],
  [MYORVEL_TOGGLE_PROMO_ERROR, undefined, undefined, 'UNKNOWN', 612999],
  [SALES_ACTIVATE_TRIP, ErrorCategories.TIME_OUT, undefined, 'TIME_OUT', Number.NaN],
  [RP_FETCH_TRIPS_ERROR, ErrorCategories.FAILED_FORMATTING, 500, 'FAILED_FORMATTING', Number.NaN],
] as const)('%s with category %s and status %s is %s, %s', (type, given, status, category, code) => {
  expect(new OrvelError(type, { category: given, message: 'm', httpStatusCode: status })).toMatchObject({
    name: type,
    category,
    code,
  });
});

test('what is left out has a value, and an empty message stays', () => {
  const error = new OrvelError(RP_FETCH_TRIPS_ERROR);
  expect(error).toMatchObject({
    message: 'No message specified',
    httpStatusCode: 0,
    skipLogging: true,
    messageKey: null,
  });
  expect(error.id).not.toBe(new OrvelError(RP_FETCH_TRIPS_ERROR).id);
  expect(new OrvelError(RP_FETCH_TRIPS_ERROR, { message: '', skipLogging: false })).toMatchObject({
    message: '',
    skipLogging: false,
  });
});
