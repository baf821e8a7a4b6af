/*
 * Draws one way of contact as a button: a tinted icon in a round badge with a bold label beside
 * it. The caller supplies the icon, the words and the action.
 */
import {
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { fonts, H14, spacing, TintedImage, useTheme } from '@/designSystem';

type ContactOptionProps = {
  icon: ImageSourcePropType;
  text: string;
  /**
   * Without it the label takes the theme's text_01.
   */
  textColor?: string;
  onPress: () => void;
  /**
   * Applied after the button's own styles, so its values win.
   */
  extraStyles?: StyleProp<ViewStyle>;
};

export function ContactOption({ icon, text, textColor, onPress, extraStyles }: ContactOptionProps) {
  const { colors } = useTheme();
  return (
    <Pressable style={[styles.option, extraStyles]} onPress={onPress} accessibilityRole="button">
      <View style={[styles.badge, { backgroundColor: colors.primary_01 }]}>
        <TintedImage source={icon} size={16} color={colors.ui_01} />
      </View>
      <H14 style={styles.text} fontFamily={fonts.bold} color={textColor ?? colors.text_01}>
        {text}
      </H14>
    </Pressable>
  );
}

/**
 * A radius of 15 is half the badge's 30, which makes it a circle; the icon of 16 leaves 7 on each
 * side. The label may shrink, so a long one wraps within the maximum width.
 */
const styles = StyleSheet.create({
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-03'],
    minHeight: 44,
    maxWidth: '100%',
  },
  badge: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  text: { flexShrink: 1 },
});
