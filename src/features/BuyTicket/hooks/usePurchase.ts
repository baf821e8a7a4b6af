import { useCallback } from 'react';
import type { Trip } from '@/features/RoutePlanner/records';
import type { Receivable } from '@/features/Sales/records/orders';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buyTrip, choosePass } from '../state/actions';
import { getPassOffer } from '../state/selectors';

/** The purchase of a planned trip. The app prepares one at a time: a second request replaces the first. */
export function usePurchase() {
  const dispatch = useAppDispatch();
  return {
    startFetchingTicketingLocations: useCallback((trip: Trip) => dispatch(buyTrip({ trip })), [dispatch]),
    /** While there is one, the pass picker is open. */
    passOffer: useAppSelector(getPassOffer),
    navigateToActivatePassTicket: (pass: Receivable) => dispatch(choosePass(pass)),
    closePassPicker: () => dispatch(choosePass(null)),
  };
}
