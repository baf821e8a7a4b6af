/*
 * Leads from a trip either to a new purchase or to the activation of a pass. It looks up the
 * stations that are sold, then the traveller's passes between them, and gives up silently if the
 * traveller navigates meanwhile. A pass that is usable when the train leaves brings a question
 * first; without one the purchase starts directly. Failures on the way, time-outs included, end in
 * one alert and a log entry.
 */
import { call, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { logOrvelError } from '@/errors/actions';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { orderPurchases } from '@/features/Purchases/rules/listOrder';
import { filterPurchasesForTab } from '@/features/Purchases/rules/lists';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import type { Trip } from '@/features/RoutePlanner/records';
import { getDepartureAndDestinationDetails, leavesStationAt } from '@/features/RoutePlanner/rules/legs';
import { getLocationsForRoute } from '@/features/Sales/api/locationsForRoute';
import { ticketingApi } from '@/features/Sales/api/ticketingApi';
import type { Receivable } from '@/features/Sales/records/orders';
import type { TicketingLocation } from '@/features/Sales/records/products';
import { receivableCanBeUsed } from '@/features/Sales/rules/validity';
import { isRouterAction, navigate } from '@/navigation/actions';
import { PurchasesRoutes, TicketingRoutes } from '@/navigation/routeNames';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime } from '@/store/inTime';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { askWhetherToUsePass, sayThatTripIsNotSold } from '../effects/tripPurchase';
import { filterActivePassesMatchingQuotes, holdsBetween } from '../rules/activePasses';
import { type buyTrip, choosePass, initTicketPurchase, offerPasses } from '../state/actions';

type Ends = { departure: TicketingLocation; destination: TicketingLocation };

const type = ErrorTypes.SALES_CHECKOUT_ERROR;
/**
 * A function, so the time limit is read from the settings for each request and not once at
 * loading.
 */
const limit = () => ({ type, timeoutMs: getTicketingRequestTimeout() });

/** Ticket sales are asked by ids without leading zeros. */
const withoutZeros = (id?: string | null) => String(Number(id));

function* findStations(trip: Trip) {
  const ends = getDepartureAndDestinationDetails(trip);
  // An id such as '00081' is sent as '81'. Without ends both ids read 'NaN', but then the request
  // below is not sent.
  const request = {
    language: yield* select(getCurrentLanguage),
    departureExtId: withoutZeros(ends?.departure.extId),
    destinationExtId: withoutZeros(ends?.destination.extId),
  };
  const user = yield* select(getSignedInUser);
  const found = ends && (yield* inTime(() => getLocationsForRoute(request, user), limit()));
  // Both ends need a name before the cast to Ends holds. Otherwise the throw leads to the same
  // alert as a failed request.
  if (found?.departure?.name && found.destination?.name) return found as Ends;
  throw new OrvelError(type, { category: ErrorCategories.INPUT_ERROR, message: 'Unknown stations' });
}

/** The passes that cover the trip, in the order of the Purchases tab. Nobody without a pass waits for the answer. */
function* findPasses({ departure, destination }: Ends, travelDate: Instant) {
  const user = yield* select(getSignedInUser);
  // One moment serves all the filters, so a pass can't end between two of them.
  const now = Date.now();
  const valid = filterPurchasesForTab(yield* select(getReceivables), 'VALID', now);
  // This first filter has no quotes yet. It narrows the list by what the device knows, and the
  // request below is spared if nothing is left.
  const passes = filterActivePassesMatchingQuotes(orderPurchases('VALID', valid, now), null, now).filter(
    holdsBetween(departure, destination),
  );
  if (!user || passes.length === 0) return [];

  const request = {
    language: yield* select(getCurrentLanguage),
    departureId: withoutZeros(departure.id),
    destinationId: withoutZeros(destination.id),
    travelDate: toDateString(travelDate),
  };
  const quotes = yield* inTime(() => ticketingApi.getPassQuotes(request, user), limit());
  return filterActivePassesMatchingQuotes(passes, quotes, now);
}

type Way = { ends: Ends; passes: Receivable[] };

/**
 * The order is fixed: the question about passes needs the ids that the stations bring.
 */
function* findWay(trip: Trip, travelDate: Instant): SagaGenerator<Way> {
  const ends = yield* findStations(trip);
  return { ends, passes: yield* findPasses(ends, travelDate) };
}

function* findWayUnlessLeft(trip: Trip, travelDate: Instant) {
  // A navigation cancels the search and leaves way undefined, which the caller takes as a reason
  // to stop, not as a failure.
  const { way } = yield* race({ way: call(findWay, trip, travelDate), hasLeft: take(isRouterAction) });
  return way;
}

/**
 * A single pass is returned at once. Several are put in the store as an offer, and the saga waits
 * for a choice or for the traveller to leave.
 */
function* pickPass(passes: readonly Receivable[], tripStart: Instant) {
  if (passes.length === 1) {
    triggerHaptic(HapticEvents.TRIP_SHOW_MODAL_MULTI_AVAILABLE);
    return passes[0];
  }
  yield* put(offerPasses({ passes, tripStart }));
  const { choice } = yield* race({ choice: take(choosePass), hasLeft: take(isRouterAction) });
  // Whoever leaves makes no choice, so the offer is withdrawn here. A choice of null is a declined
  // offer, and is returned as such.
  if (!choice) yield* put(choosePass(null));
  return choice?.payload;
}

/** Nobody who has left the trip meanwhile is drawn into a purchase. */
export function* buyTripSaga({ payload: { trip } }: ReturnType<typeof buyTrip>) {
  // The moment when the train leaves, not when the walk begins; for a trip without one, now. It
  // gives the day for the quotes and the instant at which a pass must be usable.
  const travelDate = leavesStationAt(trip) ?? Date.now();
  try {
    const way = yield* whileLoading(findWayUnlessLeft(trip, travelDate));
    if (!way) return;
    const { ends, passes } = way;
    // The quotes speak for a whole day, so a pass that ends at 00:05 still has to be ruled out for
    // a train at 00:10.
    const canUsePass = passes.some(receivableCanBeUsed(travelDate));
    const answer = canUsePass ? yield* call(askWhetherToUsePass) : 'buy';
    if (answer === 'buy') {
      // The purchase comes before the navigation, so the product screen opens on the right
      // stations and date. An answer that is neither of the two starts nothing.
      yield* put(initTicketPurchase({ goBackTo: 'App', travelDate, ...ends }));
      triggerHaptic(HapticEvents.TRIP_BUY_TICKET);
      yield* put(navigate(TicketingRoutes.ProductSelection));
    } else if (answer === 'usePass') {
      const receivable = yield* pickPass(passes, travelDate);
      if (receivable) yield* put(navigate(PurchasesRoutes.ActivateTrip, { receivable, ...ends, travelDate }));
    }
  } catch (failure) {
    sayThatTripIsNotSold();
    yield* put(logOrvelError(toOrvelError(failure, type)));
  }
}
