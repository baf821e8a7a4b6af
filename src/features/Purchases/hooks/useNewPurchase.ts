/*
 * The hook hands out a function that checks the right to buy, asks about vouchers in use,
 * dispatches a second-class purchase dated now, and then navigates. A check that fails returns
 * before the dispatch, so the current purchase state stays as it was.
 */
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { canBuyTickets } from '@/features/MyOrvel/state/profile/selectors';
import { handleDisabledTicketingBuyButtonHandler } from '@/features/RoutePlanner/effects/comingSoon';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { useAppStore } from '@/store/hooks';
import { askToEmptyVoucherBasket } from '../effects/emptyVoucherBasket';
import { PurchasesNavigationActions } from './navigation';

/** Starts a purchase. It empties the basket of voucher uses, which the traveller may not want to lose. */
export function useNewPurchase(navigation: ScreenNavigation) {
  const { dispatch, getState } = useAppStore();
  // This function is new on every render, so an effect or memo that depends on it would run each
  // time.
  return async () => {
    if (!canBuyTickets(getState())) return handleDisabledTicketingBuyButtonHandler();
    if (isBuyingWithVouchers(getState()) && !(await askToEmptyVoucherBasket())) return;
    dispatch(initTicketPurchase({ travelDate: Date.now(), travelClass: 'SECOND' }));
    PurchasesNavigationActions.navigateToNewPurchase(navigation);
  };
}
