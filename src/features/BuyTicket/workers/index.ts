/*
 * Ties the ticketing actions to the sagas that answer them, and sets how long a running one may go
 * on. With takeLatest a newer action replaces the run before it, while the checkout keeps its
 * first run. The sagas also meet through actions: a failed order makes the checkout ask for more
 * quotes, and their success restarts the wait for the day's end.
 */
import { isAnyOf } from '@reduxjs/toolkit';
import { createOrderFailure } from '@/features/Purchases/state/purchases/actions';
import { takeLatest, takeLeading } from '@/store/watch';
import {
  buyTrip,
  cancelPurchase,
  checkout,
  fetchMoreQuotesStart,
  fetchMoreQuotesSuccess,
  fetchQuotesForOtherProducts,
  fetchQuotesStart,
  fetchStalloLocations,
  fetchStalloQuotes,
  initCheckout,
  openPurchaseLink,
  setBasket,
  setTicketPreferences,
  setTicketTravelClass,
  startsAnew,
  updateBasket,
} from '../state/actions';
import { followClassSaga, updateBasketSaga } from './basket';
import { buyTripSaga } from './buyTrip';
import { fetchStalloLocationsSaga, fetchStalloQuotesSaga, renewCarParksSaga } from './carParks';
import { checkoutPurchase } from './checkout';
import { initCheckoutSaga } from './initCheckout';
import { dropPastCarParksSaga, renewQuotesSaga } from './newDay';
import { openPurchaseLinkSaga } from './purchaseLink';
import { fetchMoreQuotesSaga, fetchQuotesForOtherProductsSaga, fetchQuotesSaga } from './quotes';

/** An answer belongs to the purchase that asked for it. */
const forThisPurchase = { until: startsAnew };

/** The basket follows new quotes and the chosen class from here: no screen has to see to it. */
export function* ticketingProductsSaga() {
  // Cancelling ends this too: the saga navigates once it has its token, and a late one would pull
  // the traveller back to the checkout or login.
  yield* takeLatest(initCheckout, initCheckoutSaga, { until: isAnyOf(startsAnew, cancelPurchase) });
  // Never given up half way: a request that is out may charge a card.
  yield* takeLeading(checkout, checkoutPurchase);
  yield* takeLatest(updateBasket, updateBasketSaga);
  yield* takeLatest(fetchQuotesStart, fetchQuotesSaga, forThisPurchase);
  // More quotes extend the present list, so a fresh fetch ends the request for them.
  yield* takeLatest(fetchMoreQuotesStart, fetchMoreQuotesSaga, {
    until: isAnyOf(startsAnew, fetchQuotesStart),
  });
  yield* takeLatest(fetchQuotesForOtherProducts, fetchQuotesForOtherProductsSaga, forThisPurchase);
  yield* takeLatest(fetchStalloLocations, fetchStalloLocationsSaga, forThisPurchase);
  yield* takeLatest(fetchStalloQuotes, fetchStalloQuotesSaga, forThisPurchase);
  yield* takeLatest(createOrderFailure, renewCarParksSaga, forThisPurchase);
  yield* takeLatest(isAnyOf(setTicketPreferences, setTicketTravelClass), followClassSaga);
  // Needs no `until`: the saga waits for the list's day to pass, and stops by itself if the first
  // action after that is a new fetch or a new start.
  yield* takeLatest(isAnyOf(fetchQuotesStart, fetchMoreQuotesSuccess), renewQuotesSaga);
  // The saga ends by putting setBasket, which starts it again here: with no car park left it
  // returns at once, otherwise it waits for the next midnight.
  yield* takeLatest(setBasket, dropPastCarParksSaga);
  yield* takeLatest(openPurchaseLink, openPurchaseLinkSaga);
  yield* takeLatest(buyTrip, buyTripSaga);
}
