import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeContext';

export function DotsIcon({ color }: { color?: string }) {
  const { colors } = useTheme();
  const dot = [styles.dot, { backgroundColor: color || colors.text_02 }];
  return (
    <View style={styles.column}>
      <View style={dot} />
      <View style={dot} />
      <View style={dot} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center' },
  dot: { width: 4.5, height: 4.5, borderRadius: 2.25, marginVertical: 1.2 },
});
