/*
 * Holds the one purchase in progress and moves it along on its own actions and on those of
 * profile, payments, orders, vouchers and navigation. Opening a purchase resets nearly everything,
 * the offer cases fill the lists, and the basket is then chosen from them. Creating an order
 * stores its id, by which later order updates recognise it and empty the basket once it is ready.
 * The chosen card and suggested car parks belong to a traveller, so login, logout and restoring
 * keep track of whose they are.
 */
import { type Action, createReducer, isAnyOf } from '@reduxjs/toolkit';
import {
  hasLoggedOut,
  loadTravelerCardsFail,
  loadTravelerCardsSuccess,
  loginSuccess,
} from '@/features/MyOrvel/state/profile/actions';
import { isPaymentCompleted } from '@/features/Payments/rules/paymentStatus';
import { completePayment, continuePayment, leaveOrderOpen } from '@/features/Payments/state/actions';
import { isOrderReady } from '@/features/Purchases/rules/orderStatus';
import {
  createOrderSuccess,
  syncOrderSuccess,
  syncOrdersSuccess,
} from '@/features/Purchases/state/purchases/actions';
import type {
  BasketItem,
  OtherProductQuote,
  Quote,
  TicketingLocation,
  TravelOptions,
} from '@/features/Sales/records/products';
import { updateTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { isRouterAction } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { type Kept, personal, whole } from '@/store/kept';
import { catchUp, restore } from '@/store/restore';
import { setterOf } from '@/store/setter';
import { hasMembers, isListOf, isText, orNull } from '@/utils/checks';
import { readFields, readText } from '@/utils/read';
import * as actions from './actions';
import { withOfferCases } from './offerCases';

/**
 * The class, both dates and the itinerary come from TravelOptions. Loads have separate flags for
 * running and failed, so a screen can tell an empty list from one that could not be fetched.
 */
export type TicketingPurchaseState = TravelOptions & {
  /** All that was chosen, also what is no longer on offer: `getFilteredBasket` says what is bought. */
  basket: BasketItem[];
  departure: TicketingLocation | null;
  destination: TicketingLocation | null;
  /**
   * The order made from this basket, or null. Order updates and continued payments are compared
   * with it to decide whether the basket is still wanted.
   */
  orderId: string | null;
  hasAcceptedTermsAndConditions: boolean;
  hasBeenUpgradedToFirstClass: boolean;
  isLoadingCheckout: boolean;
  isFetchingQuotes: boolean;
  isFetchingMoreQuotes: boolean;
  hasFetchingQuotesFailed: boolean;
  hasFetchingMoreQuotesFailed: boolean;
  isBasketUpdating: boolean;
  updateBasketError: string | null;
  /**
   * Raised by opening a purchase, redeeming a voucher or navigating to the checkout; lowered when
   * the purchase is cancelled or completed, the redeeming ends, a payment finishes or the order is
   * left open.
   */
  isPurchaseActive: boolean;
  /** Tells a purchase from the one before, whose screens may still be open. */
  purchaseNumber: number;
  goBackTo: string | null;
  /** To choose from, before the purchase of a planned trip begins. */
  passOffer: actions.PassOffer | null;
  /**
   * Replaced as a whole by each successful fetch. The basket is not adjusted to it here; the
   * basket selectors compare the two when they are read.
   */
  quotes: Quote[];
  quotesForOtherProducts: OtherProductQuote[];
  isFetchingQuotesForOtherProducts: boolean;
  hasFetchingQuotesForOtherProductsFailed: boolean;
  stalloLocations: TicketingLocation[];
  isFetchingStalloLocations: boolean;
  hasFetchingStalloLocationsFailed: boolean;
  stalloQuotes: Quote[];
  isFetchingStalloQuotes: boolean;
  hasFechingStalloQuotesFailed: boolean;
  /** The chosen car-park quote still waits to be put into the basket. */
  isReadyToAddOtherProductBasket: boolean;
  quotesRequiredForStalloBasket: Quote | null;
  /**
   * Dropped when the traveller's cards load without it, or fail to load.
   */
  selectedKolvoCard: string | null;
  /** Newest first. */
  suggestedParking: TicketingLocation[];
  /** Whose card and car parks these are. */
  travellerId: string | null;
};

/**
 * Also the base of every new purchase: a field added here is reset by initTicketPurchase unless
 * that case carries it over by name, as it does with suggestedParking and travellerId.
 */
export const initialState: TicketingPurchaseState = {
  basket: [],
  departure: null,
  destination: null,
  travelClass: 'SECOND',
  date: null,
  returnDate: null,
  itinerary: 'SINGLE',
  orderId: null,
  hasAcceptedTermsAndConditions: false,
  hasBeenUpgradedToFirstClass: false,
  isLoadingCheckout: false,
  isFetchingQuotes: false,
  isFetchingMoreQuotes: false,
  hasFetchingQuotesFailed: false,
  hasFetchingMoreQuotesFailed: false,
  isBasketUpdating: false,
  updateBasketError: null,
  isPurchaseActive: false,
  purchaseNumber: 0,
  goBackTo: null,
  passOffer: null,
  quotes: [],
  quotesForOtherProducts: [],
  isFetchingQuotesForOtherProducts: false,
  hasFetchingQuotesForOtherProductsFailed: false,
  stalloLocations: [],
  isFetchingStalloLocations: false,
  hasFetchingStalloLocationsFailed: false,
  stalloQuotes: [],
  isFetchingStalloQuotes: false,
  hasFechingStalloQuotesFailed: false,
  isReadyToAddOtherProductBasket: false,
  quotesRequiredForStalloBasket: null,
  selectedKolvoCard: null,
  suggestedParking: [],
  travellerId: null,
};

/**
 * The fields that outlast a restart, each with the check for its stored value: a text or null for
 * the card, and for the car parks a list whose members have a text as id and name. The traveller's
 * id is not among them, as it is read from the restored profile.
 */
export const keptOfPurchase: Kept<TicketingPurchaseState> = {
  selectedKolvoCard: personal(whole(orNull(isText))),
  suggestedParking: personal(whole(isListOf(hasMembers<TicketingLocation>({ id: isText, name: isText })))),
};

/**
 * A fourth car park pushes out the one added first.
 */
const MAX_SUGGESTIONS = 3;

/**
 * Shared by logout and by a login over another traveller, so that both forget the same fields. A
 * new field that belongs to a person has to be added here too.
 */
const nothingPersonal = { selectedKolvoCard: null, suggestedParking: initialState.suggestedParking };

/**
 * The check for a router action comes first, since other actions have no route name. Only a
 * NAVIGATE to the checkout counts, not other router actions that may lead there.
 */
const opensCheckout = (action: Action): action is Action =>
  isRouterAction(action) &&
  action.type === 'Navigation/NAVIGATE' &&
  action.routeName === TicketingRoutes.Checkout;

/**
 * For cases whose new values are fixed; those that need the payload or the earlier state are
 * written out.
 */
const set = setterOf<TicketingPurchaseState>();

/** The one purchase in progress. */
export const ticketingReducer = createReducer(initialState, (builder) =>
  withOfferCases(builder)
    .addCase(
      actions.initTicketPurchase,
      ({ suggestedParking, travellerId, purchaseNumber }, { payload }) => ({
        ...initialState,
        travelClass: payload.travelClass || 'SECOND',
        itinerary: payload.itinerary || 'SINGLE',
        date: payload.travelDate || null,
        returnDate: payload.returnDate || null,
        departure: payload.departure ?? null,
        destination: payload.destination ?? null,
        goBackTo: payload.goBackTo || 'Purchases',
        isPurchaseActive: true,
        purchaseNumber: purchaseNumber + 1,
        // The list of products opens loading.
        isFetchingQuotes: true,
        suggestedParking,
        travellerId,
      }),
    )
    .addCase(actions.cancelPurchase, set({ isPurchaseActive: false, goBackTo: null }))
    .addCase(actions.completePurchase, set({ isPurchaseActive: false, basket: [] }))
    .addCase(actions.redeemVoucherStart, set({ isPurchaseActive: true }))
    .addCase(actions.redeemVoucherEnd, set({ isPurchaseActive: false }))
    .addCase(actions.resetPurchasePreferences, ({ departure, destination, travellerId }) => ({
      ...initialState,
      departure,
      destination,
      travellerId,
    }))

    .addCase(actions.offerPasses, (state, { payload }) => ({ ...state, passOffer: payload }))
    .addCase(actions.choosePass, set({ passOffer: null }))

    .addCase(actions.setTicketPreferences, (state, { payload }) => {
      // Compared before the payload is merged, while the state still has the old class. FIRST to
      // SECOND is a downgrade; a payload that names no class is not.
      const isDowngrade = state.travelClass === 'FIRST' && payload.travelClass === 'SECOND';
      const hasBeenUpgradedToFirstClass = state.hasBeenUpgradedToFirstClass && !isDowngrade;
      return { ...state, ...payload, hasBeenUpgradedToFirstClass };
    })
    .addCase(actions.setTicketPreferenceDate, (state, { payload }) => {
      // The action names the field to write. Nothing here compares the two dates: a return before
      // the travel date is stored as it is, and getReturnDate raises it when it is read.
      state[payload.type] = payload.value;
    })
    .addCase(actions.setTicketTravelClass, (state, { payload }) => {
      state.travelClass = payload;
    })
    .addCase(actions.togglePurchaseTermsAndConditions, (state) => {
      state.hasAcceptedTermsAndConditions = !state.hasAcceptedTermsAndConditions;
    })

    .addCase(actions.setTicketsDepartureAndDestination, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(actions.resetDepartureAndDestination, set({ departure: null, destination: null }))
    .addCase(actions.switchLocation, (state) => ({
      ...state,
      departure: state.destination,
      destination: state.departure,
    }))
    .addCase(actions.setTicketLocationByType, (state, { payload: { locationType, location } }) => ({
      ...state,
      [locationType === 'DEPARTURE' ? 'departure' : 'destination']: location,
    }))

    .addCase(actions.setBasket, (state, { payload }) => ({ ...state, basket: payload }))
    .addCase(actions.resetBasket, set({ basket: [] }))
    // A checkout holds either tickets or uses of vouchers.
    .addCase(updateTrivoVoucherBasket, set({ basket: [] }))
    .addCase(actions.updateBasket, set({ isBasketUpdating: true, updateBasketError: null }))
    .addCase(actions.updateBasketSuccess, set({ isBasketUpdating: false, updateBasketError: null }))
    .addCase(actions.updateBasketFailure, (state, { error }) => ({
      ...state,
      isBasketUpdating: false,
      updateBasketError: error.message,
    }))

    .addCase(
      actions.addToOtherProductBasketPending,
      set({ isReadyToAddOtherProductBasket: false, quotesRequiredForStalloBasket: null }),
    )
    .addCase(actions.addToOtherProductBasketSuccess, (state, { payload }) => ({
      ...state,
      isReadyToAddOtherProductBasket: true,
      quotesRequiredForStalloBasket: payload.stalloQuote,
    }))
    .addCase(actions.resetAddToOtherProductBasket, set({ isReadyToAddOtherProductBasket: false }))
    .addCase(actions.addSuggestedParkings, (state, { payload }) => {
      // Lower case on both sides makes Aldo and ALDO the same car park.
      const chosen = payload.name.toLocaleLowerCase();
      // Handing back the same state keeps the list's order and its reference, so selectors that
      // depend on it do not recompute.
      if (state.suggestedParking.some(({ name }) => name.toLocaleLowerCase() === chosen)) return state;
      return { ...state, suggestedParking: [payload, ...state.suggestedParking].slice(0, MAX_SUGGESTIONS) };
    })

    .addCase(actions.updateKolvoCard, (state, { payload }) => {
      state.selectedKolvoCard = payload.selectedKolvoCard;
    })
    .addCase(loadTravelerCardsSuccess, (state, { payload: cards }) => {
      // An empty list of cards drops any choice. With nothing chosen, the assignment changes
      // nothing.
      if (!cards.some(({ cardNumber }) => cardNumber === state.selectedKolvoCard))
        state.selectedKolvoCard = null;
    })
    .addCase(loadTravelerCardsFail, (state) => {
      // Without a list the chosen card cannot be confirmed, so it has to be chosen again.
      state.selectedKolvoCard = null;
    })

    .addCase(actions.checkoutPending, set({ isLoadingCheckout: true }))
    .addCase(actions.checkoutSuccess, set({ isLoadingCheckout: false }))
    .addCase(actions.checkoutFailure, set({ isLoadingCheckout: false }))
    .addCase(
      actions.resetCheckoutErrors,
      set({ updateBasketError: null, isLoadingCheckout: false, isBasketUpdating: false }),
    )
    .addCase(createOrderSuccess, (state, { payload }) => {
      // An order that comes with usageAgreements is not remembered. The order updates below then
      // find no match and leave the basket alone.
      state.orderId = payload.usageAgreements ? null : payload.order.id;
    })
    .addCase(actions.setOrderId, (state, { payload }) => {
      state.orderId = payload.orderId;
    })
    .addCase(continuePayment, (state, { payload }) => {
      // A payment that comes to nothing ends on the checkout, and another order's basket may be paid already.
      if (state.orderId !== payload.orderId) state.basket = [];
    })
    // "Try Again" needs the basket, until it is known to be paid.
    .addCase(completePayment, (state, { payload: { payment } }) => {
      // Ends the purchase whatever the payment's status; going back to the checkout raises the
      // flag again through opensCheckout.
      state.isPurchaseActive = false;
      // A payment that is still being captured leaves the basket full. It is emptied later, when
      // an order update reports this order as ready.
      if (isPaymentCompleted(payment)) state.basket = [];
    })
    .addCase(leaveOrderOpen, set({ isLoadingCheckout: false, isPurchaseActive: false }))

    .addCase(loginSuccess, (state, { payload: { user } }) => {
      // Somebody may sign in over another traveller, who never signed out.
      if (state.travellerId && state.travellerId !== user.id) Object.assign(state, nothingPersonal);
      // Set after the comparison, which needs the earlier id. When no traveller was known, the
      // choices made so far pass to the one who logs in.
      state.travellerId = user.id;
    })
    // A refused or cancelled payment has ended the purchase too, but the traveller may try again.
    .addMatcher(opensCheckout, set({ isPurchaseActive: true }))
    .addMatcher(isAnyOf(syncOrderSuccess, syncOrdersSuccess), (state, { payload }) => {
      // One action brings a single order and the other a list; from here both are handled as a
      // list.
      const orders = 'order' in payload ? [payload.order] : payload.orders;
      // A new purchase starts with a null orderId, so an earlier order that becomes ready now
      // cannot empty the new basket.
      if (orders.some((order) => order.id === state.orderId && isOrderReady(order))) state.basket = [];
    })
    .addMatcher(isAnyOf(restore, catchUp), (state, { payload }) => {
      // Restored data may lack a profile or hold something else in its place, so the id is read
      // step by step, and one that cannot be read leaves the present id standing. Without this, a
      // login after a restart would have nothing to compare with and would hand one traveller's
      // card to another.
      state.travellerId = readText(readFields(payload?.profile?.user).id) ?? state.travellerId;
    })
    .addMatcher(hasLoggedOut, set({ ...nothingPersonal, travellerId: null })),
);
