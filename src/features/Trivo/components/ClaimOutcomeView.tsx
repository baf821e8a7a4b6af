import { ScrollView, StyleSheet } from 'react-native';
import { clearOfFloatingButton, spacing } from '@/designSystem';
import {
  PurchaseStatusConfirmation,
  PurchaseStatusIcon,
  PurchaseStatusTitle,
} from '@/features/Purchases/components/status/outcome';
import { translate } from '@/i18n/translate';
import type { ClaimOutcome } from '../rules/claimOutcome';

/** What has become of a voucher, in the middle of a screen in the brand's colour. */
export function ClaimOutcomeView({ icon, title, text }: ClaimOutcome) {
  const { style, contentContainerStyle } = clearOfFloatingButton();
  const message = translate(text);
  return (
    <ScrollView style={style} contentContainerStyle={[contentContainerStyle, styles.content]} tabIndex={0}>
      <PurchaseStatusIcon iconToShow={icon} />
      <PurchaseStatusTitle text={translate(title)} />
      {message ? <PurchaseStatusConfirmation message={message} /> : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: spacing['spacing-05'] },
});
