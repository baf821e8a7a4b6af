import { Image } from 'react-native';
import type { TintedImageProps } from './tintedImageProps';

/** Draws the shape of an image in one colour. */
export const TintedImage = ({ size, color, style, accessibilityLabel, ...others }: TintedImageProps) => (
  <Image
    accessible={Boolean(accessibilityLabel)}
    accessibilityRole="image"
    accessibilityLabel={accessibilityLabel}
    accessibilityIgnoresInvertColors
    resizeMode="contain"
    tintColor={color}
    style={[{ width: size, height: size }, style]}
    {...others}
  />
);
