import { Pressable, StyleSheet, View } from 'react-native';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { TintedImage } from '../icons/TintedImage';
import { onKeys } from '../inputs/onKeys';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15 } from '../typography/text';

type CheckBoxSelectionProps = {
  items: readonly string[];
  selectedIndexes: readonly number[];
  onSelect: (position: number) => void;
  disabled?: boolean;
  /** Lets the labels grow to twice their size. */
  accessible?: boolean;
};

/** Check boxes with their labels, two to a line while the texts are small enough. */
export const CheckBoxSelection = ({ items, selectedIndexes, ...props }: CheckBoxSelectionProps) => (
  <View style={styles.set}>
    {items.map((label, position) => (
      <Item
        key={label}
        label={label}
        position={position}
        isChecked={selectedIndexes.includes(position)}
        {...props}
      />
    ))}
  </View>
);

type ItemProps = Omit<CheckBoxSelectionProps, 'items' | 'selectedIndexes'> & {
  label: string;
  position: number;
  isChecked: boolean;
};

function Item({ label, position, isChecked, onSelect, disabled = false, accessible }: ItemProps) {
  const { text_01, text_05, primary_01, ui_01 } = useTheme().colors;
  const fill = disabled ? text_05 : primary_01;
  const select = () => onSelect(position);
  return (
    <Pressable
      style={[styles.item, { width: fontMultiplierIsBelowThreshold(1.5) ? '50%' : '100%' }]}
      disabled={disabled}
      onPress={select}
      {...(!disabled && onKeys({ ' ': select }))}
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={isChecked}
      aria-disabled={disabled}
    >
      <View
        style={[
          styles.box,
          { borderColor: text_05 },
          isChecked && { backgroundColor: fill, borderColor: fill },
        ]}
      >
        {isChecked ? (
          <TintedImage source={require('@/assets/icons/check.png')} size={14} color={ui_01} />
        ) : null}
      </View>
      <H15
        style={styles.label}
        fontFamily={fonts.book}
        color={isChecked && !disabled ? primary_01 : text_01}
        maxFontSizeMultiplier={accessible ? 2 : 1.2}
      >
        {label}
      </H15>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  set: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginTop: 13 },
  item: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingRight: 8 },
  box: {
    width: 20,
    height: 20,
    marginRight: 10,
    borderWidth: 1,
    borderRadius: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { flexShrink: 1 },
});
