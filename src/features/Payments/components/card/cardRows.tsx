import { memo, useId } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { PaymentProductField } from '../../records';
import { getMask, toShortExpiryDate } from '../../rules/cardFields';
import { ProductLogo } from '../ProductLogo';
import { CardField, ErrorLine, type FieldHandlers } from './CardField';

/* The rows of the card form. They show what they are handed, and check nothing. */

export type RowName = 'cardHolderRowHeight' | 'cardNumberRowHeight' | 'expiryDateRowHeight';

type RowProps = {
  isScreenReaderEnabled?: boolean;
  onLayout: (row: RowName, event: LayoutChangeEvent) => void;
};
type OfOneField = RowProps & FieldHandlers & { value: string };

export const CardHolderNameInput = memo(
  ({ cardHolderNameValid, onLayout, ...field }: OfOneField & { cardHolderNameValid: boolean }) => {
    const errorId = useId();
    return (
      <View style={styles.row} onLayout={(event) => onLayout('cardHolderRowHeight', event)}>
        <CardField
          {...field}
          label={translate('payments.card.cardHoldersNameLabel')}
          placeholder={translate('payments.card.defaultPlaceHolderName')}
          autoComplete="cc-name"
          autoCapitalize="words"
          isValid={cardHolderNameValid}
          errorId={errorId}
        />
        <ErrorLine
          id={errorId}
          text={translate('payments.errors.cardHolderName')}
          isValid={cardHolderNameValid}
        />
      </View>
    );
  },
);

const LONGEST_CARD_NUMBER = '9999 9999 9999 9999 999';

type CardNumberProps = OfOneField & {
  cardNumberValid: boolean;
  logoUri?: string;
  cardNumberField?: PaymentProductField;
};

export const CardNumberInput = memo(
  ({ cardNumberValid, logoUri, cardNumberField, onLayout, ...field }: CardNumberProps) => {
    const errorId = useId();
    return (
      <View style={styles.row} onLayout={(event) => onLayout('cardNumberRowHeight', event)}>
        <CardField
          {...field}
          label={translate('payments.card.cardNumberLabel')}
          placeholder={translate('payments.card.defaultCardNumber')}
          autoComplete="cc-number"
          mask={getMask(cardNumberField) ?? LONGEST_CARD_NUMBER}
          // So that sixteen digits stay in sight together.
          maxFontSizeMultiplier={1.3}
          isValid={cardNumberValid}
          errorId={errorId}
        >
          <ProductLogo uri={logoUri} size={30} />
        </CardField>
        <ErrorLine id={errorId} text={translate('payments.errors.cardNumber')} isValid={cardNumberValid} />
      </View>
    );
  },
);

type ExpiryDateAndCvcProps = RowProps & {
  valueExpiryDate: string;
  valueCVC: string;
  expiryDateHandlers: FieldHandlers;
  cvcHandlers: FieldHandlers;
  expiryDateValid: boolean;
  cvcValid: boolean;
  expiryDateField?: PaymentProductField;
  cvcField?: PaymentProductField;
};

export const ExpiryDateAndCvcInput = memo((props: ExpiryDateAndCvcProps) => {
  const { expiryDateValid, cvcValid, isScreenReaderEnabled, onLayout } = props;
  const expiryErrorId = useId();
  const cvcErrorId = useId();
  return (
    <View style={styles.row} onLayout={(event) => onLayout('expiryDateRowHeight', event)}>
      <View style={styles.columns}>
        <CardField
          {...props.expiryDateHandlers}
          style={styles.column}
          value={props.valueExpiryDate}
          label={translate('payments.card.expiryDateLabel')}
          placeholder={translate('payments.card.defaultExpiryDate')}
          autoComplete="cc-exp"
          mask={getMask(props.expiryDateField)}
          rewrite={toShortExpiryDate}
          isValid={expiryDateValid}
          errorId={expiryErrorId}
          isScreenReaderEnabled={isScreenReaderEnabled}
        />
        <CardField
          {...props.cvcHandlers}
          style={styles.column}
          value={props.valueCVC}
          label={translate('payments.card.cvcLabel')}
          placeholder={translate('payments.card.defaultCVC')}
          autoComplete="cc-csc"
          mask={getMask(props.cvcField)}
          isValid={cvcValid}
          errorId={cvcErrorId}
          isScreenReaderEnabled={isScreenReaderEnabled}
        />
      </View>
      <ErrorLine
        id={expiryErrorId}
        text={translate('payments.errors.expiryDate')}
        isValid={expiryDateValid}
      />
      <ErrorLine id={cvcErrorId} text={translate('payments.errors.cvc')} isValid={cvcValid} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { marginBottom: spacing['spacing-04'] },
  columns: { flexDirection: 'row', gap: spacing['spacing-05'] },
  column: { flex: 1, minWidth: 0 },
});
