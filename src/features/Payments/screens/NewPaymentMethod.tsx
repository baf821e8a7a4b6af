import { Page } from '@/designSystem/headers/Page';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { PaymentProductList } from '../components/methods/PaymentProductList';
import type { PaymentProduct } from '../records';
import { selectPaymentMethod } from '../state/actions';

/** All ways to pay. The choice only goes to the checkout: nothing is paid here. */
export function NewPaymentMethod({ navigation }: ScreenProps) {
  const choose = ({ id }: PaymentProduct) => {
    navigation.dispatch(selectPaymentMethod({ paymentProductId: id, savedPaymentMethodId: null }));
    NewPurchaseNavigationActions.navigateToCheckout(navigation);
  };
  return (
    <Page title={translate('payments.newPaymentMethods')} onBack={() => navigation.goBack()}>
      <PaymentProductList onSelect={choose} />
    </Page>
  );
}
