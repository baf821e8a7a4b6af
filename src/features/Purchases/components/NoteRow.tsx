import { StyleSheet, View } from 'react-native';
import { fonts, H14, Icon, spacing, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';
import type { Note } from '../rules/cell/models';

/** A word on a ticket or a pass, under what it shows. */
export function NoteRow({ message, icon }: Note) {
  const { text_03 } = useTheme().colors;
  return (
    <View style={styles.row} {...readAsOne({ accessibilityLabel: message, accessibilityRole: 'text' }, [])}>
      {icon ? <Icon flat name={icon} size={16} color={text_03} /> : null}
      <H14 style={styles.message} fontFamily={fonts.medium} color={text_03}>
        {message}
      </H14>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  message: { flexShrink: 1 },
});
