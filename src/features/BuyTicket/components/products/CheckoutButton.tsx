import { StyleSheet, View } from 'react-native';
import { FloatingButton, fonts, H13, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { useAppSelector } from '@/store/hooks';
import { spokenQuantity } from '../../rules/productTexts';
import { getNumberOfBasketItems } from '../../state/basketSelectors';
import {
  getFetchingQuotesFailed,
  getIsFetchingStalloQuotes,
  isUpdatingBasketStatus,
  updateBasketErrorMessage,
} from '../../state/selectors';

type Props = { onPress: () => void; disabled: boolean };

/** The way to the basket, with the number of tickets in it. */
export function CheckoutButton({ onPress, disabled }: Props) {
  const { colors } = useTheme();
  const amount = useAppSelector(getNumberOfBasketItems);
  const isUnsettled = useAppSelector(
    (state) =>
      getIsFetchingStalloQuotes(state) ||
      isUpdatingBasketStatus(state) ||
      updateBasketErrorMessage(state) !== null ||
      getFetchingQuotesFailed(state),
  );
  const isDisabled = disabled || isUnsettled || amount === 0;
  const color = isDisabled ? colors.text_05 : colors.operation_text_01;

  return (
    <FloatingButton
      type="primary"
      text={translate('tickets.viewBasket')}
      accessibilityHint={spokenQuantity(amount)}
      onPress={onPress}
      disabled={isDisabled}
      doesNetworkRequest
      style={styles.button}
    >
      <View style={[styles.count, { borderColor: color }]}>
        <H13 fontFamily={fonts.bold} color={color} maxFontSizeMultiplier={1.5}>
          {amount}
        </H13>
      </View>
    </FloatingButton>
  );
}

const styles = StyleSheet.create({
  // On both sides, so that the text stays in the middle and clear of the count.
  button: { paddingHorizontal: 56 },
  count: {
    position: 'absolute',
    left: spacing['spacing-04'],
    minWidth: 26,
    alignItems: 'center',
    paddingHorizontal: spacing['spacing-02'],
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 4,
  },
});
