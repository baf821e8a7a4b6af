/*
 * Hands a component one callback that opens a purchase for a trip. With ticketing switched off, it
 * calls the coming-soon handler and leaves the store alone. Otherwise the purchase is dispatched
 * before the navigation, so the next screen finds it in the store.
 */
import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { isTicketingEnabled } from '@/config/settings';
import { handleDisabledTicketingBuyButtonHandler } from '@/features/Purchases/comingSoon';
import type { Trip } from '@/features/RoutePlanner/records';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { initTicketPurchase } from './state/actions';

/** Starts the purchase of a ticket for a trip's day. */
export function usePurchase(navigateToNewPurchase: () => void) {
  const dispatch = useDispatch();

  const startPurchase = useCallback(
    ({ startTime }: Trip) => {
      if (!isTicketingEnabled()) return handleDisabledTicketingBuyButtonHandler();
      // A trip without a start time passes undefined, not null.
      dispatch(initTicketPurchase({ goBackTo: 'App', travelDate: startTime ?? undefined }));
      triggerHaptic(HapticEvents.TRIP_BUY_TICKET);
      navigateToNewPurchase();
    },
    [dispatch, navigateToNewPurchase],
  );

  return { startPurchase };
}
