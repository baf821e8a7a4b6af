import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { Validity } from '@/features/Purchases/rules/validity';
import { translate } from '@/i18n/translate';
import { readDate } from '@/utils/dates/date';

dayjs.extend(relativeTime);

/** What the pass picker reads of a bought product. */
export type Pass = Validity & {
  id: string;
  product: { name: string; hasUnlimitedConsumptions: boolean };
  amountOfActivationsLeft: number;
};

function getValidityText(
  { beginValidityDateTime: begin, endValidityDateTime: end }: Pass,
  isUsable: boolean,
) {
  if (isUsable)
    return end && translate('purchases.passPicker.expiresIn', { expiryMoment: readDate(end).fromNow() });
  return (
    begin && translate('purchases.passPicker.validFrom', { date: readDate(begin).format('D MMMM YYYY') })
  );
}

/** "7 rides - expires in 3 months". */
export function describePass(pass: Pass, isUsable: boolean): string {
  const rides =
    !pass.product.hasUnlimitedConsumptions &&
    translate('purchases.passPicker.ridesLeft', { rides: pass.amountOfActivationsLeft });
  return [rides, getValidityText(pass, isUsable)].filter(Boolean).join(' - ');
}
