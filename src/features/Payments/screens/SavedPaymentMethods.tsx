import { ScrollView, View } from 'react-native';
import { clearOfFloatingButton, FloatingButton, NoDataAvailable } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { namedInBrowser } from '@/services/accessibility';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { SavedPaymentMethodItem } from '../components/methods/SavedPaymentMethodItem';
import type { SavedPaymentMethod } from '../records';
import { isMethodSelected } from '../rules/methodLists';
import { removeSavedPaymentMethod, selectPaymentMethod } from '../state/actions';
import { getMySavedPaymentMethodsListData, getSelectedPaymentMethod } from '../state/methodSelectors';

/** The ways in which the traveller has paid before, to choose one or to delete it. */
export function SavedPaymentMethods({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const items = useAppSelector(getMySavedPaymentMethodsListData);
  const selected = useAppSelector(getSelectedPaymentMethod);
  const title = translate('payments.savedPaymentMethods.title');

  const choose = ({ id, paymentProductId }: SavedPaymentMethod) => {
    dispatch(selectPaymentMethod({ paymentProductId, savedPaymentMethodId: id }));
    navigation.goBack();
  };

  return (
    <Page title={title} onBack={() => navigation.goBack()}>
      {items.length === 0 ? (
        <NoDataAvailable text={translate('payments.savedPaymentMethods.emptyList')} />
      ) : (
        <ScrollView {...clearOfFloatingButton()}>
          <View {...namedInBrowser('radiogroup', title)}>
            {items.map((item) => (
              <SavedPaymentMethodItem
                key={item.savedPaymentMethod.id}
                item={item}
                isSelected={isMethodSelected(item.savedPaymentMethod, selected)}
                onPress={() => choose(item.savedPaymentMethod)}
                onPressActionItem={() =>
                  dispatch(removeSavedPaymentMethod({ id: item.savedPaymentMethod.id }))
                }
              />
            ))}
          </View>
        </ScrollView>
      )}
      <FloatingButton
        type="primary"
        text={translate('payments.addPaymentMethod')}
        onPress={() => NewPurchaseNavigationActions.navigateToNewPaymentMethods(navigation)}
      />
    </Page>
  );
}
