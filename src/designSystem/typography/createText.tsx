import { Children, type ReactNode, type Ref } from 'react';
import {
  Text as PlatformText,
  type TextProps as PlatformTextProps,
  type TextInstance,
  type TextStyle,
} from 'react-native';
import { isWeb } from '@/platform/device';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from './fonts';
import { drawnTextStyle, type TextStyleProps, textStyles } from './textStyle';

export type TextProps = TextStyleProps &
  Omit<PlatformTextProps, 'style' | 'testID'> & {
    testID?: string | number;
    children?: ReactNode;
    ref?: Ref<TextInstance>;
  };

/**
 * A browser that translates the page replaces its texts. React finds one again that is alone in its element, and writes
 * to one beside others in vain: so each gets an element of its own.
 */
const translatable = (children: ReactNode) =>
  isWeb && Array.isArray(children)
    ? Children.map(children, (child) =>
        typeof child === 'string' || typeof child === 'number' ? <PlatformText>{child}</PlatformText> : child,
      )
    : children;

/** Turns the properties of a themed text into those of the platform's. */
export function useTextProps(props: TextProps, sizeStyle?: TextStyle) {
  const theme = useTheme();
  const { style, fontSize, color, fontFamily, fontWeight, testID = '', children, ...others } = props;
  return {
    ...others,
    children: translatable(children),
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
