import { isUnanswered } from '@/errors/isUnanswered';
import type { OrvelError } from '@/errors/OrvelError';
import type { TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { startOfToday } from '@/utils/dates/date';

/** Why an active voucher can't be claimed, or why there is none; empty when it can. */
export function trivoVoucherClaimStatus(voucher: TrivoVoucherRecord | null, failure?: OrvelError) {
  if (!voucher) return failure && isUnanswered(failure) ? 'FAILURE' : 'INVALID';
  // It holds to the end of its last day, and without one for ever.
  const { to = Infinity } = voucher.validity;
  if (to < startOfToday()) return 'EXPIRED';
  return voucher.alreadyClaimed ? 'CLAIMED' : '';
}
