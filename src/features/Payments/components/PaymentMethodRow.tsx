import { useTheme } from '@/designSystem';
import { PaymentMethodContainer } from '@/features/BuyTicket/components/checkout/PaymentMethodContainer';
import { getPaymentIsNeeded } from '@/features/BuyTicket/state/basketSelectors';
import { translate } from '@/i18n/translate';
import { useAppSelector } from '@/store/hooks';
import type { SelectedPaymentMethod } from '../records';
import { shownCardNumber } from '../rules/methodLists';
import { getMySavedPaymentMethods } from '../state/methodSelectors';

type PaymentMethodRowProps = SelectedPaymentMethod & {
  goToSavedPaymentMethods: () => void;
  goToAllPaymentMethods: () => void;
};

/** The checkout's row of how the basket will be paid. */
export function PaymentMethodRow({
  paymentProduct,
  savedPaymentMethod,
  goToSavedPaymentMethods,
  goToAllPaymentMethods,
}: PaymentMethodRowProps) {
  const isDark = useTheme().themeName === 'dark';
  const isPaymentNeeded = useAppSelector(getPaymentIsNeeded);
  const hasSavedMethods = useAppSelector(getMySavedPaymentMethods).length > 0;
  if (!paymentProduct || !isPaymentNeeded) return null;
  return (
    <PaymentMethodContainer
      icon={isDark ? require('@/assets/icons/payment-dark.png') : require('@/assets/icons/payment-light.png')}
      title={savedPaymentMethod?.name || paymentProduct.displayHints.label}
      subtitle={shownCardNumber(savedPaymentMethod)}
      actionTitle={translate('checkout.editPaymentMethod')}
      cellAction={hasSavedMethods ? goToSavedPaymentMethods : goToAllPaymentMethods}
    />
  );
}
