import { useCallback } from 'react';
import { usePurchase } from '@/features/BuyTicket/hooks/usePurchase';
import { canBuyTickets } from '@/features/MyOrvel/state/profile/selectors';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { openBookingPage } from '../effects/bookAbroad';
import { handleDisabledTicketingBuyButtonHandler } from '../effects/comingSoon';
import type { Trip } from '../records';
import { getBuyOffer } from '../rules/buyOffer';

/** The way to a trip's ticket: in the app, or on the page that sells trips across the border. */
export function useBuyTrip() {
  const language = useAppSelector(getCurrentLanguage);
  const canBuy = useAppSelector(canBuyTickets);
  const { startFetchingTicketingLocations } = usePurchase();
  return useCallback(
    (trip: Trip) => {
      if (!canBuy) handleDisabledTicketingBuyButtonHandler();
      else if (getBuyOffer(trip)?.isInternational) openBookingPage(trip, language);
      else startFetchingTicketingLocations(trip);
    },
    [canBuy, language, startFetchingTicketingLocations],
  );
}
