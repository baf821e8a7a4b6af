import type { Ref } from 'react';
import type { ViewInstance } from 'react-native';
import { useTheme } from '@/designSystem';
import type { TravelerCard } from '@/features/MyOrvel/records';
import { translate } from '@/i18n/translate';
import { camelCase } from '../../rules/checkout';
import { PaymentMethodContainer } from './PaymentMethodContainer';
import { sofa } from './sofa';

type Props = {
  ref?: Ref<ViewInstance>;
  cards: readonly TravelerCard[];
  /** None while the choice is still to be made. */
  cardNumber?: string;
  /** The traveller has tried to pay without one. */
  isMissed?: boolean;
  onChoose: () => void;
};

/** The card that opens the car park. Only between several is there a choice. */
export function KolvoCardRow({ ref, cards, cardNumber, isMissed, onChoose }: Props) {
  const { themeName } = useTheme();
  if (cards.length === 0) return null;
  return (
    <PaymentMethodContainer
      ref={ref}
      icon={sofa[themeName]}
      title={camelCase(translate('purchases.kolvo.card.kolvoCard'))}
      subtitle={cardNumber ?? translate('purchases.kolvo.card.cardRequired')}
      isMissed={isMissed}
      actionTitle={translate(`purchases.kolvo.card.${cardNumber ? 'cardChange' : 'selctCard'}`)}
      cellAction={cards.length > 1 ? onChoose : undefined}
    />
  );
}
