import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing, type Theme, type Themed, withTheme } from '@/designSystem';

export const CELL_PADDING = spacing['spacing-05'];
export const cellContent = { gap: spacing['spacing-05'] };

const createStyles = ({ colors, shadows }: Theme) =>
  StyleSheet.create({
    card: {
      ...shadows.shadow_01,
      ...cellContent,
      marginHorizontal: 20,
      marginTop: spacing['spacing-05'],
      padding: CELL_PADDING,
      borderRadius: 8,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: colors.cell_separator_01,
      backgroundColor: colors.cell_background_ui_01,
    },
  });

export const CellCard = withTheme(
  createStyles,
  ({ styles, children }: PropsWithChildren & Themed<typeof createStyles>) => (
    <View style={styles.card}>{children}</View>
  ),
);
