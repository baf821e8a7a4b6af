import { StyleSheet, View } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import { DotsSeparatorRow } from '../DotsSeparatorRow';
import { CELL_PADDING } from './CellCard';

const NOTCH = 24;

/** The perforation at which a paper ticket is torn. */
export function CutOut({ isActive }: { isActive: boolean }) {
  const { themeName, colors } = useTheme();
  const notch = [
    styles.circle,
    {
      backgroundColor: colors.grouped_background_ui_01,
      borderColor: themeName === 'light' ? 'rgba(0,0,0,0.16)' : 'rgba(201,201,201,0.2)',
    },
  ];
  return (
    <View style={styles.row} aria-hidden>
      <View style={styles.notch}>
        <View style={[notch, styles.left]} />
      </View>
      <DotsSeparatorRow containerStyle={styles.dots} color={isActive ? colors.primary_01 : colors.text_03} />
      <View style={styles.notch}>
        <View style={notch} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: -CELL_PADDING - StyleSheet.hairlineWidth,
  },
  // Each shows half of its circle.
  notch: { width: NOTCH / 2, height: NOTCH, overflow: 'hidden' },
  circle: {
    width: NOTCH,
    height: NOTCH,
    borderRadius: NOTCH / 2,
    borderWidth: 0.5,
    boxShadow: 'inset 0 0 4px rgba(0,0,0,0.12)',
  },
  left: { marginLeft: -NOTCH / 2 },
  dots: { flex: 1, marginHorizontal: spacing['spacing-03'] },
});
