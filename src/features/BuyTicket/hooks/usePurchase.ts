import { useCallback } from 'react';
import { isTicketingEnabled } from '@/config/settings';
import { handleDisabledTicketingBuyButtonHandler } from '@/features/Purchases/effects/comingSoon';
import type { Trip } from '@/features/RoutePlanner/records';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppDispatch } from '@/store/hooks';
import { initTicketPurchase } from '../state/actions';

/** Starts the purchase of a ticket for a trip's day. */
export function usePurchase(navigateToNewPurchase: () => void) {
  const dispatch = useAppDispatch();

  const startPurchase = useCallback(
    ({ startTime }: Trip) => {
      if (!isTicketingEnabled()) return handleDisabledTicketingBuyButtonHandler();
      dispatch(initTicketPurchase({ goBackTo: 'App', travelDate: startTime ?? undefined }));
      triggerHaptic(HapticEvents.TRIP_BUY_TICKET);
      navigateToNewPurchase();
    },
    [dispatch, navigateToNewPurchase],
  );

  return { startPurchase };
}
