import { ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Button, spacing } from '@/designSystem';
import { ColoredPage } from '@/designSystem/headers/ClosablePage';
import { ContactSupportView } from '@/features/MyOrvel/components/contact/ContactSupportView';
import type { Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { PurchaseStatusIcon, PurchaseStatusTitle } from '../components/status/outcome';
import { PurchasesNavigationActions } from '../hooks/navigation';

declare module '@/navigation/routes' {
  interface RouteParams {
    ActivateTripMessage: {
      activationSuccessFull: false;
      receivable: Receivable;
      /** The service's own words. */
      errorMessage?: string;
    };
  }
}

/** Says why a ride was not activated. The form lies below, as it was left. */
export function ActivateTripMessage({ navigation }: ScreenProps<'ActivateTripMessage'>) {
  return (
    <ColoredPage onClose={() => PurchasesNavigationActions.navigateToPurchasesOverView(navigation)}>
      <ScrollView contentContainerStyle={styles.content}>
        <PurchaseStatusIcon iconToShow="Sad" />
        <PurchaseStatusTitle
          text={
            navigation.getParam('errorMessage') ??
            translate('purchases.passActivation.unsuccessfulActivation')
          }
        />
        <ContactSupportView extraStyles={styles.support} />
      </ScrollView>
      {/* Floating, it would melt into the card, which is as white. */}
      <SafeAreaView edges={['bottom']} style={styles.footer}>
        <Button
          type="inverse"
          text={translate('purchases.purchaseStatus.buttonTitleTryAgain')}
          onPress={() => navigation.goBack()}
        />
      </SafeAreaView>
    </ColoredPage>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: spacing['spacing-05'] },
  footer: { paddingHorizontal: spacing['spacing-05'], paddingTop: spacing['spacing-04'] },
  support: { marginTop: spacing['spacing-06'] },
});
