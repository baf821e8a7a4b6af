import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, H15, spacing, useTheme } from '@/designSystem';
import { BottomPanel } from '@/designSystem/panels/BottomPanel';
import { translate } from '@/i18n/translate';

type Props = {
  isVisible: boolean;
  /** "Open again". */
  onPress?: () => void;
  onClose?: () => void;
  /** Any other way to close it. It is also called once the panel has gone, for whatever reason. */
  modalOnRequestClose: () => void;
  optionalAction?: () => ReactNode;
};

/** Stands by while the payment is confirmed in a bank app. */
export function PaymentRedirectionPanel(props: Props) {
  const { isVisible, onPress, onClose, modalOnRequestClose, optionalAction } = props;
  const { colors } = useTheme();
  return (
    <BottomPanel
      isVisible={isVisible}
      headerText={translate('payments.redirection.title')}
      onClose={modalOnRequestClose}
    >
      <View style={styles.content}>
        <H15 color={colors.text_01} style={styles.description}>
          {translate('payments.redirection.description')}
        </H15>
        {onPress && (
          <Button
            type="primary"
            text={translate('payments.redirection.openPaymentAppAgain')}
            onPress={onPress}
          />
        )}
        {onClose && <Button type="link" text={translate('global.buttons.close')} onPress={onClose} />}
        {optionalAction?.()}
      </View>
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  content: { gap: spacing['spacing-03'], paddingHorizontal: spacing['spacing-05'] },
  description: { marginVertical: spacing['spacing-05'] },
});
