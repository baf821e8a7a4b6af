import { useIsFocused } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isFBMessangerForced, isTicketingEnabled } from '@/config/settings';
import { FloatingButton, Header, RefreshButton, Spinner, TopTabNavigation, useTheme } from '@/designSystem';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { ContactSupportModal } from '@/features/MyOrvel/components/contact/ContactSupportModal';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { LightweightActivationSlider } from '../components/activation/LightweightActivationSlider';
import { PurchasesTab } from '../components/lists/PurchasesTab';
import { handleDisabledTicketingBuyButtonHandler } from '../effects/comingSoon';
import { PurchasesNavigationActions } from '../hooks/navigation';
import { useBuyAgain } from '../hooks/useBuyAgain';
import type { Receivable } from '../records';
import { hasLightweightActivation } from '../rules/cell/passes';
import { fetchReceivables } from '../state/purchases/actions';
import { isLoadingReceivables } from '../state/purchases/selectors';

/** The tab of what the traveller has bought, and the way to buy more. */
export function PurchasesOverview({ navigation }: ScreenProps) {
  const { dispatch } = navigation;
  const title = useRef<View>(null);
  useFocusOnScreenFocus(useIsFocused(), title);
  const isListed = useAppSelector(isAuthenticated) && isTicketingEnabled();
  const isLoading = useAppSelector(isLoadingReceivables);
  const refresh = useCallback(() => void dispatch(fetchReceivables()), [dispatch]);

  const [support, setSupport] = useState({ isVisible: false, offersRefundForm: false });
  const contactSupport = useCallback(
    (wantsRefundForm = false) =>
      setSupport({ isVisible: true, offersRefundForm: wantsRefundForm && !isFBMessangerForced() }),
    [],
  );
  const [passForDay, setPassForDay] = useState<Receivable>();
  const closeDayActivation = () => setPassForDay(undefined);
  const navigateToActivatePassTicket = useCallback(
    (receivable: Receivable) => {
      if (hasLightweightActivation(receivable) || receivable.isTrivo) setPassForDay(receivable);
      else PurchasesNavigationActions.navigateToActiveTripOnPass(navigation, { receivable });
    },
    [navigation],
  );
  const rebuyTicket = useBuyAgain(navigation);

  const startPurchase = () => {
    if (!isTicketingEnabled()) return handleDisabledTicketingBuyButtonHandler();
    dispatch(initTicketPurchase({ travelDate: Date.now(), travelClass: 'SECOND' }));
    PurchasesNavigationActions.navigateToNewPurchase(navigation);
  };

  const list = { isLoading, refresh, navigateToActivatePassTicket, rebuyTicket, contactSupport };
  return (
    <View style={[styles.screen, { backgroundColor: useTheme().colors.grouped_background_ui_01 }]}>
      <Header
        ref={title}
        isSafeAreaView
        textTitle={translate('tickets.ticketsNavTitle')}
        rightInnerContent={isListed && <RefreshButton isRefreshing={isLoading} onRefresh={refresh} />}
      />
      <TopTabNavigation
        // It keeps its titles in the language in which it began.
        key={useAppSelector(getCurrentLanguage)}
        routes={[translate('purchases.active'), translate('purchases.expired')]}
        scenes={{
          first: <PurchasesTab activeTab="VALID" {...list} />,
          second: <PurchasesTab activeTab="EXPIRED" {...list} />,
        }}
        isLazy
        lazyPlaceHolder={() => <Spinner />}
      />
      <FloatingButton
        type="primary"
        text={translate('purchases.newTicket')}
        onPress={startPurchase}
        includeSafeArea={false}
      />
      <LightweightActivationSlider
        isActive={passForDay !== undefined}
        item={passForDay}
        onClose={closeDayActivation}
        onSuccess={closeDayActivation}
      />
      <ContactSupportModal
        isModalVisible={support.isVisible}
        shouldOpenRefundLink={support.offersRefundForm}
        onRequestClose={() => setSupport({ isVisible: false, offersRefundForm: false })}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
