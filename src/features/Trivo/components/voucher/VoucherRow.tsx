import { type StyleProp, View, type ViewStyle } from 'react-native';
import { fonts, H14, H16, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';

type VoucherRowProps = {
  title: string;
  text?: string;
  /** For a surface in the brand's colour. */
  color?: string;
  style?: StyleProp<ViewStyle>;
};

/** A fact under its name. One that is not known is left out. */
export function VoucherRow({ title, text, color, style }: VoucherRowProps) {
  const { text_01, text_03 } = useTheme().colors;
  if (!text) return null;
  return (
    <View
      style={style}
      {...readAsOne({ accessibilityLabel: `${title.trim()} ${text}`, accessibilityRole: 'text' }, [])}
    >
      <H14 fontFamily={fonts.book} color={color ?? text_03}>
        {title.trim()}
      </H14>
      <H16 fontFamily={color ? fonts.bold : fonts.medium} color={color ?? text_01}>
        {text}
      </H16>
    </View>
  );
}
