import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem/theme/spacing';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { H15 } from '@/designSystem/typography/text';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    title: { marginTop: spacing['spacing-05'], marginBottom: spacing['spacing-03'], color: colors.text_01 },
    rows: { paddingHorizontal: spacing['spacing-04'], borderRadius: 8, backgroundColor: colors.ui_03 },
  });

/** The questions about one subject, below its name. */
export const PermissionSection = withTheme(
  createStyles,
  ({ title, children, styles }: PropsWithChildren<{ title: string }> & Themed<typeof createStyles>) => (
    <View>
      <H15 fontFamily={fonts.bold} style={styles.title} accessibilityRole="header">
        {title}
      </H15>
      <View style={styles.rows}>{children}</View>
    </View>
  ),
);
