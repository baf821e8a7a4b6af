import type { Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { hasUnlimitedRides } from '../filters';
import { isPartnerProduct } from '../product';
import type { RidesLeftLabel } from './models';

/** One for both ways of a single route, which is activated for a day. */
export const isFixedJourneyPass = ({ type, hasFixedJourney, itineraryType, product }: Receivable): boolean =>
  (type === 'PASS' || type === 'PASS_TICKET') &&
  hasFixedJourney === true &&
  itineraryType === 'ROUNDTRIP' &&
  product?.trajectType === 'TRAJECT';

/** Journey and traveller are settled: only the day is left to choose. */
export const hasLightweightActivation = ({ hasFixedJourney, product, trivoProduct }: Receivable): boolean =>
  hasFixedJourney === true && Boolean(product?.hasFixedTraveler || trivoProduct?.hasFixedTraveler);

function ridesLabel(pass: Receivable) {
  if (isFixedJourneyPass(pass)) return translate('purchases.fixedJourney.availableRides');
  return translate(pass.isTrivo ? 'purchases.availableTrivoIRides' : 'purchases.availableRides');
}

/** The two blanks part the label from its number. */
export function getNumberOfActivationsLeftText(
  isActive: boolean,
  pass: Receivable,
): RidesLeftLabel | undefined {
  if (!isActive || pass.type !== 'PASS' || isPartnerProduct(pass)) return undefined;
  const text = hasUnlimitedRides(pass)
    ? translate('tickets.unlimitedActivations')
    : pass.amountOfActivationsLeft?.toString();
  return text ? { title: `${ridesLabel(pass)}  `, text } : undefined;
}
