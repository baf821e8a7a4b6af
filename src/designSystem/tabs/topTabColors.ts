import type { ThemeName } from '../theme/types';

type TabColors = { current: string; other: string };

/** Written as channels, between which the colours fade while the pages move. */
export const topTabColors: Record<ThemeName, { background: TabColors; title: TabColors }> = {
  dark: {
    background: { current: 'rgb(0, 0, 0)', other: 'rgb(32, 33, 34)' },
    title: { current: 'rgb(51, 168, 240)', other: 'rgb(255, 255, 255)' },
  },
  light: {
    background: { current: 'rgb(240, 245, 250)', other: 'rgb(0, 101, 174)' },
    title: { current: 'rgb(0, 101, 174)', other: 'rgb(255, 255, 255)' },
  },
};
