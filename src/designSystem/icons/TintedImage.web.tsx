import { type ImageSourcePropType, View, type ViewStyle } from 'react-native';
import type { TintedImageProps } from './tintedImageProps';

const addressOf = (source: ImageSourcePropType) =>
  typeof source === 'object' && 'uri' in source ? source.uri : undefined;

/** The image serves as a stencil: far lighter than an image with a colour filter when a list has hundreds. */
const stencil = (source: ImageSourcePropType, color?: string) =>
  ({
    backgroundColor: color,
    maskImage: `url("${addressOf(source)}")`,
    maskSize: 'contain',
    maskPosition: 'center',
    maskRepeat: 'no-repeat',
  }) as ViewStyle;

export const TintedImage = ({ source, size, color, style, accessibilityLabel, testID }: TintedImageProps) => (
  <View
    role={accessibilityLabel ? 'img' : undefined}
    aria-hidden={!accessibilityLabel}
    aria-label={accessibilityLabel}
    testID={testID}
    style={[{ width: size, height: size }, style as ViewStyle, stencil(source, color)]}
  />
);
