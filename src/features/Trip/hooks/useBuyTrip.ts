import { usePurchase } from '@/features/BuyTicket/hooks/usePurchase';
import { openBookingPage } from '@/features/RoutePlanner/effects/bookAbroad';
import type { Trip } from '@/features/RoutePlanner/records';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { getSearchFor } from '../rules/buyOffer';

/** The two ways to a trip's ticket: in the app, or on the page that sells trips across the border. */
export function useBuyTrip(trip: Trip, navigateToNewPurchase: () => void) {
  const language = useAppSelector(getCurrentLanguage);
  const { startPurchase } = usePurchase(navigateToNewPurchase);
  return {
    buyHere: () => startPurchase(trip),
    buyAbroad: () => openBookingPage(getSearchFor(trip), language, trip),
  };
}
