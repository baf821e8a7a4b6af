import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/designSystem';
import { useWindowSize } from '@/platform/device';

const DOT_DISTANCE = 18;

type Props = {
  /** Grey when left out. */
  color?: string;
  /** As many as suit the window when left out. */
  numberOfDots?: number;
  containerStyle?: StyleProp<ViewStyle>;
};

export function DotsSeparatorRow({ color, numberOfDots, containerStyle }: Props) {
  const { text_03 } = useTheme().colors;
  const { width } = useWindowSize();
  const dots = Math.ceil(numberOfDots ?? width / DOT_DISTANCE);
  return (
    <View style={[styles.row, containerStyle]} aria-hidden>
      {Array.from({ length: dots }, (_, nth) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: one dot is like the other
        <View key={nth} style={[styles.dot, { backgroundColor: color ?? text_03 }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  dot: { width: 5, height: 5, borderRadius: 2.5 },
});
