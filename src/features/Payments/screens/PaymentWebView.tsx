import { useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Header, HeaderCloseButton, RefreshButton, Spinner, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import type { ScreenProps } from '@/navigation/screenNavigation';
import type { WebPageHandle } from '@/platform/webPage/types';
import { useAppSelector } from '@/store/hooks';
import { PaymentPage } from '../components/PaymentPage';
import { PaymentRedirectionPanel } from '../components/PaymentRedirectionPanel';
import { useAddressWatch } from '../hooks/useAddressWatch';
import { useRedirectionPanel } from '../hooks/useRedirectionPanel';
import { processPayment, togglePaymentRedirectModal } from '../state/actions';
import { getCurrentMerchantAction, getCurrentPayment, isCancelingPayment } from '../state/selectors';

/** The provider's pages, on which the traveller confirms the current payment. */
export function PaymentWebView({ navigation }: ScreenProps) {
  const { dispatch } = navigation;
  const backgroundColor = useTheme().colors.ui_01;
  const id = useAppSelector(getCurrentPayment)?.id;
  const address = useAppSelector(getCurrentMerchantAction)?.redirectData?.redirectURL;
  const isCanceling = useAppSelector(isCancelingPayment);
  const shouldLoad = useAddressWatch(navigation, id);
  const panel = useRedirectionPanel(navigation, () =>
    dispatch(togglePaymentRedirectModal({ isVisible: false })),
  );

  const page = useRef<WebPageHandle>(null);
  const reload = () => page.current?.reload();

  // The worker asks only when the payment has not been made meanwhile.
  const askToCancel = () => {
    if (isCanceling) return;
    dispatch(
      processPayment({
        id,
        fetchPayment: true,
        shouldHandleRedirect: false,
        attemptToCancel: true,
        showLoading: true,
      }),
    );
  };

  const title = translate('payments.merchantWebView.title');
  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={askToCancel}>
      <SafeAreaView edges={['bottom']} style={[styles.screen, { backgroundColor }]}>
        <Header
          isSafeAreaView
          textTitle={title}
          rightInnerContent={
            <View style={styles.buttons}>
              <RefreshButton isRefreshing={false} onRefresh={reload} />
              <Pressable
                style={styles.close}
                onPress={askToCancel}
                role="button"
                aria-label={translate('global.buttons.close')}
              >
                <HeaderCloseButton />
              </Pressable>
            </View>
          }
        />
        {isCanceling || !address ? (
          <Spinner />
        ) : (
          <PaymentPage
            ref={page}
            address={address}
            title={title}
            shouldLoad={shouldLoad}
            onRefresh={reload}
          />
        )}
        <PaymentRedirectionPanel {...panel} />
      </SafeAreaView>
    </AndroidBackButtonListener>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  buttons: { flexDirection: 'row' },
  close: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
