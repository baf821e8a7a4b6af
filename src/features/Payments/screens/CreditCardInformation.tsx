import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NetworkButton, spacing } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { checkout } from '@/features/BuyTicket/state/actions';
import { getCurrencyType, getVisiblePurchaseCost } from '@/features/BuyTicket/state/basketSelectors';
import { isLoadingCheckout } from '@/features/BuyTicket/state/selectors';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppSelector } from '@/store/hooks';
import { CreditCardForm } from '../components/card/CreditCardForm';
import type { CardDetails } from '../records';
import { getSelectedPaymentMethod } from '../state/methodSelectors';

/** A new card for the basket. What is typed lives as long as this screen, and leaves it only to pay. */
export function CreditCardInformation({ navigation }: ScreenProps) {
  const user = useAppSelector(getUser);
  const { paymentProduct } = useAppSelector(getSelectedPaymentMethod);
  const cost = useAppSelector(getVisiblePurchaseCost);
  const currency = useAppSelector(getCurrencyType);
  const isCheckingOut = useAppSelector(isLoadingCheckout);
  const [isValid, setValid] = useState(false);
  const [cardDetails, setCardDetails] = useState<CardDetails>({
    cardHolderName: [user?.firstname, user?.lastname].filter(Boolean).join(' '),
    cardNumber: '',
    expiryDate: '',
    cvc: '',
    tokenize: false,
  });
  const amount = priceText({ amount: cost, currency }, true);

  return (
    <Page title={paymentProduct?.displayHints.label} onBack={() => navigation.goBack()}>
      <AboveKeyboard>
        <CreditCardForm
          visibleBasketPrice={cost}
          cardDetails={cardDetails}
          onChange={setCardDetails}
          onValidate={setValid}
        />
        <SafeAreaView edges={['bottom']} style={styles.footer}>
          <NetworkButton
            type="primary"
            text={translate('payments.payBtn', { amount })}
            disabled={!isValid || isCheckingOut}
            onPress={() => navigation.dispatch(checkout({ cardDetails }))}
          />
        </SafeAreaView>
      </AboveKeyboard>
    </Page>
  );
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: spacing['spacing-05'], paddingTop: spacing['spacing-03'] },
});
