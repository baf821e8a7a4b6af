import type { PropsWithChildren } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle, StyleSheet, View } from 'react-native';
import { lightTheme, spacing } from '@/designSystem';

type Props = PropsWithChildren<{
  source: ImageSourcePropType;
  size: number;
  isEnlarged?: boolean;
}>;

/** Readers of QR codes need dark on white with a white margin, whatever the theme. */
export const CodeCard = ({ source, size, isEnlarged, children }: Props) => (
  <View style={[styles.card, isEnlarged && styles.enlarged]}>
    {children}
    <Image
      source={source}
      style={[styles.code, { width: size, height: size }]}
      resizeMode="contain"
      accessible={false}
      accessibilityIgnoresInvertColors
    />
  </View>
);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    padding: spacing['spacing-01'],
    borderRadius: 4,
    backgroundColor: lightTheme.colors.inverse_01,
  },
  enlarged: { flexShrink: 1, padding: spacing['spacing-05'], borderRadius: 12 },
  // A browser would blur the edges of the small picture.
  code: { flexShrink: 1, imageRendering: 'pixelated' } as ImageStyle,
});
