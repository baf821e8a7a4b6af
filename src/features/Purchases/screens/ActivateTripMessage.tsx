import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  clearOfFloatingButton,
  FloatingButton,
  Header,
  HeaderCloseButton,
  spacing,
  useTheme,
} from '@/designSystem';
import { ContactSupportView } from '@/features/MyOrvel/components/contact/ContactSupportView';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { PurchaseStatusIcon, PurchaseStatusTitle } from '../components/status/outcome';
import { PurchasesNavigationActions } from '../hooks/navigation';
import type { Receivable } from '../records';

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
  const ground = { backgroundColor: useTheme().colors.operation_ui_01 };
  const closeButton = useRef<View>(null);
  useFocusOnScreenFocus(useIsFocused(), closeButton);
  const { style, contentContainerStyle } = clearOfFloatingButton();
  return (
    <View style={[styles.screen, ground]}>
      <Header
        ref={closeButton}
        isSafeAreaView
        safeAreaViewContainer={ground}
        styleContainer={ground}
        rightButtonContent={<HeaderCloseButton />}
        rightButtonA11y={{ accessibilityLabel: translate('global.buttons.close') }}
        onPressRightButton={() => PurchasesNavigationActions.navigateToPurchasesOverView(navigation)}
      />
      <ScrollView style={style} contentContainerStyle={[styles.content, contentContainerStyle]}>
        <PurchaseStatusIcon iconToShow="Sad" />
        <PurchaseStatusTitle
          text={
            navigation.getParam('errorMessage') ??
            translate('purchases.passActivation.unsuccessfulActivation')
          }
        />
        <ContactSupportView extraStyles={styles.support} />
      </ScrollView>
      <FloatingButton
        type="inverse"
        text={translate('purchases.purchaseStatus.buttonTitleTryAgain')}
        onPress={() => navigation.goBack()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: spacing['spacing-05'] },
  support: { marginTop: spacing['spacing-06'] },
});
