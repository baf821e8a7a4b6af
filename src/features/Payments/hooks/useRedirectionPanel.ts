import { useIsFocused } from '@react-navigation/native';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { openPaymentAppAgain } from '../state/actions';
import { isPaymentRedirectionVisible } from '../state/selectors';

/** The props of the panel that two screens share. Only the one in sight shows it, and hears of its closing. */
export function useRedirectionPanel(navigation: ScreenNavigation, whenClosed: () => void) {
  const { getState } = useAppStore();
  const isFocused = useIsFocused();
  const isWanted = useAppSelector(isPaymentRedirectionVisible);

  // A panel that a worker has taken away was not closed by the traveller.
  const close = () => {
    if (navigation.isFocused() && isPaymentRedirectionVisible(getState())) whenClosed();
  };

  return {
    isVisible: isWanted && isFocused,
    onPress: () => navigation.dispatch(openPaymentAppAgain()),
    onClose: close,
    modalOnRequestClose: close,
  };
}
