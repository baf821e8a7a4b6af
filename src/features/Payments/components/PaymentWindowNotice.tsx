import { ScrollView, StyleSheet } from 'react-native';
import { Button, H15, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';

/** In a browser, where the provider's page has a window of its own: before it is there, beside it, and after it. */
export const PaymentWindowNotice = ({ onOpen }: { onOpen: () => void }) => (
  <ScrollView contentContainerStyle={styles.notice}>
    <H15 color={useTheme().colors.text_01}>{translate('payments.merchantWebView.ownWindow.description')}</H15>
    <Button type="primary" text={translate('payments.merchantWebView.ownWindow.open')} onPress={onOpen} />
  </ScrollView>
);

const styles = StyleSheet.create({
  notice: { gap: spacing['spacing-05'], padding: spacing['spacing-05'] },
});
