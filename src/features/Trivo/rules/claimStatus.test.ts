/*
 * Pins down which status a voucher or a failed look-up is given. The clock is held at eight in the
 * evening of 9 April 2031, and validity is given in days of that month.
 */
import { trivoVoucher } from '@catalogue/examples/vouchers';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { trivoVoucherClaimStatus } from './claimStatus';

beforeEach(() => jest.useFakeTimers({ now: new Date(2031, 3, 9, 20) }));
afterEach(() => jest.useRealTimers());

/**
 * Months count from 0, so 3 is April. A day below 1 runs back into earlier months: -400 lies more
 * than a year before.
 */
const at = (day: number, hour = 0) => new Date(2031, 3, day, hour).getTime();

// An end at midnight on the 9th is 20 hours past and still holds, while 23:00 on the 8th is over:
// the day counts, not the hour. Expiry also wins over a claim.
test.each([
  ['on its last day, which is told without a time', { from: at(1), to: at(9) }, false, ''],
  ['the day after', { from: at(1), to: at(8, 23) }, false, 'EXPIRED'],
  ['without an end, long after it began', { from: at(-400) }, false, ''],
  ['that has not begun, claimed', { from: at(20), to: at(30) }, true, 'CLAIMED'],
  ['that is over, claimed', { from: at(1), to: at(8) }, true, 'EXPIRED'],
  ['that tells no days', {}, false, ''],
])('a voucher %s', (_, validity, alreadyClaimed, status) => {
  expect(trivoVoucherClaimStatus(trivoVoucher('A', { validity, alreadyClaimed }))).toBe(status);
});

test.each([
  ['refused by the service', { category: ErrorCategories.NO_DATA_RETURN }, 'INVALID'],
  ['unanswered in time', { category: ErrorCategories.TIME_OUT, httpStatusCode: 408 }, 'FAILURE'],
  ['asked without a connection', { category: ErrorCategories.NETWORK_ERROR }, 'FAILURE'],
  ['answered by a gateway', { httpStatusCode: 503 }, 'FAILURE'],
])('a code %s', (_, details, status) => {
  const error = new OrvelError(ErrorTypes.SALES_FETCH_VOUCHER_ERROR, details);
  expect(trivoVoucherClaimStatus(null, error)).toBe(status);
});
