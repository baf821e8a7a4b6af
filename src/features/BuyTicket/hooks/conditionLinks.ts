/*
 * Pairs the sale and travel conditions with a translated label and a function that opens the page
 * in the buyer's language.
 */
import { Links as website } from '@/features/MyOrvel/effects/links/website';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { Links } from '../effects/salesLinks';

/** The two pages of conditions that a buyer accepts, in that language. */
export function conditionLinks(language: LanguageCode) {
  // The name is also the end of the translation key. The language argument reaches only the pages,
  // not the label.
  const linkTo = (name: 'salesConditionsLinkName' | 'travelConditionsLinkName', open: () => void) => ({
    name,
    label: translate(`payments.terms.${name}`),
    open,
  });
  return {
    sale: linkTo('salesConditionsLinkName', () => Links.onPressSalesLink(language)),
    travel: linkTo('travelConditionsLinkName', () => website.openTermsConditions(language)),
  };
}
