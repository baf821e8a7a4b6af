import type { ViewStyle } from 'react-native';
import type { darkTheme } from './darkTheme';
import type { lightTheme } from './lightTheme';

export type ThemeName = 'light' | 'dark';

/** What both theme files must look like; their own content then names the tokens. */
export type ThemeDefinition = {
  themeName: ThemeName;
  colors: Record<string, string>;
  shadows: Record<string, ShadowStyle>;
};

type ShadowStyle = Pick<
  ViewStyle,
  'shadowColor' | 'shadowOpacity' | 'shadowRadius' | 'shadowOffset' | 'elevation'
>;

/** Tokens that only the light theme has may be undefined; a name that neither has does not compile. */
type Tokens<Light, Dark, Value> = Record<keyof Light & keyof Dark, Value> &
  Partial<Record<Exclude<keyof Light, keyof Dark>, Value>>;

export type Theme = {
  themeName: ThemeName;
  colors: Tokens<typeof lightTheme.colors, typeof darkTheme.colors, string>;
  shadows: Tokens<typeof lightTheme.shadows, typeof darkTheme.shadows, ShadowStyle>;
};

export type ColorToken = keyof Theme['colors'];
