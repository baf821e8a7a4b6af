import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeContext';

type BarIconProps = { color?: string; size?: number; thickness?: number };

export const PlusIcon = (props: BarIconProps) => <Bars {...props} crossed />;

export const MinusIcon = (props: BarIconProps) => <Bars {...props} />;

function Bars({ color, size = 20, thickness = 3, crossed }: BarIconProps & { crossed?: boolean }) {
  const { colors } = useTheme();
  const backgroundColor = color || colors.interactive_01;
  return (
    <View style={[styles.square, { width: size, height: size }]}>
      {crossed && <View style={[styles.bar, { width: thickness, height: size, backgroundColor }]} />}
      <View style={[styles.bar, { width: size, height: thickness, backgroundColor }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  square: { alignItems: 'center', justifyContent: 'center' },
  bar: { position: 'absolute', borderRadius: 7 },
});
