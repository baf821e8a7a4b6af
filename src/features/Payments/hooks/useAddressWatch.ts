import { getBelfiusDeeplink, getIngenicoCancelPage, getIngenicoReturnDeeplink } from '@/config/settings';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { handleDeeplink } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { getOpenRoute } from '@/navigation/selectors';
import { useAppStore } from '@/store/hooks';
import app from '../../../../app.json';
import { kindOfAddress, mayPageLoad, withoutIntent } from '../rules/addresses';
import {
  setPaymentRedirectURL,
  togglePaymentRedirectModal,
  toggleShouldSyncPendingPaymentOnAppState,
} from '../state/actions';
import { isPaymentRedirectionVisible } from '../state/selectors';

/** The provider may cancel the payment only as this page loads. */
const CANCEL_PAGE_MS = 1000;

type PageEnd = { address?: string; isCancelled?: boolean; mayBePaid?: boolean };

type Watch = {
  /** The traveller is back on the processing screen. */
  onReturn: (end: PageEnd) => void;
  /** Once a bank app has confirmed the payment, its page goes on by itself: it must not be closed. */
  outlastsBankApp?: boolean;
};

/**
 * Acts on each address to which the provider's page wants to go. `shouldLoad` answers whether it may load it, and
 * `returnToApp` ends the page from outside.
 */
export function useAddressWatch(navigation: ScreenNavigation, { onReturn, outlastsBankApp }: Watch) {
  const { dispatch, getState } = useAppStore();
  /** A page asks about one link several times: while the panel is there, that is one hand-over. */
  const isHandedOver = () => isPaymentRedirectionVisible(getState());

  // The page lives on while it slides out.
  const isOpen = () => getOpenRoute(getState(), TicketingRoutes.PaymentWebView)?.key === navigation.state.key;
  const hidePanel = () => dispatch(togglePaymentRedirectModal({ isVisible: false }));
  const handOver = (url: string) => {
    dispatch(setPaymentRedirectURL({ url }));
    dispatch(togglePaymentRedirectModal({ isVisible: true }));
    dispatch(handleDeeplink({ url }));
  };
  // A payment that was continued has no processing screen under its page.
  const leavePage = () => {
    navigation.goBack();
    NewPurchaseNavigationActions.navigateToPaymentProcessing(navigation);
  };
  const returnToApp = (end: PageEnd) => {
    if (!isOpen()) return;
    hidePanel();
    leavePage();
    onReturn(end);
  };

  const shouldLoad = (asked: string): boolean => {
    if (!isOpen()) return false;
    const address = withoutIntent(asked);
    const kind = kindOfAddress(address, {
      returnLink: getIngenicoReturnDeeplink(),
      ownSchemes: app.expo.scheme,
      bankAppPrefix: getBelfiusDeeplink(),
      cancelPage: getIngenicoCancelPage(),
    });

    const isAppLink = kind === 'otherApp' || (kind === 'knownBankApp' && outlastsBankApp);
    if (kind === 'returnLink') returnToApp({ address });
    else if (kind === 'cancelPage') setTimeout(returnToApp, CANCEL_PAGE_MS, { isCancelled: true });
    else if (isAppLink) {
      if (!isHandedOver()) handOver(address);
    } else if (kind === 'knownBankApp') {
      leavePage();
      dispatch(toggleShouldSyncPendingPaymentOnAppState({ shouldSync: true }));
      handOver(address);
    } else if (kind === 'web' && isHandedOver()) hidePanel();

    return mayPageLoad(asked);
  };

  return { shouldLoad, returnToApp };
}
