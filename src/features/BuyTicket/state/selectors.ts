/*
 * Gives screens and other selectors their access to the purchase slice, so that they need not know
 * its field names. Plain fields are handed out as stored, while dates are corrected on reading:
 * the slice may hold a day that has passed, and the corrected selectors move it up to today.
 * Selectors that build an object or a list are memoised, because a fresh reference at every call
 * would make subscribers render again without a change.
 */
import { createSelector } from '@reduxjs/toolkit';
import { PurchasesRoutes } from '@/navigation/routeNames';
import { isRouteOpen } from '@/navigation/selectors';
import type { RootState } from '@/store/state';
import { type Instant, startOfToday } from '@/utils/dates/date';
import { byText } from '@/utils/text';

/* What the slice holds. What is bought, and for how much, is worked out in basketSelectors.ts. */

export const getTicketingPurchaseReducer = (state: RootState) => state.purchase;

/** From the start of a purchase until it is completed or cancelled. */
export const isPurchasing = (state: RootState) => state.purchase.isPurchaseActive;
/** A link can lead out of a purchase without ending it. */
export const isPurchaseOpen = (state: RootState) =>
  isPurchasing(state) && isRouteOpen(state, PurchasesRoutes.NewPurchase);
/**
 * Goes up by one with each initTicketPurchase, so a screen that remembers the number it opened
 * with can tell that another purchase has begun since.
 */
export const getPurchaseNumber = (state: RootState) => state.purchase.purchaseNumber;
/**
 * Null once a purchase is cancelled; a new one falls back to the purchases screen when it names
 * none.
 */
export const goBackToScreen = (state: RootState) => state.purchase.goBackTo;
export const getPassOffer = (state: RootState) => state.purchase.passOffer;

export const getTicketsClass = (state: RootState) => state.purchase.travelClass;
export const getItinerary = (state: RootState) => state.purchase.itinerary;

/**
 * As stored: null without a choice, and possibly a day that has passed. Use getDate where a valid
 * travel day is needed.
 */
export const getRawTravelDate = (state: RootState) => state.purchase.date;
export const getRawReturnDate = (state: RootState) => state.purchase.returnDate;
/**
 * Recomputed only when one of the stored dates changes, not when the day does.
 */
export const getRawDate = createSelector(getRawTravelDate, getRawReturnDate, (date, returnDate) => ({
  date,
  returnDate,
}));

/** The chosen day, unless it has passed: then, and without a choice, today. Asks the clock at every call. */
export const getDate = (state: RootState): Instant => Math.max(getRawTravelDate(state) || 0, startOfToday());

/** Never before the travel date. */
export const getReturnDate = (state: RootState): Instant =>
  Math.max(getRawReturnDate(state) || 0, getDate(state));

/**
 * Null until one is chosen. While it is missing, getDestinationId gives no id either, even if a
 * destination is set.
 */
export const getDepartureLocation = (state: RootState) => state.purchase.departure;
export const getDestinationLocation = (state: RootState) => state.purchase.destination;
export const getLocations = createSelector(
  getDepartureLocation,
  getDestinationLocation,
  (departure, destination) => ({ departure, destination }),
);
export const getDepartureId = (state: RootState) => getDepartureLocation(state)?.id ?? '';
/** Empty without a departure. */
export const getDestinationId = (state: RootState) =>
  (getDepartureLocation(state) && getDestinationLocation(state)?.id) ?? '';

/**
 * Still the earlier list while a new one loads, so read it together with getIsFetchingQuotes.
 */
export const getQuotes = (state: RootState) => state.purchase.quotes;
export const getIsFetchingQuotes = (state: RootState) => state.purchase.isFetchingQuotes;
export const getFetchingQuotesFailed = (state: RootState) => state.purchase.hasFetchingQuotesFailed;
export const getIsFetchingMoreQuotes = (state: RootState) => state.purchase.isFetchingMoreQuotes;
/**
 * Unlike a failed first fetch, this leaves quotes to show: the list is merely shorter than was
 * asked for.
 */
export const getFetchingMoreQuotesFailed = (state: RootState) => state.purchase.hasFetchingMoreQuotesFailed;

export const getQuotesForOtherProducts = (state: RootState) => state.purchase.quotesForOtherProducts;
export const getIsFetchingQuotesForOtherProducts = (state: RootState) =>
  state.purchase.isFetchingQuotesForOtherProducts;
export const getFetchingQuotesForOtherProductsFailed = (state: RootState) =>
  state.purchase.hasFetchingQuotesForOtherProductsFailed;

export const getStalloLocations = (state: RootState) => state.purchase.stalloLocations;
/**
 * Sorts a copy, because sort works in place and the slice's own list must not change.
 */
export const stalloLocationsAlphabetical = createSelector(getStalloLocations, (carParks) =>
  [...carParks].sort(byText(({ name }) => name)),
);
export const getIsFetchingStalloLocations = (state: RootState) => state.purchase.isFetchingStalloLocations;
export const getFetchingStalloLocationsFailed = (state: RootState) =>
  state.purchase.hasFetchingStalloLocationsFailed;
/**
 * At most three. They outlast the purchase in which they were added.
 */
export const getSuggestedParking = (state: RootState) => state.purchase.suggestedParking;

/**
 * Kept apart from the ticket quotes; getItemsOnOffer needs both lists to decide which basket items
 * still have a quote.
 */
export const getStalloQuotes = (state: RootState) => state.purchase.stalloQuotes;
export const getIsFetchingStalloQuotes = (state: RootState) => state.purchase.isFetchingStalloQuotes;
export const getFetchingStalloQuotesFailed = (state: RootState) =>
  state.purchase.hasFechingStalloQuotesFailed;
/** The car-park quote that was chosen for the basket. */
export const getStalloQuote = (state: RootState) => state.purchase.quotesRequiredForStalloBasket;
/**
 * Read this rather than the presence of a quote: resetAddToOtherProductBasket lowers the flag but
 * leaves the quote in the slice.
 */
export const isReadyToAddBasket = (state: RootState) => state.purchase.isReadyToAddOtherProductBasket;
/**
 * The choice alone, which need not fit what is bought; getKolvoCardNumber weighs it against the
 * fitting cards.
 */
export const getSelectedKolvoCard = (state: RootState) => state.purchase.selectedKolvoCard;

/** All that was chosen, also what is no longer on offer. */
export const getBasket = (state: RootState) => state.purchase.basket;
export const isUpdatingBasketStatus = (state: RootState) => state.purchase.isBasketUpdating;
/**
 * The message of the last failed update, null again as soon as another update starts or the
 * checkout errors are reset.
 */
export const updateBasketErrorMessage = (state: RootState) => state.purchase.updateBasketError;

/**
 * Null before an order is created, and also after one that came with usageAgreements.
 */
export const getCurrentOrderId = (state: RootState) => state.purchase.orderId;
export const isLoadingCheckout = (state: RootState) => state.purchase.isLoadingCheckout;
export const hasAcceptedTermsAndConditions = (state: RootState) =>
  state.purchase.hasAcceptedTermsAndConditions;
export const hasBeenUpgradedToFirstClass = (state: RootState) => state.purchase.hasBeenUpgradedToFirstClass;
