/*
 * Gives the checkout a function that removes one voucher use. A plain removal is dispatched at
 * once. If nothing would remain, or if the item belongs to a subscription that other items need, a
 * dialog comes first, and agreeing to it leaves the checkout and clears the whole basket together
 * with the chosen stations.
 */
import { alert } from '@/designSystem/overlays/alert';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { resetTecStations } from '@/features/Purchases/state/purchases/voucherActions';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { coveredUses, isOfSubscription } from '@/features/Trivo/rules/cover';
import { removeTrivoVoucherFromBasket, resetTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { getFilteredTrivoVoucherBasket } from '../state/basketSelectors';

/** Takes one use out of the basket. It asks first where that empties the basket, and then leaves the checkout. */
export function useVoucherRemoval(leave: () => void) {
  const dispatch = useAppDispatch();
  const basket = useAppSelector(getFilteredTrivoVoucherBasket);
  const receivables = useAppSelector(getReceivables);

  const emptyBasket = () => {
    leave();
    dispatch(resetTrivoVoucherBasket());
    dispatch(resetTecStations());
  };

  const ask = (question: 'emptyBasket' | 'emptyTrivoProductBasket', yes: string, productName = '') =>
    alert(
      translate(`voucher.checkout.${question}.title`),
      translate(`voucher.checkout.${question}.description`, { productName }),
      [
        { text: translate('global.buttons.cancel'), style: 'cancel' },
        { text: yes, onPress: emptyBasket },
      ],
      { cancelable: false },
    );

  return (item: TrivoVoucherBasketItem) => {
    // Compared by identity: the item must be the very object from this basket, since a copy would
    // remove nothing.
    const remaining = basket.filter((other) => other !== item);
    // If three uses remain and only two of them are still covered without this item, 2 < 3 and the
    // item is required.
    const isRequired =
      isOfSubscription(item) && coveredUses(remaining, receivables).length < remaining.length;
    // This comes first, so the last item gets the plain question even when it is a subscription.
    if (remaining.length === 0) ask('emptyBasket', translate('global.buttons.confirm'));
    else if (isRequired) {
      const name = item.offer.product.name.toUpperCase();
      ask('emptyTrivoProductBasket', translate('permissionsModal.continueButton'), name);
    } else dispatch(removeTrivoVoucherFromBasket(remaining));
  };
}
