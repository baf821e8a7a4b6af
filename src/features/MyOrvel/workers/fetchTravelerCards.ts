import { isAnyOf } from '@reduxjs/toolkit';
import { delay, put, select, take } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { fetchTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherActions';
import { isRouterAction } from '@/navigation/actions';
import { PurchasesRoutes, TicketingRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { isOnline } from '@/store/app/actions';
import { countsAsAsked } from '@/store/app/selectors';
import { profileApi } from '../api/profileApi';
import type { TravelerCard } from '../records';
import {
  loadTravelerCardsFail,
  loadTravelerCardsStart,
  loadTravelerCardsSuccess,
} from '../state/profile/actions';
import { getTravelCardsStatus, isAuthenticated } from '../state/profile/selectors';
import { askAsCustomer } from './askAsCustomer';

/** What the traveller is waiting for after a start or a login goes first. */
const PAUSE_MS = 3000;

/** The offers of vouchers and the car parks, which ask whoever has no card for one. */
const routes: readonly string[] = [
  PurchasesRoutes.PurchasesOverView,
  TicketingRoutes.ProductSelection,
  TicketingRoutes.Checkout,
];

function* untilCardsMatter() {
  do yield* take(isAnyOf(isRouterAction, fetchTrivoIVouchers, isOnline));
  while (!routes.includes((yield* select(getActiveRoute)).routeName));
}

/** Answers whether the service did. */
function* loadCards() {
  yield* put(loadTravelerCardsStart());
  let cards: TravelerCard[] | undefined;
  try {
    const result = yield* askAsCustomer(({ user, jwt }) => profileApi.getUserTravelerCards(user.id, jwt), {
      type: ErrorTypes.TRAVELING_CARDS_FETCH_ERROR,
      timeoutMs: getTicketingRequestTimeout(),
      showLoginNeededAlert: false,
    });
    if (result?.success) cards = result.data.travelerCards;
  } catch {
    // As without an answer.
  }
  yield* put(cards ? loadTravelerCardsSuccess(cards) : loadTravelerCardsFail());
  return cards !== undefined;
}

/**
 * Work in the background: when it fails, the cards that are held stay, and nobody is told. Whoever has none by then
 * has them asked for again where it matters.
 */
export function* fetchTravelerCards() {
  yield* delay(PAUSE_MS);
  // A visitor has nothing to load or to save, and asking for their token would be reported as a fault.
  while (yield* select(isAuthenticated)) {
    const askedAt = Date.now();
    if ((yield* loadCards()) || (yield* select(getTravelCardsStatus))) return;
    // A connection that came back meanwhile does not say so again.
    if (yield* select(countsAsAsked, askedAt)) yield* untilCardsMatter();
  }
  yield* put(loadTravelerCardsFail());
}
