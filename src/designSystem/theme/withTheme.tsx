import { type ComponentType, type FunctionComponent, useContext } from 'react';
import { ThemeContext, type ThemeContextValue } from './ThemeContext';
import type { Theme } from './types';

export type ThemedProps<Styles> = ThemeContextValue & { styles: Styles };

/** The properties that a component wrapped with this style function receives. */
export type Themed<CreateStyles extends (theme: Theme) => unknown> = ThemedProps<ReturnType<CreateStyles>>;

/** `Omit` for each member of a union, so that properties which depend on each other stay so. */
type Without<Props, Keys extends PropertyKey> = Props extends unknown ? Omit<Props, Keys> : never;

/** Makes a style function compute its styles once a theme instead of at every drawing. */
export function oncePerTheme<Styles>(createStyles: (theme: Theme) => Styles): (theme: Theme) => Styles {
  const stylesByTheme = new WeakMap<Theme, Styles>();
  return (theme) => {
    const known = stylesByTheme.get(theme);
    if (known) return known;
    const styles = createStyles(theme);
    stylesByTheme.set(theme, styles);
    return styles;
  };
}

/** Hands the component the styles of the theme in force; the caller cannot pass or replace them. */
export function withTheme<Styles, Props extends Partial<ThemedProps<Styles>>>(
  createStyles: (theme: Theme) => Styles,
  Component: ComponentType<Props>,
): FunctionComponent<Without<Props, keyof ThemedProps<Styles>>> {
  const stylesOf = oncePerTheme(createStyles);

  function ThemedComponent(props: Without<Props, keyof ThemedProps<Styles>>) {
    const { theme, changeTheme } = useContext(ThemeContext);
    const allProps = { ...props, styles: stylesOf(theme), theme, changeTheme } as unknown as Props;
    return <Component {...allProps} />;
  }
  ThemedComponent.displayName = `Themed(${Component.displayName ?? (Component.name || 'Component')})`;
  return ThemedComponent;
}

/** For components that take a `ref`: it is handed on like any other property. */
export const withThemeAndRef = withTheme;
