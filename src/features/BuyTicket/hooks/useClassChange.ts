import { useMemo } from 'react';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { getBasketAfterUpdate } from '../rules/basket';
import { setBasket, setTicketTravelClass } from '../state/actions';
import { getItemsOnOffer } from '../state/basketSelectors';
import { getQuotes, getTicketsClass } from '../state/selectors';

/** The basket in the other class, and the way to take it. Null where there is no such offer. */
export function useClassChange() {
  const dispatch = useAppDispatch();
  const quotes = useAppSelector(getQuotes);
  const basket = useAppSelector(getItemsOnOffer);
  const travelClass = useAppSelector(getTicketsClass);
  const change = useMemo(
    () => getBasketAfterUpdate(quotes, basket, travelClass),
    [quotes, basket, travelClass],
  );
  if (!change?.basket.length) return null;

  const applyClassChange = () => {
    dispatch(setTicketTravelClass(change.changeOption === 'DOWNGRADE' ? 'SECOND' : 'FIRST'));
    dispatch(setBasket(change.basket));
    triggerHaptic(HapticEvents.SALES_UPGRADE_BASKET);
  };

  return {
    basketAfterChange: change,
    upgrade: () => {
      applyClassChange();
      eventTracking(Events.UpgradeClass);
    },
    downgrade: () => {
      applyClassChange();
      eventTracking(Events.DowngradeClass);
    },
  };
}
