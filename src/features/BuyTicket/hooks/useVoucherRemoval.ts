import { alert } from '@/designSystem/overlays/alert';
import { resetTecStations } from '@/features/Purchases/state/purchases/voucherActions';
import { useHasActiveTrivo } from '@/features/Trivo/hooks/subscriptions';
import type { TrivoVoucherBasketItem } from '@/features/Trivo/records';
import { isTrivo } from '@/features/Trivo/rules/isTrivo';
import { removeTrivoVoucherFromBasket, resetTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { getFilteredTrivoVoucherBasket } from '../state/basketSelectors';

const isOfSubscription = ({ offer }: TrivoVoucherBasketItem) => isTrivo(offer.product.id);

/** Takes one use out of the basket. It asks first where that empties the basket, and then leaves the checkout. */
export function useVoucherRemoval(leave: () => void) {
  const dispatch = useAppDispatch();
  const basket = useAppSelector(getFilteredTrivoVoucherBasket);
  const hasActiveTrivo = useHasActiveTrivo();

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
    const remaining = basket.filter((other) => other !== item);
    // The partners' products are sold only to holders of the subscription.
    const isRequired = isOfSubscription(item) && !hasActiveTrivo && !remaining.some(isOfSubscription);
    if (remaining.length === 0) ask('emptyBasket', translate('global.buttons.confirm'));
    else if (isRequired && remaining.length > 1) {
      const name = item.offer.product.name.toUpperCase();
      ask('emptyTrivoProductBasket', translate('permissionsModal.continueButton'), name);
    } else dispatch(removeTrivoVoucherFromBasket(remaining));
  };
}
