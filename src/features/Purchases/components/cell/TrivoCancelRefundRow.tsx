import { Pressable, StyleSheet } from 'react-native';
import { fonts, H15, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';
import { useContactSupport } from '@/features/MyOrvel/hooks/useContactSupport';
import { translate } from '@/i18n/translate';

type Props = { contactSupport?: (wantsRefundForm: boolean) => void };

export function TrivoCancelRefundRow({ contactSupport }: Props) {
  const texts = 'voucher.claimVoucher.useVoucher';
  const accessibilityLabel = translate(`${texts}.cancelRefund`);
  const { byPhone } = useContactSupport();
  const askForForm = () => contactSupport?.(true);
  return (
    <Pressable
      role="button"
      style={styles.row}
      onPress={askForForm}
      {...readAsOne({ accessibilityLabel, accessibilityRole: 'button' }, [
        { name: 'form', label: translate(`${texts}.accessibility.fillForm`), act: askForForm },
        { name: 'call', label: translate(`${texts}.accessibility.call`), act: byPhone },
      ])}
    >
      <H15 fontFamily={fonts.bold} color={useTheme().colors.primary_01}>
        {accessibilityLabel}
      </H15>
    </Pressable>
  );
}

const styles = StyleSheet.create({ row: { minHeight: 44, justifyContent: 'center' } });
