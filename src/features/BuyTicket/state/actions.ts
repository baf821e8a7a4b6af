import { createAction, isAnyOf } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { OrvelError } from '@/errors/OrvelError';
import type { CardDetails } from '@/features/Payments/records';
import type { CreatedPayment } from '@/features/Payments/state/actions';
import { firstOf, type UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import type { Trip } from '@/features/RoutePlanner/records';
import type { Order, Receivable } from '@/features/Sales/records/orders';
import type {
  BasketItem,
  ChosenClass,
  ItineraryType,
  LocationType,
  OtherProductQuote,
  Quote,
  TicketingLocation,
  TravelOptions,
} from '@/features/Sales/records/products';
import type { Instant } from '@/utils/dates/date';

type End = TicketingLocation | null;
type Failure = { error: OrvelError };

type NewPurchase = {
  /** The route to return to afterwards. */
  goBackTo?: string;
  travelClass?: ChosenClass;
  itinerary?: ItineraryType;
  departure?: End;
  destination?: End;
  travelDate?: Instant;
  returnDate?: Instant;
};

/** Starts a purchase; what is not said is chosen as usual. */
export const initTicketPurchase = createAction<NewPurchase>('ORVEL/INIT_TICKET_PURCHASE');
export const cancelPurchase = createAction('ORVEL/CANCEL_PURCHASE');
export const completePurchase = createAction('ORVEL/COMPLETE_PURCHASE');
/** The purchase in progress starts anew, but keeps its two ends. */
export const resetPurchasePreferences = createAction('ORVEL/RESET_PURCHASE_PREFERENCES');
/** Nothing of the purchase before holds after these. */
export const startsAnew = isAnyOf(initTicketPurchase, resetPurchasePreferences);

/** An exchange voucher is opened, and ends as a purchase does: a login on the way leads back to it. */
export const redeemVoucherStart = createAction('ORVEL/REDEEMING_VOUCHER_START');
export const redeemVoucherEnd = createAction('ORVEL/REDEEMING_VOUCHER_END');

type LinkedPurchase = Required<
  Pick<NewPurchase, 'travelClass' | 'itinerary' | 'travelDate' | 'returnDate'>
> & {
  /** The journey planner's ids of the two stations. */
  departureExtId: string;
  destinationExtId: string;
  rebuyProductIds: string[] | null;
};

export const openPurchaseLink = createAction<LinkedPurchase>('ORVEL/OPEN_PURCHASE_LINK');

/** Leads from a planned trip to a purchase, or to a pass that covers it. */
export const buyTrip = createAction<{ trip: Trip }>('ORVEL/BUY_TRIP');

export type PassOffer = { passes: readonly Receivable[]; tripStart: Instant };

/** Several passes cover the trip that is being bought. */
export const offerPasses = createAction<PassOffer>('ORVEL/OFFER_PASSES');
/** Without a pass, the offer is closed. */
export const choosePass = createAction<Receivable | null>('ORVEL/CHOOSE_PASS');

export const setTicketPreferences = createAction<Partial<TravelOptions>>('ORVEL/SET_TICKET_PREFERENCES');
export const setTicketPreferenceDate = createAction<{ type: 'date' | 'returnDate'; value: Instant | null }>(
  'ORVEL/SET_TICKET_PREFERENCE_DATE',
);
export const setTicketTravelClass = createAction<ChosenClass>('ORVEL/SET_TICKET_TRAVEL_CLASS');
export const togglePurchaseTermsAndConditions = createAction('ORVEL/TOGGLE_PURCHASE_TERMS_AND_CONDITIONS');

export const setTicketsDepartureAndDestination = createAction(
  'ORVEL/SET_TICKETS_DEPARTURE_AND_DESTINATION',
  (departure: End, destination: End) => ({ payload: { departure, destination } }),
);
export const resetDepartureAndDestination = createAction('ORVEL/ RESET_TICKETS_DEPARTURE_AND_DESTINATION');
export const switchLocation = createAction('ORVEL/SWITCH_LOCATIONS');
export const setTicketLocationByType = createAction(
  'ORVEL/SET_TICKETS_LOCATION_BY_TYPE',
  (locationType: LocationType, location: TicketingLocation) => ({ payload: { locationType, location } }),
);

export const setBasket = createAction<BasketItem[]>('ORVEL/SET_BASKET_ITEM');
export const resetBasket = createAction('ORVEL/RESET_BASKET_ITEM');
/** Binds the basket's items to these quotes, in the chosen class. The workers put it; no screen needs to. */
export const updateBasket = createAction<readonly Quote[]>('ORVEL/UPDATE_BASKET');
export const updateBasketSuccess = createAction('ORVEL/UPDATE_BASKET_SUCCESS');
export const updateBasketFailure = createFailureAction('ORVEL/UPDATE_BASKET_FAILURE');

/** With `useSelection` the service answers with its own choice of products, else with all. */
export const fetchQuotesStart = createAction<{ useSelection: boolean }>('ORVEL/FETCHING_QUOTES_START');
export const fetchQuotesSuccess = createAction<{ quotes: Quote[] }>('ORVEL/FETCHING_QUOTES_SUCCESS');
export const fetchQuotesFailure = createAction<Failure>('ORVEL/FETCHING_QUOTES_FAILURE');

export const fetchMoreQuotesStart = createAction('ORVEL/FETCHING_MORE_QUOTES_START');
export const fetchMoreQuotesSuccess = createAction<{ quotes: Quote[] }>('ORVEL/FETCHING_MORE_QUOTES_SUCCESS');
export const fetchMoreQuotesFailure = createAction<Failure>('ORVEL/FETCHING_MORE_QUOTES_FAILURE');

export const fetchQuotesForOtherProducts = createAction('ORVEL/FETCHING_QUOTES_OTHER_PRODUCTS_START');
export const fetchQuotesForOtherProductsSuccess = createAction<{
  quotesForOtherProductTypes: OtherProductQuote[];
}>('ORVEL/FETCHING_QUOTES_OTHER_PRODUCTS_SUCCESS');
export const fetchQuotesForOtherProductsFailure = createAction<Failure>(
  'ORVEL/FETCHING_QUOTES_OTHER_PRODUCTS_FAILURE',
);

/** `startDate` is a day, "YYYY-MM-DD". */
export const fetchStalloLocations = createAction<{ startDate: string }>('ORVEL/FETCHING_STALLO_LOCATIONS');
export const fetchStalloLocationsSuccess = createAction<{ stalloLocations: TicketingLocation[] }>(
  'ORVEL/FETCHING_STALLO_LOCATIONS_SUCCESS',
);
export const fetchStalloLocationsFailure = createAction<Failure>('ORVEL/FETCHING_STALLO_LOCATIONS_FAILURE');

export const fetchStalloQuotes = createAction<{ locationId: string; startDate: string }>(
  'ORVEL/FETCHING_STALLO_QUOTES',
);
export const fetchStalloQuotesSuccess = createAction<{ stalloQuotes: Quote[] }>(
  'ORVEL/FETCHING_STALLO_QUOTES_SUCCESS',
);
export const fetchStalloQuotesFailure = createAction<Failure>('ORVEL/FETCHING_STALLO_QUOTES_FAILURE');

/** The traveller sets out to choose a car park. */
export const addToOtherProductBasketPending = createAction('ORVEL/ADD_OTHER_PRODUCT_BASKET_PENDING');
/** A car park's quote is chosen, and waits for the product list to put it into the basket. */
export const addToOtherProductBasketSuccess = createAction<{ stalloQuote: Quote }>(
  'ORVEL/ADD_OTHER_PRODUCT_BASKET_SUCCESS',
);
export const resetAddToOtherProductBasket = createAction('ORVEL/RESET_ADD_OTHER_PRODUCT_BASKET');
export const addSuggestedParkings = createAction<TicketingLocation>('ORVEL/ADD_SUGGESTED_PARKINGS');
export const updateKolvoCard = createAction<{ selectedKolvoCard: string | null }>('ORVEL/UPDATE_KOLVO_CARD');

/** Opens the checkout, or the login that comes before it. */
export const initCheckout = createAction('ORVEL/INIT_CHECKOUT_PURCHASE');

/** The pay button. The card form presses it again with what was typed. */
export const checkout = createAction(
  'ORVEL/CHECKOUT_PURCHASE',
  (payload: { cardDetails?: CardDetails } = {}) => ({
    payload,
  }),
);
export const checkoutPending = createAction('ORVEL/CHECKOUT_PURCHASE_PENDING');
export const checkoutSuccess = createAction(
  'ORVEL/CHECKOUT_PURCHASE_SUCCESS',
  ({ order, createdPayment }: { order: Order | UsageAgreements; createdPayment?: CreatedPayment }) => ({
    payload: { order: firstOf(order), createdPayment },
  }),
);
export const checkoutFailure = createAction<OrvelError | ''>('ORVEL/CHECKOUT_PURCHASE_FAILURE');
export const resetCheckoutErrors = createAction('ORVEL/CHECKOUT_RESET_ERRORS');
export const setOrderId = createAction<{ orderId: string }>('ORVEL/SET_ORDER_ID');
