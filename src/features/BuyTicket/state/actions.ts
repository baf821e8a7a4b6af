import { createAction } from '@reduxjs/toolkit';
import type { TicketingLocation } from '../records';

type NewPurchase = {
  /** The route to return to afterwards. */
  goBackTo?: string;
  travelClass?: string;
  itinerary?: string;
  departure?: TicketingLocation | null;
  destination?: TicketingLocation | null;
  /** Both dates are instants in milliseconds. */
  travelDate?: number;
  returnDate?: number;
};

/** Starts a purchase; what is not said is chosen as usual. */
export const initTicketPurchase = createAction<NewPurchase>('ORVEL/INIT_TICKET_PURCHASE');

type LinkedPurchase = Required<
  Pick<NewPurchase, 'travelClass' | 'itinerary' | 'travelDate' | 'returnDate'>
> & {
  /** The journey planner's ids of the two stations. */
  departureExtId: string;
  destinationExtId: string;
  rebuyProductIds: string[] | null;
};

export const openPurchaseLink = createAction<LinkedPurchase>('ORVEL/OPEN_PURCHASE_LINK');

/** The purchase in progress starts anew, but keeps its two ends. */
export const resetPurchasePreferences = createAction('ORVEL/RESET_PURCHASE_PREFERENCES');
