import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import type { PriceShares, TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { type DateInput, type Instant, readDate } from '@/utils/dates/date';
import { toUIDate } from '@/utils/dates/format';

dayjs.extend(advancedFormat);

/** What the customer saves, as in "-75%". */
export function discountLabel({ b2c = -1 }: PriceShares = {}): string {
  if (b2c === 0) return translate('voucher.claimVoucher.free');
  const percent = (10_000 - b2c) / 100;
  return b2c < 0 || percent === 0 ? '' : `-${percent}%`;
}

/** From when to when, without an end only from when. Nothing while the start is not known. */
export function periodText(from?: DateInput, to?: DateInput): string {
  if (from === undefined) return '';
  const days = [from, ...(to === undefined ? [] : [to])].map((day) => toUIDate(day, '/'));
  return days.join(translate('voucher.claimVoucher.and'));
}

/** What stands before a period, which may have no end. */
export const periodLabel = (to?: DateInput): string =>
  translate(`voucher.claimVoucher.${to === undefined ? 'activationDate' : 'validateDates'}`);

export const expiryText = (end: Instant): string =>
  translate('voucher.claimVoucher.messages.closeToExpire', {
    expirationDate: readDate(end).format('Do MMMM'),
  });

/** Who gives a voucher to whom, and for how long. */
export const describeVoucher = ({ issuedBy, beneficary, validity }: TrivoVoucherRecord) => ({
  issuedBy: issuedBy?.name,
  beneficiary: [beneficary?.lastName?.toUpperCase(), beneficary?.firstName].filter(Boolean).join(' '),
  dateFrom: validity.from,
  dateTo: validity.to,
});
