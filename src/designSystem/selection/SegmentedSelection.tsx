import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { onKeys } from '../inputs/onKeys';
import { colorMap } from '../theme/colors';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15 } from '../typography/text';

type SegmentedSelectionProps = {
  items: readonly string[];
  selectedIndex: number;
  onSelect: (position: number) => void;
  /** Lets the labels grow to twice their size. */
  accessible?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A row of segments, one of which is chosen; large texts make it a column. */
export function SegmentedSelection({
  items,
  selectedIndex,
  onSelect,
  accessible,
  style,
}: SegmentedSelectionProps) {
  const { themeName, colors } = useTheme();
  // The palette's blue is too dark to be read on black.
  const blue = themeName === 'dark' ? colors.primary_01 : colorMap.blue;

  const isRow = !accessible || fontMultiplierIsBelowThreshold(1.5);

  return (
    <View style={[styles.segments, isRow && styles.row, style]} role="radiogroup">
      {items.map((label, position) => {
        const isChosen = position === selectedIndex;
        const select = () => onSelect(position);
        return (
          <Pressable
            key={label}
            style={[
              styles.segment,
              isRow && styles.inRow,
              position === 0 && (isRow ? styles.left : styles.top),
              position === items.length - 1 && (isRow ? styles.right : styles.bottom),
              { borderColor: blue },
              isChosen && { backgroundColor: colorMap.blue, borderColor: colorMap.blue },
            ]}
            onPress={select}
            {...onKeys({ ' ': select })}
            accessibilityRole="radio"
            accessibilityLabel={label}
            aria-checked={isChosen}
          >
            <H15
              style={styles.label}
              fontFamily={fonts.book}
              color={isChosen ? colorMap.white : blue}
              maxFontSizeMultiplier={accessible ? 2 : 1.2}
            >
              {label}
            </H15>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  segments: { width: '95%' },
  row: { flexDirection: 'row' },
  inRow: { flex: 1 },
  segment: {
    minHeight: 44,
    padding: 8,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { borderTopLeftRadius: 5, borderBottomLeftRadius: 5 },
  right: { borderTopRightRadius: 5, borderBottomRightRadius: 5 },
  top: { borderTopLeftRadius: 5, borderTopRightRadius: 5 },
  bottom: { borderBottomLeftRadius: 5, borderBottomRightRadius: 5 },
  label: { textAlign: 'center' },
});
