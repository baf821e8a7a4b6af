import { useCallback, useRef } from 'react';
import {
  Keyboard,
  type LayoutChangeEvent,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
} from 'react-native';
import { fonts, H40, NoDataAvailable, spacing, useTheme } from '@/designSystem';
import { CheckRow } from '@/features/MyOrvel/components/signup/CheckRow';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { type CardFormProps, useCardForm } from '../../hooks/useCardForm';
import { hasCardForm } from '../../rules/paymentProducts';
import {
  getCardCVVField,
  getCardExpiryDateField,
  getSelectedPaymentMethod,
} from '../../state/methodSelectors';
import { CardHolderNameInput, CardNumberInput, ExpiryDateAndCvcInput, type RowName } from './cardRows';

const rowOf = {
  cardHolderName: 'cardHolderRowHeight',
  cardNumber: 'cardNumberRowHeight',
  expiryDate: 'expiryDateRowHeight',
  cvc: 'expiryDateRowHeight',
} as const;

const ROOM_ABOVE_ROW = 10;

/** The fields of a new card of the selected product. The price is in cents. */
export function CreditCardForm({
  visibleBasketPrice,
  ...props
}: CardFormProps & { visibleBasketPrice: number }) {
  const { cardHolderName, cardNumber, expiryDate, cvc, tokenize } = props.cardDetails;
  const { paymentProduct } = useAppSelector(getSelectedPaymentMethod);
  const expiryDateField = useAppSelector(getCardExpiryDateField);
  const cvcField = useAppSelector(getCardCVVField);

  // The row that has the focus comes to the top, clear of the keyboard.
  const scroller = useRef<ScrollViewInstance>(null);
  const offsets = useRef<Partial<Record<RowName, number>>>({});
  const form = useCardForm(props, (name) =>
    scroller.current?.scrollTo({ y: offsets.current[rowOf[name]] ?? 0 }),
  );
  const row = {
    isScreenReaderEnabled: useAppSelector(isScreenReaderEnabled),
    onLayout: useCallback((name: RowName, { nativeEvent }: LayoutChangeEvent) => {
      offsets.current[name] = nativeEvent.layout.y - ROOM_ABOVE_ROW;
    }, []),
  };

  if (!hasCardForm(paymentProduct)) return <NoDataAvailable text={translate('payments.card.comingSoon')} />;
  return (
    <ScrollView ref={scroller} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
      <TotalCostRow amount={visibleBasketPrice} />
      <CardHolderNameInput
        {...row}
        {...form.cardHolderName}
        value={cardHolderName}
        cardHolderNameValid={form.isValid.cardHolderName}
      />
      <CardNumberInput
        {...row}
        {...form.cardNumber}
        value={cardNumber}
        cardNumberValid={form.isValid.cardNumber}
        logoUri={paymentProduct?.displayHints.logo}
      />
      <ExpiryDateAndCvcInput
        {...row}
        valueExpiryDate={expiryDate}
        valueCVC={cvc}
        expiryDateHandlers={form.expiryDate}
        cvcHandlers={form.cvc}
        expiryDateValid={form.isValid.expiryDate}
        cvcValid={form.isValid.cvc}
        expiryDateField={expiryDateField}
        cvcField={cvcField}
      />
      <AcceptIngenicoRow checked={tokenize} onToggle={form.toggleTokenize} />
    </ScrollView>
  );
}

const TotalCostRow = ({ amount }: { amount: number }) => (
  <H40
    style={styles.total}
    fontFamily={fonts.bold}
    color={useTheme().colors.primary_01}
    maxFontSizeMultiplier={1.3}
  >
    {priceText({ amount, currency: 'EUR' })}
  </H40>
);

function AcceptIngenicoRow({ checked, onToggle }: { checked: boolean; onToggle: () => void }) {
  const toggle = () => {
    Keyboard.dismiss();
    triggerHaptic(HapticEvents.CHECK_CHECKBOX);
    onToggle();
  };
  return (
    <CheckRow
      sentence={translate('payments.acceptIngenico')}
      isChecked={checked}
      disabled={false}
      onToggle={toggle}
    />
  );
}

const styles = StyleSheet.create({
  form: { paddingHorizontal: spacing['spacing-05'] },
  total: { marginVertical: spacing['spacing-06'], textAlign: 'center' },
});
