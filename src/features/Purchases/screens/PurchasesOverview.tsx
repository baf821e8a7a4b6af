import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isTicketingEnabled } from '@/config/settings';
import { FloatingButton, Header, useTheme } from '@/designSystem';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { useAppDispatch } from '@/store/hooks';
import { handleDisabledTicketingBuyButtonHandler } from '../effects/comingSoon';
import { PurchasesNavigationActions } from '../hooks/navigation';

/** The tab of what the traveller has bought, and the way to buy more. */
export function PurchasesOverview({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const title = useRef<View>(null);
  useFocusOnScreenFocus(useIsFocused(), title);

  const startPurchase = () => {
    if (!isTicketingEnabled()) return handleDisabledTicketingBuyButtonHandler();
    dispatch(initTicketPurchase({ travelDate: Date.now(), travelClass: 'SECOND' }));
    PurchasesNavigationActions.navigateToNewPurchase(navigation);
  };

  return (
    <View style={[styles.screen, { backgroundColor: useTheme().colors.ui_01 }]}>
      <Header ref={title} isSafeAreaView textTitle={translate('tickets.ticketsNavTitle')} />
      <FloatingButton
        type="primary"
        text={translate('purchases.newTicket')}
        onPress={startPurchase}
        includeSafeArea={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
