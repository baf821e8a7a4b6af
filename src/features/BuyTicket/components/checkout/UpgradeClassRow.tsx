/*
 * Turns a possible class change into a checkout row with its price difference. The direction of
 * the change selects both the wording and the callback, and PaymentMethodContainer does the
 * drawing.
 */
import { useTheme } from '@/designSystem';
import type { BasketClassChange } from '@/features/Sales/records/products';
import { getCurrencySymbol, priceToString } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { camelCase } from '../../rules/checkout';
import { PaymentMethodContainer } from './PaymentMethodContainer';
import { sofa } from './sofa';

/**
 * Last parts of the translation keys for each direction. UPGRADE, for example, gives the title key
 * checkout.upgradeOnCheckout.wantMoreComfort.
 */
const texts = {
  UPGRADE: { title: 'wantMoreComfort', subtitle: 'upgradeText', action: 'upgradeAction' },
  DOWNGRADE: { title: 'wantLessComfort', subtitle: 'downgradeText', action: 'downgradeAction' },
} as const;

type Props = {
  /**
   * Must be a key of the texts above, as the lookup has no fallback and its result is destructured
   * at once.
   */
  changeOption: BasketClassChange['changeOption'];
  /**
   * The symbol and the amount go to the translation separately, so that each language can place
   * them itself.
   */
  priceDifference: { amount: number; currency?: string };
  upgrade: () => void;
  downgrade: () => void;
};

/** Offers the same basket in the other class. */
export function UpgradeClassRow({ changeOption, priceDifference, upgrade, downgrade }: Props) {
  const { title, subtitle, action } = texts[changeOption];
  return (
    <PaymentMethodContainer
      icon={sofa[useTheme().themeName]}
      title={camelCase(translate(`checkout.upgradeOnCheckout.${title}`))}
      subtitle={translate(`checkout.upgradeOnCheckout.${subtitle}`, {
        currencySymbol: getCurrencySymbol(priceDifference.currency),
        amount: priceToString(priceDifference.amount),
      })}
      actionTitle={camelCase(translate(`checkout.upgradeOnCheckout.${action}`))}
      cellAction={changeOption === 'UPGRADE' ? upgrade : downgrade}
    />
  );
}
