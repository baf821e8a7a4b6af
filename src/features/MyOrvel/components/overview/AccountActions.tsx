/*
 * Log-in and sign-up buttons stand below each other at one shared size, which depends on the
 * window and the font scale. While loading, only the log-in button is disabled and changes its
 * text.
 */
import { StyleSheet, View } from 'react-native';
import { Button, spacing } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { useWindowSize } from '@/platform/device';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';

type AccountActionsProps = { isLoading: boolean; onLogIn: () => void; onSignUp: () => void };

/** The two ways in, for a visitor. */
export function AccountActions({ isLoading, onLogIn, onSignUp }: AccountActionsProps) {
  const { width } = useWindowSize();
  // Below a font multiplier of 1.5 the width follows the window: 390 gives 390 / 1.3 - 30 = 270.
  // From there on larger text gets 90% of the row instead.
  const size = fontMultiplierIsBelowThreshold(1.5) ? { width: width / 1.3 - 30, minHeight: 45 } : styles.wide;
  return (
    <View style={styles.actions}>
      <Button
        type="primary"
        text={translate(isLoading ? 'global.isLoading' : 'myorvel.account.login')}
        disabled={isLoading}
        style={size}
        onPress={onLogIn}
      />
      <Button type="tertiary" text={translate('myorvel.account.signup')} style={size} onPress={onSignUp} />
    </View>
  );
}

const styles = StyleSheet.create({
  actions: { alignItems: 'center', marginTop: spacing['spacing-06'] },
  wide: { width: '90%' },
});
