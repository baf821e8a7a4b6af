import { useCallback } from 'react';
import { isTicketingEnabled } from '@/config/settings';
import { usePurchase } from '@/features/BuyTicket/hooks/usePurchase';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { openBookingPage } from '../effects/bookAbroad';
import type { Trip } from '../records';
import { getBuyOffer, getSearchFor } from '../rules/buyOffer';

/** The way to a trip's ticket: in the app, or on the page that sells trips across the border. */
export function useBuyTrip(navigateToNewPurchase: () => void) {
  const language = useAppSelector(getCurrentLanguage);
  const { startPurchase } = usePurchase(navigateToNewPurchase);
  return useCallback(
    (trip: Trip) => {
      if (isTicketingEnabled() && getBuyOffer(trip)?.isInternational)
        openBookingPage(getSearchFor(trip), language, trip);
      else startPurchase(trip);
    },
    [language, startPurchase],
  );
}
