import { Text as PlatformText } from 'react-native';
import { type TextProps, useTextProps } from './createText';
import { type TextSize, textSizes } from './textSizes';

/** A themed text that takes its size as a property. */
export const RefText = ({ variant, ...props }: TextProps & { variant: TextSize }) => (
  <PlatformText {...useTextProps(props, textSizes[variant])} />
);
