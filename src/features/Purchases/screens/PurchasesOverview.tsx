import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { getFeaturesOfThisRun, hasTicketing } from '@/config/featuresOfThisRun';
import { isFBMessangerForced } from '@/config/settings';
import { FloatingButton, Header, RefreshButton, Spinner, TopTabNavigation, useTheme } from '@/designSystem';
import { Ground } from '@/designSystem/theme/Ground';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { ContactSupportModal } from '@/features/MyOrvel/components/contact/ContactSupportModal';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import type { PurchaseTabID, Receivable } from '@/features/Sales/records/orders';
import type { TecStopType } from '@/features/Sales/records/vouchers';
import { resetTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { translate } from '@/i18n/translate';
import { PurchasesRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { LightweightActivationSlider } from '../components/activation/LightweightActivationSlider';
import { PurchasesTab } from '../components/lists/PurchasesTab';
import { ReceivableList } from '../components/lists/ReceivableList';
import { VoucherList } from '../components/lists/VoucherList';
import { VouchersButton } from '../components/VouchersButton';
import { PurchasesNavigationActions } from '../hooks/navigation';
import { useBuyAgain } from '../hooks/useBuyAgain';
import { useNewPurchase } from '../hooks/useNewPurchase';
import { hasLightweightActivation } from '../rules/cell/passes';
import { fetchReceivables } from '../state/purchases/actions';
import { getReceivablesById, isLoadingReceivables } from '../state/purchases/selectors';
import { fetchTrivoIVouchers, resetTecStations } from '../state/purchases/voucherActions';
import { isLoadingTrivoIVouchers } from '../state/purchases/voucherSelectors';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** The tab and the ticket on a pass to which the traveller is led. Both are forgotten once they are in sight. */
    PurchasesOverview: { opens?: PurchaseTabID; ticketId?: string };
  }
}

/** The tab of what the traveller has bought, and the way to buy more. */
export function PurchasesOverview({ navigation }: ScreenProps<'PurchasesOverview'>) {
  const { dispatch } = navigation;
  const title = useRef<ViewInstance>(null);
  useFocusOnScreenFocus(useIsFocused(), title);
  const isSignedIn = useAppSelector(isAuthenticated);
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
  // Somebody else may have signed in through another tab.
  const isPassGone = useAppSelector((state) => passForDay && !getReceivablesById(state)[passForDay.id]);
  if (isPassGone) closeDayActivation();
  const navigateToActivatePassTicket = useCallback(
    (receivable: Receivable) => {
      if (hasLightweightActivation(receivable) || receivable.isTrivo) setPassForDay(receivable);
      else PurchasesNavigationActions.navigateToActiveTripOnPass(navigation, { receivable });
    },
    [navigation],
  );
  const rebuyTicket = useBuyAgain(navigation);

  const startPurchase = useNewPurchase(navigation);

  useEffect(() => {
    dispatch(resetTrivoVoucherBasket());
    dispatch(resetTecStations());
  }, [dispatch]);
  const hasVouchers = getFeaturesOfThisRun().vouchers;
  const tabs: PurchaseTabID[] = hasVouchers ? ['VALID', 'VOUCHERS', 'EXPIRED'] : ['VALID', 'EXPIRED'];
  const [tab, setTab] = useState(0);
  const { opens, ticketId } = navigation.state.params ?? {};
  useEffect(() => {
    if (opens) navigation.setParams({ opens: undefined });
  }, [opens, navigation]);
  const forgetTicket = useCallback(() => navigation.setParams({ ticketId: undefined }), [navigation]);
  const isOnVouchers = tabs[tab] === 'VOUCHERS';
  const isLoadingVouchers = useAppSelector(isLoadingTrivoIVouchers);
  const navigateToLocations = useCallback(
    (end: TecStopType) =>
      end === 'TEC_DEPARTURE'
        ? PurchasesNavigationActions.navigateToPTODepartures(navigation)
        : PurchasesNavigationActions.navigateToPTOArrivals(navigation),
    [navigation],
  );

  const drawProducts = (activeTab: 'VALID' | 'EXPIRED') => (
    <PurchasesTab activeTab={activeTab}>
      <ReceivableList
        activeTab={activeTab}
        isLoading={isLoading}
        refresh={refresh}
        navigateToActivatePassTicket={navigateToActivatePassTicket}
        rebuyTicket={rebuyTicket}
        contactSupport={contactSupport}
        ticketId={activeTab === 'VALID' ? ticketId : undefined}
        onTicketShown={forgetTicket}
      />
    </PurchasesTab>
  );
  const vouchers = (
    <PurchasesTab activeTab="VOUCHERS">
      <VoucherList navigateToLocations={navigateToLocations} />
    </PurchasesTab>
  );
  return (
    <Ground color={useTheme().colors.grouped_background_ui_01}>
      <Header
        ref={title}
        isSafeAreaView
        textTitle={translate('tickets.ticketsNavTitle')}
        rightInnerContent={
          isSignedIn &&
          (hasTicketing() || !isOnVouchers) && (
            <RefreshButton
              isRefreshing={isOnVouchers ? isLoadingVouchers : isLoading}
              onRefresh={isOnVouchers ? () => dispatch(fetchTrivoIVouchers()) : refresh}
            />
          )
        }
      />
      <TopTabNavigation
        // It keeps its titles in the language in which it began.
        key={useAppSelector(getCurrentLanguage)}
        routes={[
          translate('purchases.active'),
          ...(hasVouchers ? [translate('purchases.vouchers')] : []),
          translate('purchases.expired'),
        ]}
        scenes={{
          first: drawProducts('VALID'),
          second: hasVouchers ? vouchers : drawProducts('EXPIRED'),
          third: drawProducts('EXPIRED'),
        }}
        startIndex={opens && Math.max(0, tabs.indexOf(opens))}
        indexChanged={setTab}
        isLazy
        lazyPlaceHolder={() => <Spinner />}
      />
      {isOnVouchers ? (
        <VouchersButton
          onClaim={() => PurchasesNavigationActions.navigateToExchangeVoucher(navigation)}
          onLogin={() =>
            NewPurchaseNavigationActions.navigateToAccountLogin(navigation, {
              from: PurchasesRoutes.PurchasesOverView,
            })
          }
        />
      ) : (
        <FloatingButton
          type="primary"
          text={translate('purchases.newTicket')}
          onPress={startPurchase}
          includeSafeArea={false}
        />
      )}
      <LightweightActivationSlider
        isActive={passForDay !== undefined}
        item={passForDay}
        onClose={closeDayActivation}
        onSuccess={(newTicketId) => {
          closeDayActivation();
          navigation.setParams({ ticketId: newTicketId });
        }}
      />
      <ContactSupportModal
        isModalVisible={support.isVisible}
        shouldOpenRefundLink={support.offersRefundForm}
        onRequestClose={() => setSupport({ isVisible: false, offersRefundForm: false })}
      />
    </Ground>
  );
}
