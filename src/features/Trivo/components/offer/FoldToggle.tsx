import { Pressable, StyleSheet } from 'react-native';
import { fonts, H15, Icon, IconKeys, spacing, useTheme } from '@/designSystem';

type Props = { text: string; isExpanded: boolean; onPress: () => void };

/** The row that shows and hides a part of the card. */
export function FoldToggle({ text, isExpanded, onPress }: Props) {
  const { operation_text_01: color } = useTheme().colors;
  return (
    <Pressable role="button" aria-expanded={isExpanded} onPress={onPress} style={styles.row}>
      <H15 fontFamily={fonts.bold} color={color} style={styles.text}>
        {text}
      </H15>
      <Icon name={isExpanded ? IconKeys.ARROW_UP : IconKeys.ARROW_DOWN} size={14} color={color} flat />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'], minHeight: 44 },
  text: { flexShrink: 1 },
});
