import {
  type ImageStyle,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { TintedImage } from '../icons/TintedImage';
import { onKeys } from '../inputs/onKeys';
import { TouchArea } from '../inputs/TouchArea';
import { useTheme } from '../theme/ThemeContext';
import { passedOver } from './passedOver';

export type CheckBoxProps = Omit<PressableProps, 'children' | 'style' | 'onPress'> & {
  checked?: boolean;
  onSelect?: () => void;
  disabled?: boolean;
  accessible?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  disabledStyles?: StyleProp<ViewStyle>;
  selectedStyles?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ImageStyle>;
};

export function CheckBox({
  checked = false,
  onSelect,
  disabled = false,
  containerStyle,
  disabledStyles,
  selectedStyles,
  iconStyle,
  ...others
}: CheckBoxProps) {
  const { text_04, primary_01, ui_01 } = useTheme().colors;
  return (
    <Pressable
      {...others}
      {...passedOver(others)}
      {...(!disabled && onKeys({ ' ': () => onSelect?.() }))}
      accessibilityRole="checkbox"
      aria-checked={checked}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onSelect}
      style={({ pressed }) => [
        styles.box,
        { borderColor: text_04 },
        containerStyle,
        disabled && [{ backgroundColor: text_04 }, disabledStyles],
        checked && [{ backgroundColor: primary_01, borderColor: primary_01 }, selectedStyles],
        pressed && styles.pressed,
      ]}
    >
      <TouchArea reach={13} />
      {checked ? (
        <TintedImage source={require('@/assets/icons/check.png')} size={18} color={ui_01} style={iconStyle} />
      ) : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 22,
    height: 22,
    borderWidth: 2,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
});
