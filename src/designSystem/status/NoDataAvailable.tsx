import { StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { H17 } from '../typography/text';

export function NoDataAvailable({ text }: { text: string }) {
  useAnnouncement(text);
  return (
    <View style={styles.space}>
      <H17 color={useTheme().colors.text_01} style={styles.text}>
        {text}
      </H17>
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { marginHorizontal: spacing['spacing-05'], textAlign: 'center' },
});
