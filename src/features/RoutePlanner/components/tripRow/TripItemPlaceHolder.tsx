import { StyleSheet, View } from 'react-native';
import { spacing, useTheme } from '@/designSystem';

/** Stands in for a row whose trip is on its way. */
export function TripItemPlaceHolder() {
  const backgroundColor = useTheme().colors.interactive_disabled_01;
  return (
    <View style={styles.row}>
      <View style={[styles.bar, { height: 15, backgroundColor }]} />
      <View style={[styles.bar, { height: 12, backgroundColor }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 78,
    justifyContent: 'center',
    gap: spacing['spacing-04'],
    paddingHorizontal: spacing['spacing-05'],
  },
  bar: { borderRadius: 8 },
});
