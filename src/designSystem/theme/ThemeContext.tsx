import { createContext, useContext } from 'react';
import { lightTheme } from './lightTheme';
import type { Theme } from './types';

export type ThemeContextValue = {
  theme: Theme;
  changeTheme: (theme: Theme) => void;
};

export const ThemeContext = createContext<ThemeContextValue>({ theme: lightTheme, changeTheme: () => {} });

export const useTheme = (): Theme => useContext(ThemeContext).theme;
