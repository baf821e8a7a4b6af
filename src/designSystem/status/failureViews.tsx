import { useRef } from 'react';
import { ScrollView, StyleSheet, type TextInstance, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { translate } from '@/i18n/translate';
import { useFocusOnMount } from '@/services/accessibility';
import { PlainButton } from '../buttons/PlainButton';
import { HeaderFrame } from '../headers/HeaderFrame';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H20 } from '../typography/text';
import { ErrorScreen } from './ErrorScreen';

type FailureViewProps = { onRetry: () => void; onBack?: () => void };

const TryAgain = ({ onRetry }: FailureViewProps) => (
  <PlainButton type="primary" text={translate('global.offline.retry')} onPress={onRetry} />
);

/** Stands in for a screen that could not be drawn. It reads neither store nor navigation: they may be the cause. */
export function FailedScreen({ onRetry, onBack }: FailureViewProps) {
  const { colors } = useTheme();
  const heading = useRef<TextInstance>(null);
  useFocusOnMount(heading);
  return (
    <View style={[styles.screen, { backgroundColor: colors.ui_01 }]}>
      <HeaderFrame />
      <ScrollView contentContainerStyle={styles.content} bounces={false}>
        <H20 ref={heading} accessibilityRole="header" color={colors.text_01} fontFamily={fonts.medium}>
          {translate('global.errors.pageUnavailable')}
        </H20>
        <ErrorScreen style={styles.message} />
        <TryAgain onRetry={onRetry} />
        {onBack && <PlainButton type="tertiary" text={translate('global.buttons.back')} onPress={onBack} />}
      </ScrollView>
    </View>
  );
}

/** Stands in for a bar at the bottom that could not be drawn, and leaves the screen above it its room. */
export const FailedBar = ({ onRetry }: Pick<FailureViewProps, 'onRetry'>) => (
  <SafeAreaView edges={['bottom']} style={[styles.bar, { backgroundColor: useTheme().colors.ui_01 }]}>
    <ErrorScreen message={translate('global.errors.undefined')} style={styles.barMessage} />
    <TryAgain onRetry={onRetry} />
  </SafeAreaView>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center', padding: spacing['spacing-06'] },
  message: { margin: 0, marginVertical: spacing['spacing-06'] },
  bar: { paddingHorizontal: spacing['spacing-05'] },
  barMessage: { margin: 0, marginVertical: spacing['spacing-03'], padding: spacing['spacing-03'] },
});
