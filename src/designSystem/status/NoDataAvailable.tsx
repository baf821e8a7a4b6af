import { StyleSheet, View } from 'react-native';
import { roleInBrowser, useReasonAnnouncement } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { H17 } from '../typography/text';

type NoDataAvailableProps = { text: string; maxFontSizeMultiplier?: number };

export function NoDataAvailable({ text, maxFontSizeMultiplier }: NoDataAvailableProps) {
  useReasonAnnouncement(text);
  return (
    <View style={styles.space}>
      <H17
        color={useTheme().colors.text_01}
        style={styles.text}
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        {...roleInBrowser('alert')}
      >
        {text}
      </H17>
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { marginHorizontal: spacing['spacing-05'], textAlign: 'center' },
});
