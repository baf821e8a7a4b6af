/*
 * A heading and a row for each item that isn't hidden show facts about the app as "title: value"
 * lines. The rows are for reading only and take no press.
 */
import { StyleSheet } from 'react-native';
import { fonts, H15, spacing, useTheme } from '@/designSystem';
import { translate, withColon } from '@/i18n/translate';
import { Cell } from '../Cell';

/**
 * The type serves as the React key, so it must differ within a list.
 */
export type AppInformationItem = { type: string; title: string; hidden?: boolean; value: string };

const AppInformationListItem = ({ title, value, isFirst }: AppInformationItem & { isFirst: boolean }) => (
  <Cell isFirst={isFirst}>
    <H15 style={styles.line} color={useTheme().colors.text_01}>{`${withColon(title)} ${value}`}</H15>
  </Cell>
);

/**
 * Hidden items are dropped before the rows are numbered. If the first of three is hidden, the
 * second gets index 0 and is drawn as the first.
 */
export const AppInformationListBlock = ({ items }: { items: readonly AppInformationItem[] }) => (
  <>
    <H15
      style={styles.heading}
      fontFamily={fonts.bold}
      color={useTheme().colors.text_01}
      accessibilityRole="header"
      aria-level={2}
    >
      {translate('settings.appInformationTitle')}
    </H15>
    {items
      .filter(({ hidden }) => !hidden)
      .map((item, index) => (
        <AppInformationListItem key={item.type} {...item} isFirst={index === 0} />
      ))}
  </>
);

const styles = StyleSheet.create({
  heading: { paddingHorizontal: spacing['spacing-05'], paddingBottom: spacing['spacing-03'] },
  line: { flex: 1 },
});
