import { type ColorValue, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { fontScale, isWeb } from '@/platform/device';
import type { Theme } from '../theme/types';
import { baseFont, fonts } from './fonts';

/** Shortcuts for the style properties that texts set most. */
export type TextStyleProps = {
  style?: StyleProp<TextStyle>;
  fontSize?: number;
  color?: ColorValue;
  fontFamily?: string;
  fontWeight?: TextStyle['fontWeight'];
};

/** A text on another surface than the brand-coloured one passes its own colour. */
export const genericTextStyle = (theme: Theme): TextStyle => ({
  fontFamily: baseFont,
  color: theme.colors.operation_text_01,
});

/** Later entries win. A shortcut without a value leaves what the styles say. */
export const textStyles = (
  { style, fontSize, color, fontFamily, fontWeight }: TextStyleProps,
  sizeStyle?: TextStyle,
): StyleProp<TextStyle>[] => [
  sizeStyle,
  style,
  fontSize ? { fontSize } : null,
  color ? { color } : null,
  fontFamily ? { fontFamily } : null,
  fontWeight ? { fontWeight } : null,
];

const isBold = (weight: TextStyle['fontWeight']) => weight === 'bold' || Number(weight) >= 600;
const uprightFaces: unknown[] = [baseFont, fonts.book, fonts.medium, fonts.bold];

/**
 * Each face is a family of its own, so a phone asked for a bold "book" takes the system's typeface or
 * none that is bold: name the bold face instead.
 */
function withBoldFace(style: TextStyle): TextStyle {
  if (!isBold(style.fontWeight) || !uprightFaces.includes(style.fontFamily)) return style;
  return { ...style, fontFamily: fonts.bold, fontWeight: 'normal' };
}

type Scaling = { allowFontScaling?: boolean; maxFontSizeMultiplier?: number | null };

/**
 * What phones do by themselves: another plain typeface until ours has come, letters in the size that the
 * reader has set, and long words that break where a row has no room for them.
 */
function forBrowser(
  style: TextStyle,
  { allowFontScaling = true, maxFontSizeMultiplier }: Scaling,
): TextStyle {
  const fontFamily = `${style.fontFamily}, system-ui, sans-serif`;
  const factor = allowFontScaling
    ? Math.min(fontScale(), maxFontSizeMultiplier || Number.POSITIVE_INFINITY)
    : 1;
  const minWidth = style.flex || style.flexShrink ? 0 : undefined;
  const drawn = { minWidth, ...style, fontFamily };
  if (factor === 1) return drawn;
  const { fontSize = 14, lineHeight } = style;
  return { ...drawn, fontSize: fontSize * factor, lineHeight: lineHeight && lineHeight * factor };
}

/** The one style with which the platform draws the text. */
export function drawnTextStyle(theme: Theme, styles: StyleProp<TextStyle>[], scaling: Scaling): TextStyle {
  const style = withBoldFace(StyleSheet.flatten([genericTextStyle(theme), ...styles]) ?? {});
  return isWeb ? forBrowser(style, scaling) : style;
}
