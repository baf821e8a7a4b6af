import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';
import { isIos } from '@/platform/device';
import { darkTheme } from '../theme/darkTheme';
import { useTheme } from '../theme/ThemeContext';

/** Which edges of the screen the bar keeps clear of. */
export type ForceInset = Partial<Record<Edge, 'always' | 'never'>>;

type HeaderFrameProps = PropsWithChildren<{ style?: StyleProp<ViewStyle>; forceInset?: ForceInset }>;

/** The bar is dark in both themes, and the light theme's gold would be lost on it. */
export const litStarInHeader = darkTheme.colors.favourite_selected_01;

const edges: Edge[] = ['top', 'bottom', 'left', 'right'];

/** Continues the bar's colour under the phone's status bar. */
export function HeaderFrame({ style, forceInset = {}, children }: HeaderFrameProps) {
  const { top_navigation_ui_01 } = useTheme().colors;
  const isKept = (edge: Edge) =>
    forceInset[edge] === 'always' || (edge === 'top' && (isIos || !forceInset.top));
  return (
    <SafeAreaView edges={edges.filter(isKept)} style={[{ backgroundColor: top_navigation_ui_01 }, style]}>
      {children}
    </SafeAreaView>
  );
}
