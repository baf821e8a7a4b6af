import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { Pressable, StyleSheet, type ViewInstance } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Header, HeaderCloseButton, Spinner, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import type { ScreenProps } from '@/navigation/screenNavigation';
import type { WebPageHandle } from '@/platform/webPage/types';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { PaymentPage } from '../components/PaymentPage';
import { PaymentRedirectionPanel } from '../components/PaymentRedirectionPanel';
import { useCurrentPaymentPage, useHostedPage } from '../hooks/usePaymentOnPage';
import { useRedirectionPanel } from '../hooks/useRedirectionPanel';
import { leavePaymentWindow, togglePaymentRedirectModal } from '../state/actions';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** With an address, it shows the page on which a voucher basket is paid; else that of the current payment. */
    PaymentWebView: { paymentUrl?: string };
  }
}

/** The provider's pages, on which the traveller confirms a payment. */
export function PaymentWebView({ navigation }: ScreenProps<'PaymentWebView'>) {
  const { dispatch } = navigation;
  const backgroundColor = useTheme().colors.ui_01;
  const paymentUrl = navigation.getParam('paymentUrl');
  const current = useCurrentPaymentPage(navigation);
  const hosted = useHostedPage(navigation, paymentUrl);
  const { address, shouldLoad, askToCancel } = paymentUrl ? hosted : current;
  const panel = useRedirectionPanel(navigation, () =>
    dispatch(togglePaymentRedirectModal({ isVisible: false })),
  );

  const page = useRef<WebPageHandle>(null);
  const header = useRef<ViewInstance>(null);
  useFocusOnScreenFocus(useIsFocused(), header);

  const title = translate('payments.merchantWebView.title');
  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={askToCancel}>
      <SafeAreaView edges={['bottom']} style={[styles.screen, { backgroundColor }]}>
        <Header
          ref={header}
          isSafeAreaView
          textTitle={title}
          rightInnerContent={
            <Pressable
              style={styles.close}
              onPress={askToCancel}
              role="button"
              aria-label={translate('global.buttons.close')}
            >
              <HeaderCloseButton />
            </Pressable>
          }
        />
        {!address ? (
          <Spinner />
        ) : (
          <PaymentPage
            ref={page}
            address={address}
            title={title}
            shouldLoad={shouldLoad}
            onClosed={() => dispatch(leavePaymentWindow())}
            onRefresh={() => page.current?.reload()}
          />
        )}
        <PaymentRedirectionPanel {...panel} />
      </SafeAreaView>
    </AndroidBackButtonListener>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  close: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
