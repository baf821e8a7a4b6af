import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { H13, spacing, useTheme } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';

type SettingsPageProps = PropsWithChildren<{
  title: string;
  onBack: () => void;
  /** With no control to go to, a keyboard scrolls the page by going to the page itself. */
  isTextOnly?: boolean;
}>;

/** The frame of the pages behind the account tab's menu. */
export const SettingsPage = ({ title, onBack, isTextOnly, children }: SettingsPageProps) => (
  <Page title={title} onBack={onBack}>
    <ScrollView
      style={{ backgroundColor: useTheme().colors.grouped_background_ui_01 }}
      contentContainerStyle={styles.content}
      tabIndex={isTextOnly ? 0 : undefined}
    >
      {children}
    </ScrollView>
  </Page>
);

type CaptionProps = {
  text: string;
  /** The row above says it already, as its hint. */
  isHint?: boolean;
  maxFontSizeMultiplier?: number;
};

/** Explains the row above it. */
export const Caption = ({ text, isHint, maxFontSizeMultiplier }: CaptionProps) => (
  <H13
    style={styles.caption}
    color={useTheme().colors.text_03}
    maxFontSizeMultiplier={maxFontSizeMultiplier}
    aria-hidden={isHint}
  >
    {text}
  </H13>
);

const styles = StyleSheet.create({
  content: { paddingTop: spacing['spacing-06'], paddingBottom: 30 },
  caption: {
    paddingHorizontal: spacing['spacing-05'],
    paddingTop: spacing['spacing-03'],
    paddingBottom: spacing['spacing-06'],
  },
});
