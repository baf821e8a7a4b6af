import { ScrollView, StyleSheet } from 'react-native';
import { Button, fonts, H14, H17, spacing, useRefreshControl, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { roleInBrowser } from '@/services/accessibility';

type Props = { text?: string; onRefresh: () => void };

/** In place of a list that has no rows, with the way to ask for them again. */
export function EmptyListWithRefresh({ text = translate('global.errors.noResults'), onRefresh }: Props) {
  const { colors } = useTheme();
  // A spinner takes this view's place, so it never shows the mark itself.
  const refreshControl = useRefreshControl({ isRefreshing: false, onRefresh });
  return (
    <ScrollView refreshControl={refreshControl} contentContainerStyle={styles.content}>
      <H17 fontFamily={fonts.medium} color={colors.text_01} style={styles.text} {...roleInBrowser('alert')}>
        {text}
      </H17>
      {refreshControl ? (
        <H14 fontFamily={fonts.book} color={colors.text_02} style={styles.text}>
          {translate('global.pullToRefresh')}
        </H14>
      ) : (
        <Button type="link" text={translate('tickets.reload')} onPress={onRefresh} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: spacing['spacing-03'],
    padding: spacing['spacing-05'],
    paddingBottom: 130,
  },
  text: { textAlign: 'center' },
});
