import { type Ref, useImperativeHandle } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isIos } from '@/platform/device';
import { useTheme } from '../theme/ThemeContext';
import { TintedImage } from './TintedImage';

type RadioButtonIconProps = {
  isChecked?: boolean;
  /** A ring with a dot on iOS too, where a check mark is usual. */
  circleIcon?: boolean;
  disabled?: boolean;
  color?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<{ toggleElement: () => void }>;
};

export function RadioButtonIcon({
  isChecked,
  circleIcon,
  disabled,
  color,
  style,
  ref,
}: RadioButtonIconProps) {
  const { colors } = useTheme();
  // Only the row that it stands in can choose it; lists call this on every kind of control.
  useImperativeHandle(ref, () => ({ toggleElement: () => {} }), []);

  if (isIos && !circleIcon) {
    if (!isChecked) return null;
    return <TintedImage source={require('@/assets/icons/check.png')} size={20} color={colors.text_02} />;
  }
  const shownColor = disabled ? colors.disabled_01 : color || colors.primary_01;
  return (
    <View style={[styles.ring, { borderColor: shownColor }, style]}>
      {isChecked && <View style={[styles.dot, { backgroundColor: shownColor }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
