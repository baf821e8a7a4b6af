import { useTheme } from '@/designSystem';
import { getCurrencySymbol, priceToString } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import type { BasketClassChange } from '../../records';
import { camelCase } from '../../rules/checkout';
import { PaymentMethodContainer } from './PaymentMethodContainer';
import { sofa } from './sofa';

const texts = {
  UPGRADE: { title: 'wantMoreComfort', subtitle: 'upgradeText', action: 'upgradeAction' },
  DOWNGRADE: { title: 'wantLessComfort', subtitle: 'downgradeText', action: 'downgradeAction' },
} as const;

type Props = { basketAfterChange: BasketClassChange; upgrade: () => void; downgrade: () => void };

/** Offers the same basket in the other class. */
export function UpgradeClassRow({ basketAfterChange, upgrade, downgrade }: Props) {
  const { basket, changeOption, priceDifference } = basketAfterChange;
  const { title, subtitle, action } = texts[changeOption];
  return (
    <PaymentMethodContainer
      icon={sofa[useTheme().themeName]}
      title={camelCase(translate(`checkout.upgradeOnCheckout.${title}`))}
      subtitle={translate(`checkout.upgradeOnCheckout.${subtitle}`, {
        currencySymbol: getCurrencySymbol(basket[0]?.quote.price.currency),
        amount: priceToString(priceDifference),
      })}
      actionTitle={camelCase(translate(`checkout.upgradeOnCheckout.${action}`))}
      cellAction={changeOption === 'UPGRADE' ? upgrade : downgrade}
    />
  );
}
