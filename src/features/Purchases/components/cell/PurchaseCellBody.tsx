import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fonts, H14, H15, spacing, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import type { BodyRow } from '../../rules/cell/models';

type BodyProps = {
  purchaseBodyVM: readonly BodyRow[];
  isActive: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** What a ticket says of the journey, its traveller and its days. */
export function PurchaseCellBody({ purchaseBodyVM, isActive, containerStyle }: BodyProps) {
  // Large letters need the whole width.
  const isSideBySide = fontMultiplierIsBelowThreshold(1.5);
  return (
    <View style={[styles.body, containerStyle]}>
      {purchaseBodyVM.map((row, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two rows can say the same
        <View key={position} style={isSideBySide ? styles.row : styles.column}>
          {row.map(({ title, value }) => (
            <View key={title} style={isSideBySide && styles.part}>
              <PurchaseCellInfoRow title={title} text={value} isValid={isActive} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

type InfoRowProps = { title: string; text: string; isValid: boolean };

export function PurchaseCellInfoRow({ title, text, isValid }: InfoRowProps) {
  const { text_01, text_02, text_03 } = useTheme().colors;
  return (
    <View {...readAsOne({ accessibilityLabel: `${title}, ${text}`, accessibilityRole: 'text' }, [])}>
      <H14 color={isValid ? text_02 : text_03}>{title}</H14>
      <H15 fontFamily={fonts.medium} color={isValid ? text_01 : text_03}>
        {text}
      </H15>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: spacing['spacing-04'] },
  row: { flexDirection: 'row', gap: spacing['spacing-04'] },
  column: { gap: spacing['spacing-04'] },
  part: { flex: 1 },
});
