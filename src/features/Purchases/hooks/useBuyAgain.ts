/*
 * The returned callback puts a bought receivable through two gates, the right to buy tickets and
 * the voucher basket, before it changes anything. It then dispatches a purchase modelled on the
 * receivable and navigates only after that, so the product selection opens on a store that already
 * has the journey. State is read with getState at the moment of the call, so a change in the store
 * doesn't give a new callback.
 */
import { useCallback } from 'react';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { canBuyTickets, getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { handleDisabledTicketingBuyButtonHandler } from '@/features/RoutePlanner/effects/comingSoon';
import type { Receivable } from '@/features/Sales/records/orders';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { useAppStore } from '@/store/hooks';
import { askToEmptyVoucherBasket } from '../effects/emptyVoucherBasket';
import { getCompanion, getProductSelectionTabForType, purchaseLike } from '../rules/buyAgain';
import { getBoughtProduct } from '../rules/product';

/** Opens a purchase of the same product for the same journey. As any new purchase, it empties the voucher basket. */
export function useBuyAgain(navigation: ScreenNavigation) {
  const { dispatch, getState } = useAppStore();
  return useCallback(
    async (receivable: Receivable) => {
      if (!canBuyTickets(getState())) return handleDisabledTicketingBuyButtonHandler();
      // The question is put only while vouchers are in use. A refusal ends here, with no purchase
      // started and no navigation.
      if (isBuyingWithVouchers(getState()) && !(await askToEmptyVoucherBasket())) return;
      // If neither source gives an id, the selection gets null and not an empty list.
      const productId = receivable.productId ?? getBoughtProduct(receivable)?.id;
      dispatch(initTicketPurchase(purchaseLike(receivable)));
      NewPurchaseNavigationActions.navigateToProductSelection(navigation, {
        rebuyProductIds: productId ? [productId] : null,
        activeTab: getProductSelectionTabForType(receivable.type),
        rebuyProduct: { ...receivable, companion: getCompanion(receivable, getSignedInUser(getState())) },
      });
    },
    [navigation, dispatch, getState],
  );
}
