import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { type Instant, readDate } from '@/utils/dates/date';

dayjs.extend(relativeTime);

function getValidityText(
  { beginValidityDateTime: begin, endValidityDateTime: end }: Receivable,
  tripStart: Instant,
) {
  if (begin && begin > tripStart)
    return translate('purchases.passPicker.validFrom', { date: readDate(begin).format('D MMMM YYYY') });
  return end && translate('purchases.passPicker.expiresIn', { expiryMoment: readDate(end).fromNow() });
}

/** "7 rides - expires in 3 months". One that begins after the trip says when. */
export function describePass(pass: Receivable, tripStart: Instant): string {
  const rides =
    !pass.product?.hasUnlimitedConsumptions &&
    translate('purchases.passPicker.ridesLeft', { rides: pass.amountOfActivationsLeft ?? 0 });
  return [rides, getValidityText(pass, tripStart)].filter(Boolean).join(' - ');
}
