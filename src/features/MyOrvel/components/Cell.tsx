import type { PropsWithChildren } from 'react';
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { Icon, IconKeys, oncePerTheme, spacing, type Theme, useTheme } from '@/designSystem';

const stylesOf = oncePerTheme(({ colors }: Theme) =>
  StyleSheet.create({
    cell: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing['spacing-04'],
      minHeight: 55,
      paddingHorizontal: spacing['spacing-05'],
      paddingVertical: spacing['spacing-04'],
      borderBottomWidth: 1,
      borderColor: colors.cell_separator_01,
      backgroundColor: colors.cell_background_ui_01,
    },
    first: { borderTopWidth: 1 },
    pressed: { backgroundColor: colors.disabled_01 },
  }),
);

type CellProps = PropsWithChildren<Omit<PressableProps, 'children' | 'style'> & { isFirst?: boolean }>;

/** A row of the account tab's lists, with a line below it; the first of a list has one above as well. */
export function Cell({ isFirst, children, ...pressable }: CellProps) {
  const styles = stylesOf(useTheme());
  const look = [styles.cell, isFirst && styles.first];
  if (!pressable.onPress) return <View style={look}>{children}</View>;
  return (
    <Pressable
      accessibilityRole="button"
      {...pressable}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

/** Ends a cell that leads on. */
export const CellArrow = () => (
  <Icon name={IconKeys.ARROW_RIGHT} size={16} color={useTheme().colors.text_03} flat />
);
