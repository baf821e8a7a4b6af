/*
 * Shows the total on a button and starts the checkout when pressed. The store tells it whether a
 * checkout is under way and which payment method is selected; the parent decides on the total and
 * on whether paying is possible yet.
 */
import { FloatingButton } from '@/designSystem';
import { getSelectedPaymentMethod } from '@/features/Payments/state/methodSelectors';
import { priceText, priceToString } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { checkout } from '../../state/actions';
import { isLoadingCheckout } from '../../state/selectors';

type Props = {
  total: { amount: number; currency?: string };
  /**
   * The parent's own reason to block paying; a running checkout blocks it as well.
   */
  disabled: boolean;
  /** Leads to what is missing. */
  onDisabledPress?: () => void;
};

/** Hands the basket to the checkout worker, which asks for a way to pay where there is none yet. */
export function PayButton({ total, disabled, onDisabledPress }: Props) {
  const dispatch = useAppDispatch();
  // While true, the label turns to loading and onDisabledPress is withheld, so a press then leads
  // nowhere.
  const isCheckingOut = useAppSelector(isLoadingCheckout);
  const { paymentProduct } = useAppSelector(getSelectedPaymentMethod);
  const price = priceToString(total.amount, total.currency, true);
  const amount = priceText(total, true);

  const onPayPress = () => {
    dispatch(checkout());
    // The checkout has already been dispatched by now. Without a selected method only the tracking
    // event is skipped, since it needs the method's label.
    if (!paymentProduct) return;
    eventTracking(Events.CompleteOrder, {
      'Payment method': paymentProduct.displayHints.label,
      'Total Price': price,
    });
  };

  return (
    <FloatingButton
      type="primary"
      text={isCheckingOut ? translate('global.isLoading') : translate('payments.payBtn', { amount })}
      disabled={disabled || isCheckingOut}
      onDisabledPress={isCheckingOut ? undefined : onDisabledPress}
      onPress={onPayPress}
      doesNetworkRequest
    />
  );
}
