import { type PropsWithChildren, useContext } from 'react';
import { ThemeContext } from './ThemeContext';
import type { Theme } from './types';
import { oncePerTheme } from './withTheme';

const onOperationColor = oncePerTheme((theme: Theme): Theme => {
  const { operation_text_01, operation_text_02, operation_ui_01 } = theme.colors;
  return {
    ...theme,
    colors: {
      ...theme.colors,
      ui_01: operation_ui_01,
      text_01: operation_text_01,
      text_02: operation_text_02,
      text_04: operation_text_01,
      link_01: operation_text_01,
      primary_01: operation_text_01,
    },
  };
});

/** Draws what was made for a page's plain ground on the brand's colour. */
export function OnOperationColor({ children }: PropsWithChildren) {
  const { theme, changeTheme } = useContext(ThemeContext);
  return <ThemeContext value={{ theme: onOperationColor(theme), changeTheme }}>{children}</ThemeContext>;
}
