import { useCallback } from 'react';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import type { Receivable } from '../records';
import { getProductSelectionTabForType, purchaseLike } from '../rules/buyAgain';
import { getBoughtProduct } from '../rules/product';

/** Opens a purchase of the same product for the same journey. */
export const useBuyAgain = (navigation: ScreenNavigation) =>
  useCallback(
    (receivable: Receivable) => {
      const productId = receivable.productId ?? getBoughtProduct(receivable)?.id;
      navigation.dispatch(initTicketPurchase(purchaseLike(receivable)));
      NewPurchaseNavigationActions.navigateToProductSelection(navigation, {
        rebuyProductIds: productId ? [productId] : null,
        activeTab: getProductSelectionTabForType(receivable.type),
        rebuyProduct: receivable,
      });
    },
    [navigation],
  );
