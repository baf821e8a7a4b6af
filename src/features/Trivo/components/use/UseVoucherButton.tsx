import { StyleSheet } from 'react-native';
import { Button, fonts, H16, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';

/** Opens the panel in which an offer is used. */
export function UseVoucherButton({ onClick }: { onClick: () => void }) {
  const { operation_text_01: color } = useTheme().colors;
  return (
    <Button type="tertiary" onPress={onClick} style={[styles.button, { borderColor: color }]}>
      <H16 fontFamily={fonts.bold} color={color} style={styles.text}>
        {translate('voucher.claimVoucher.useVoucher.title')}
      </H16>
    </Button>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: spacing['spacing-04'], marginBottom: 0 },
  text: { textAlign: 'center' },
});
