import { StyleSheet, View } from 'react-native';
import { fonts, H17, spacing, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';

/** The total under an order's lines. The price is in cents. */
export function PurchaseStatusSummary({ currency, price }: { currency: string; price: number }) {
  const color = useTheme().colors.operation_text_01;
  const title = translate('purchases.purchaseStatus.total');
  const total = priceText({ amount: price, currency });
  return (
    <View
      style={[styles.row, { borderTopColor: color }]}
      {...readAsOne({ accessibilityLabel: `${title}, ${total}`, accessibilityRole: 'text' }, [])}
    >
      <H17 fontFamily={fonts.bold} color={color}>
        {title}
      </H17>
      <H17 fontFamily={fonts.bold} color={color}>
        {total}
      </H17>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: spacing['spacing-05'],
    paddingVertical: spacing['spacing-05'],
    borderTopWidth: 0.5,
  },
});
