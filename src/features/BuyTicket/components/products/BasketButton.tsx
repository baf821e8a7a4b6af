import { StyleSheet, View } from 'react-native';
import { FloatingButton, type FloatingButtonProps, fonts, H13, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { spokenQuantity } from '../../rules/productTexts';

type Props = Pick<FloatingButtonProps, 'disabled' | 'includeSafeArea'> & {
  /** What is in the basket. */
  amount: number;
  onPress: () => void;
};

/** The way to a basket, with the number of things in it. */
export function BasketButton({ amount, disabled, ...button }: Props) {
  const { text_05, operation_text_01 } = useTheme().colors;
  const color = disabled ? text_05 : operation_text_01;
  return (
    <FloatingButton
      type="primary"
      text={translate('tickets.viewBasket')}
      accessibilityHint={spokenQuantity(amount)}
      disabled={disabled}
      doesNetworkRequest
      style={styles.button}
      {...button}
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
