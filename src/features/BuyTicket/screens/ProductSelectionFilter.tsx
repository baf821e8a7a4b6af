import { ScrollView } from 'react-native';
import { OptionsModalScreen } from '@/designSystem';
import type { ProductTab } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { PurchaseTravelOptionsForm } from '../components/travelOptions/PurchaseTravelOptionsForm';
import { useTravelOptions } from '../hooks/useTravelOptions';

declare module '@/navigation/routes' {
  interface RouteParams {
    ProductSelectionFilter: { selectedProductTab: ProductTab };
  }
}

/** The travel options on a screen of their own. "Done" closes it at once: its question shows over the products. */
export function ProductSelectionFilter({ navigation }: ScreenProps<'ProductSelectionFilter'>) {
  const { form, submit } = useTravelOptions();
  return (
    <OptionsModalScreen
      title={translate('purchases.travelOptions.title')}
      onBack={navigation.goBack}
      onSubmit={() => navigation.isFocused() && submit()}
    >
      <ScrollView bounces={false}>
        <PurchaseTravelOptionsForm {...form} selectedProductTab={navigation.getParam('selectedProductTab')} />
      </ScrollView>
    </OptionsModalScreen>
  );
}
