import { KeyboardAvoidingView, ScrollView, StyleSheet } from 'react-native';
import { translate } from '@/i18n/translate';
import { isIos } from '@/platform/device';
import { fontMultiplierComponentSwap, roleInBrowser, useReasonAnnouncement } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15, H20 } from '../typography/text';

export function OfflineScreen({ backgroundColor }: { backgroundColor?: string }) {
  const { colors } = useTheme();
  const title = translate('global.offline.title');
  useReasonAnnouncement(title);
  const padding = fontMultiplierComponentSwap(1.5, 100, spacing['spacing-06']);
  return (
    <KeyboardAvoidingView style={styles.screen} behavior={isIos ? 'padding' : undefined}>
      <ScrollView contentContainerStyle={[styles.content, { backgroundColor, padding }]}>
        <H20 fontFamily={fonts.bold} color={colors.text_01} style={styles.title} {...roleInBrowser('alert')}>
          {title}
        </H20>
        <H15 fontFamily={fonts.book} color={colors.text_01} style={styles.description}>
          {translate('global.offline.description')}
        </H15>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  title: { marginVertical: 20, textAlign: 'center' },
  description: { textAlign: 'center' },
});
