import { Appearance as System } from 'react-native';
import type { Appearance, ColorScheme } from './types';

const known = (scheme: string | null | undefined): ColorScheme | null =>
  scheme === 'light' || scheme === 'dark' ? scheme : null;

export const appearance: Appearance = {
  current: () => known(System.getColorScheme()),
  onChange: (listener) => {
    const subscription = System.addChangeListener(({ colorScheme }) => listener(known(colorScheme)));
    return () => subscription.remove();
  },
};
