import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { namedInBrowser } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H13, H15 } from '../typography/text';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    heading: {
      gap: spacing['spacing-01'],
      paddingHorizontal: spacing['spacing-05'],
      paddingTop: spacing['spacing-05'],
      paddingBottom: spacing['spacing-03'],
      backgroundColor: colors.grouped_background_ui_01,
    },
    rows: { gap: 1, paddingVertical: 1, backgroundColor: colors.cell_separator_01 },
  });

type OptionsGroupProps = {
  title: string;
  subtitle?: string;
  role?: 'group' | 'radiogroup';
  children: ReactNode;
};

/** Rows of options under their heading. */
export const OptionsGroup = withTheme(
  createStyles,
  ({
    title,
    subtitle,
    role = 'group',
    children,
    styles,
    theme,
  }: OptionsGroupProps & Themed<typeof createStyles>) => (
    <>
      <View style={styles.heading}>
        <H15 fontFamily={fonts.bold} color={theme.colors.text_01} accessibilityRole="header">
          {title}
        </H15>
        {subtitle && (
          <H13 fontFamily={fonts.book} color={theme.colors.text_02}>
            {subtitle}
          </H13>
        )}
      </View>
      <View style={styles.rows} {...namedInBrowser(role, title)}>
        {children}
      </View>
    </>
  ),
);
