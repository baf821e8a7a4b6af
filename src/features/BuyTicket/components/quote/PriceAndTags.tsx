import { StyleSheet, View } from 'react-native';
import { fonts, H15, spacing, TagLabel, useTheme } from '@/designSystem';
import type { QuoteLabel } from '@/features/Sales/records/products';

type Props = { price: string; labels: readonly QuoteLabel[]; isGreyed?: boolean };

export function PriceAndTags({ price, labels, isGreyed }: Props) {
  const { themeName, colors } = useTheme();

  /** Half a pair of colours could be unreadable on the theme's other half. */
  const colorsOf = (label: QuoteLabel) => {
    const [backgroundColor, textColor] = [label.backgroundColor?.[themeName], label.textColor?.[themeName]];
    return backgroundColor && textColor
      ? { backgroundColor, textColor }
      : { backgroundColor: colors.label_background, textColor: colors.label_text };
  };

  return (
    <View style={styles.line}>
      {price !== '' && (
        <H15 fontFamily={fonts.bold} color={isGreyed ? colors.text_03 : colors.text_01} style={styles.price}>
          {price}
        </H15>
      )}
      {labels.map((label) => (
        <TagLabel key={label.value} text={label.value} {...colorsOf(label)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing['spacing-03'],
    rowGap: spacing['spacing-02'],
    marginTop: spacing['spacing-01'],
  },
  price: { flexShrink: 1 },
});
