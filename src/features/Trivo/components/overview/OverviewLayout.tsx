import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Button, spacing } from '@/designSystem';
import {
  PurchaseStatusConfirmation,
  PurchaseStatusTitle,
} from '@/features/Purchases/components/status/outcome';
import { translate } from '@/i18n/translate';

type Props = {
  title: string;
  text: string;
  children: ReactNode;
  redeem: { text: string; onPress: () => void; disabled: boolean };
  cancel: { onPress: () => void; disabled: boolean };
};

/** What a voucher holds, above the button that redeems it and the one that leaves it. */
export const OverviewLayout = ({ title, text, children, redeem, cancel }: Props) => (
  <>
    <ScrollView bounces={false} contentContainerStyle={styles.content} tabIndex={0}>
      <PurchaseStatusTitle text={title} />
      <PurchaseStatusConfirmation message={text} />
      {children}
    </ScrollView>
    <SafeAreaView edges={['bottom']} style={styles.buttons}>
      <Button type="inverse" doesNetworkRequest {...redeem} />
      <Button type="linkInverse" text={translate('global.buttons.cancel')} {...cancel} />
    </SafeAreaView>
  </>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing['spacing-05'], paddingBottom: spacing['spacing-06'] },
  buttons: { paddingHorizontal: spacing['spacing-05'], paddingTop: spacing['spacing-04'] },
});
