/*
 * The sign-out button gives way to a spinner while loading, so it can't be pressed a second time
 * in the meantime. The caller does the signing out and owns the loading flag.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H16, Spinner, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';

export function SignOutRow({ isLoading, onPress }: { isLoading: boolean; onPress: () => void }) {
  const { colors } = useTheme();
  const text = translate('myorvel.account.signout');
  return (
    <View style={styles.row}>
      {isLoading ? (
        <Spinner size="small" />
      ) : (
        <Pressable
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          onPress={onPress}
          accessibilityRole="button"
          accessibilityLabel={text}
        >
          <H16 fontFamily={fonts.medium} color={colors.sign_out} style={styles.text}>
            {text}
          </H16>
        </Pressable>
      )}
    </View>
  );
}

/**
 * Row and button share the minimum height of 50. A smaller spinner therefore leaves the row as
 * high as a button with one line of text, and what stands below keeps its place.
 */
const styles = StyleSheet.create({
  row: { minHeight: 50, marginVertical: spacing['spacing-05'], alignItems: 'center' },
  button: { minHeight: 50, justifyContent: 'center', paddingHorizontal: spacing['spacing-06'] },
  pressed: { opacity: 0.5 },
  text: { textAlign: 'center' },
});
