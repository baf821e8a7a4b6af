import type { ReactNode, Ref } from 'react';
import {
  Text as PlatformText,
  type TextProps as PlatformTextProps,
  type TextInstance,
  type TextStyle,
} from 'react-native';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from './fonts';
import { drawnTextStyle, type TextStyleProps, textStyles } from './textStyle';

export type TextProps = TextStyleProps &
  Omit<PlatformTextProps, 'style' | 'testID'> & {
    testID?: string | number;
    children?: ReactNode;
    ref?: Ref<TextInstance>;
  };

/** Turns the properties of a themed text into those of the platform's. */
export function useTextProps(props: TextProps, sizeStyle?: TextStyle) {
  const theme = useTheme();
  const { style, fontSize, color, fontFamily, fontWeight, testID = '', ...others } = props;
  return {
    ...others,
    testID: String(testID),
    style: drawnTextStyle(theme, textStyles(props, sizeStyle), props),
  };
}

/** Makes a themed text with its usual size; without one it has the platform's. */
export const createText = ({ defaultTextStyle }: { defaultTextStyle?: TextStyle } = {}) =>
  Object.assign((props: TextProps) => <PlatformText {...useTextProps(props, defaultTextStyle)} />, {
    fonts,
    getTextStyle: (props: TextStyleProps) => textStyles(props, defaultTextStyle),
  });
