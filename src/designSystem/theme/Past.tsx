import { type PropsWithChildren, useContext } from 'react';
import { ThemeContext } from './ThemeContext';
import type { Theme } from './types';
import { oncePerTheme } from './withTheme';

const allGrey = oncePerTheme((theme: Theme): Theme => {
  const grey = theme.colors.past_stop_color_01;
  const names = Object.keys(theme.colors) as (keyof Theme['colors'])[];
  return { ...theme, colors: Object.fromEntries(names.map((name) => [name, grey])) as Theme['colors'] };
});

/** Once it `isPast`, all that is drawn within is grey, whatever its colours mean. */
export function Past({ isPast, children }: PropsWithChildren<{ isPast: boolean }>) {
  const { theme, changeTheme } = useContext(ThemeContext);
  return (
    <ThemeContext value={{ theme: isPast ? allGrey(theme) : theme, changeTheme }}>{children}</ThemeContext>
  );
}
