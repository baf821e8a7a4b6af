import { type ColorValue, Text } from 'react-native';
import glyphs from '@/assets/iconFont/glyphs.json';

/** One glyph consists of several coloured layers, which a character cannot show. */
export type GlyphName = Exclude<keyof typeof glyphs, 'bancontact'>;

/** Draws a glyph of the icon font. It stands beside a text that says the same, so it is never read out. */
export const GlyphIcon = ({ name, size, color }: { name: GlyphName; size: number; color: ColorValue }) => (
  <Text
    aria-hidden
    accessible={false}
    allowFontScaling={false}
    style={{ fontFamily: 'icomoon', fontSize: size, lineHeight: size, color }}
  >
    {String.fromCodePoint(...glyphs[name].codes)}
  </Text>
);
