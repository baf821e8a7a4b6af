import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { Receivable } from '@/features/Sales/records/orders';
import { getBegin, getToldEnd } from '@/features/Sales/rules/validity';
import { translate } from '@/i18n/translate';
import { type Instant, readDate } from '@/utils/dates/date';

dayjs.extend(relativeTime);

function getValidityText(pass: Receivable, tripStart: Instant) {
  const [begin, end] = [getBegin(pass), getToldEnd(pass)];
  if (begin && begin > tripStart)
    return translate('purchases.passPicker.validFrom', { date: readDate(begin).format('D MMMM YYYY') });
  return (
    Number.isFinite(end) &&
    translate('purchases.passPicker.expiresIn', { expiryMoment: readDate(end).fromNow() })
  );
}

/** "7 rides - expires in 3 months". One that begins after the trip says when. */
export function describePass(pass: Receivable, tripStart: Instant): string {
  const { product, amountOfActivationsLeft: left } = pass;
  const rides =
    !product?.hasUnlimitedConsumptions &&
    left !== undefined &&
    translate('purchases.passPicker.ridesLeft', { rides: left });
  return [rides, getValidityText(pass, tripStart)].filter(Boolean).join(' - ');
}
