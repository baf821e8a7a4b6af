import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { Receivable } from '@/features/Purchases/records';
import { translate } from '@/i18n/translate';
import { readDate } from '@/utils/dates/date';

dayjs.extend(relativeTime);

function getValidityText(
  { beginValidityDateTime: begin, endValidityDateTime: end }: Receivable,
  isUsable: boolean,
) {
  if (isUsable)
    return end && translate('purchases.passPicker.expiresIn', { expiryMoment: readDate(end).fromNow() });
  return (
    begin && translate('purchases.passPicker.validFrom', { date: readDate(begin).format('D MMMM YYYY') })
  );
}

/** "7 rides - expires in 3 months". */
export function describePass(pass: Receivable, isUsable: boolean): string {
  const rides =
    !pass.product?.hasUnlimitedConsumptions &&
    translate('purchases.passPicker.ridesLeft', { rides: pass.amountOfActivationsLeft ?? 0 });
  return [rides, getValidityText(pass, isUsable)].filter(Boolean).join(' - ');
}
