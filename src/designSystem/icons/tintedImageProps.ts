import type { ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';

export type TintedImageProps = {
  source: ImageSourcePropType;
  /** Width and height; a style may give others. */
  size?: number;
  color?: string;
  style?: StyleProp<ImageStyle>;
  testID?: string;
  /** Without a label the picture is decoration and screen readers pass over it. */
  accessibilityLabel?: string;
  accessibilityHint?: string;
};
