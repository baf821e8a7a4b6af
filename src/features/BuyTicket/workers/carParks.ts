/*
 * Asks the sales service for car parks and their quotes, and brings those in the basket up to
 * date. The two fetching sagas turn an answer or a failure into an action for the store. Renewal
 * uses the same request for quotes but writes straight to the basket and leaves the fetched quotes
 * in the store alone.
 */
import { put, select } from 'typed-redux-saga';
import { salesApi } from '@/features/Sales/api/salesApi';
import { unique } from '@/utils/list';
import { withCarParkRenewed } from '../rules/basket';
import { isCarPark } from '../rules/quotes';
import {
  type fetchStalloLocations,
  fetchStalloLocationsFailure,
  fetchStalloLocationsSuccess,
  type fetchStalloQuotes,
  fetchStalloQuotesFailure,
  fetchStalloQuotesSuccess,
  setBasket,
} from '../state/actions';
import { getBasket } from '../state/selectors';
import { askForOffers, failedBy } from './askForOffers';

export const requestStalloLocations = (startDate: string) =>
  askForOffers((language, user) => salesApi.getStalloLocations({ language, startDate }, user));

export function* fetchStalloLocationsSaga({ payload }: ReturnType<typeof fetchStalloLocations>) {
  try {
    const stalloLocations = yield* requestStalloLocations(payload.startDate);
    yield* put(fetchStalloLocationsSuccess({ stalloLocations }));
  } catch (failure) {
    yield* put(fetchStalloLocationsFailure(failedBy(failure)));
  }
}

export const requestStalloQuotes = ({ locationId, startDate }: { locationId: string; startDate: string }) =>
  askForOffers((language, user) => salesApi.getStalloQuotes({ language, locationId, startDate }, user));

export function* fetchStalloQuotesSaga({ payload }: ReturnType<typeof fetchStalloQuotes>) {
  try {
    const stalloQuotes = yield* requestStalloQuotes(payload);
    yield* put(fetchStalloQuotesSuccess({ stalloQuotes }));
  } catch (failure) {
    yield* put(fetchStalloQuotesFailure(failedBy(failure)));
  }
}

/** The service refuses one whose price has changed, or that is full since. */
export function* renewCarParksSaga() {
  const chosen = (yield* select(getBasket)).map(({ quote }) => quote).filter(isCarPark);
  // Items that share one quote are asked for once. The list was taken before the loop, so changes
  // to the basket meanwhile don't disturb it.
  for (const quote of chosen.filter(unique)) {
    const { departureId: locationId = '', travelDate: startDate = '' } = quote;
    try {
      const quotes = yield* requestStalloQuotes({ locationId, startDate });
      // The basket is read again after the answer, because an earlier round or the traveller may
      // have changed it during the wait. Writing back the first copy would undo that.
      yield* put(setBasket(withCarParkRenewed(yield* select(getBasket), quote, quotes)));
    } catch {
      // The old price stays, and is refused again.
    }
  }
}
