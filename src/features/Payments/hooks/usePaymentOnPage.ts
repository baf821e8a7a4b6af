import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { useAppSelector } from '@/store/hooks';
import { askToCancelPayment } from '../effects/alerts';
import { returnMacOf } from '../rules/addresses';
import { processIngenicoWebviewPayment, processPayment } from '../state/actions';
import { isPaidInKnownApp } from '../state/methodSelectors';
import { getCurrentMerchantAction, getCurrentPayment, isCancelingPayment } from '../state/selectors';
import { useAddressWatch } from './useAddressWatch';

/* What the payment screen needs of the payment whose page it shows. Without an address there is nothing to show yet. */

/** The current payment, which the app has created. */
export function useCurrentPaymentPage(navigation: ScreenNavigation) {
  const { dispatch } = navigation;
  const id = useAppSelector(getCurrentPayment)?.id;
  const address = useAppSelector(getCurrentMerchantAction)?.redirectData?.redirectURL;
  const isCanceling = useAppSelector(isCancelingPayment);
  const { shouldLoad } = useAddressWatch(navigation, {
    outlastsBankApp: !useAppSelector(isPaidInKnownApp),
    // After a cancellation the first answer counts.
    onReturn: ({ isCancelled }) => dispatch(processPayment({ id, isNewsDue: !isCancelled })),
  });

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
  return { address: isCanceling ? undefined : address, shouldLoad, askToCancel };
}

/** The payment of a voucher basket, of which the app knows only the page. */
export function useHostedPage(navigation: ScreenNavigation, address?: string) {
  const { shouldLoad, returnToApp } = useAddressWatch(navigation, {
    outlastsBankApp: true,
    onReturn: ({ address: returned = '', ...end }) =>
      navigation.dispatch(processIngenicoWebviewPayment({ id: returnMacOf(returned), ...end })),
  });
  const askToCancel = async () => {
    if (await askToCancelPayment()) returnToApp({ isCancelled: true, mayBePaid: true });
  };
  return { address, shouldLoad, askToCancel };
}
