import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { fonts, H17, Header, spacing, useTheme } from '@/designSystem';
import { PurchasesNavigationActions } from '@/features/Purchases/hooks/navigation';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { fontMultiplierIsBelowThreshold, useFocusOnScreenFocus } from '@/services/accessibility';
import { useAppSelector } from '@/store/hooks';
import { CheckoutContainer } from '../components/checkout/CheckoutContainer';
import { NewPurchaseNavigationActions as moves } from '../hooks/navigation';
import { cancelPurchase } from '../state/actions';

/** The last screen before the payment. */
export function Checkout({ navigation }: ScreenProps) {
  const isFocused = useIsFocused();
  const header = useRef<ViewInstance>(null);
  useFocusOnScreenFocus(isFocused, header);
  // Side by side, "Cancel" and the title would read as one phrase.
  const hasRoom = fontMultiplierIsBelowThreshold(1.2);
  // Also once the basket has lost them: the way back leads to where they were chosen.
  const [isWithVouchers] = useState(useAppSelector(isBuyingWithVouchers));
  // Not one step back: the login may lie in between.
  const leave = () => {
    if (!isWithVouchers) return moves.navigateToProductSelection(navigation);
    navigation.dispatch(cancelPurchase());
    PurchasesNavigationActions.navigateToPurchasesOverView(navigation);
  };

  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={leave}>
      <View style={[styles.screen, { backgroundColor: useTheme().colors.ui_01 }]}>
        <Header
          ref={header}
          isSafeAreaView
          textTitle={translate(`checkout.${isWithVouchers ? 'shoppingBasket' : 'checkoutTitle'}`)}
          leftButtonContent={
            <H17 fontFamily={fonts.book} maxFontSizeMultiplier={1.5}>
              {translate('global.buttons.cancel')}
            </H17>
          }
          leftButtonA11y={{ accessibilityLabel: translate('global.buttons.back') }}
          onPressLeftButton={leave}
          styleLeftButtonContainer={[styles.cancel, hasRoom && styles.side]}
          styleTitleContainer={hasRoom && styles.centred}
          styleRightButtonContainer={hasRoom && styles.side}
        />
        <CheckoutContainer
          isFocused={isFocused}
          onBackPressed={leave}
          navigateToPassengerInfo={() => moves.navigateToPassengersInfo(navigation)}
          navigateToSelectKolvo={(travelerCard) =>
            navigation.navigate(TicketingRoutes.SelectKolvo, { travelerCard })
          }
          navigateToNewPaymentMethods={() => moves.navigateToNewPaymentMethods(navigation)}
          navigateToSavedPaymentMethods={() => moves.navigateToSavedPaymentMethods(navigation)}
        />
      </View>
    </AndroidBackButtonListener>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // In line with the basket below.
  cancel: { marginLeft: 6, marginRight: spacing['spacing-02'] },
  side: { flex: 1, alignItems: 'flex-start' },
  // As wide as its words: the sides share the rest.
  centred: { flex: 0, flexBasis: 'auto', marginLeft: 0 },
});
