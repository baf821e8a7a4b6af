import { put, select } from 'typed-redux-saga';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { getMostRecentPurchasesByProductId } from '@/features/Purchases/state/purchases/selectors';
import { salesApi } from '@/features/Sales/api/salesApi';
import { toDateString } from '@/utils/dates/format';
import {
  fetchMoreQuotesFailure,
  fetchMoreQuotesSuccess,
  fetchQuotesFailure,
  fetchQuotesForOtherProductsFailure,
  fetchQuotesForOtherProductsSuccess,
  type fetchQuotesStart,
  fetchQuotesSuccess,
  updateBasket,
} from '../state/actions';
import { getDate, getDepartureId, getDestinationId, getItinerary, getReturnDate } from '../state/selectors';
import { askForOffers, failedBy } from './askForOffers';

/** The quotes for the chosen route and days, in both classes. */
export function* requestQuotes({ selection }: { selection: boolean }) {
  const isRoundTrip = (yield* select(getItinerary)) === 'ROUNDTRIP';
  const birthDateUser = (yield* select(getSignedInUser))?.birthdate;
  const request = {
    departureId: yield* select(getDepartureId),
    destinationId: yield* select(getDestinationId),
    travelDate: toDateString(yield* select(getDate)),
    ...(isRoundTrip && { returnDate: toDateString(yield* select(getReturnDate)) }),
    ...(birthDateUser && { birthDateUser }),
    lastPurchasesUser: yield* select(getMostRecentPurchasesByProductId),
    selection,
  };
  return yield* askForOffers((language, user) => salesApi.quotes({ language, ...request }, user));
}

export function* fetchQuotesSaga({ payload }: ReturnType<typeof fetchQuotesStart>) {
  try {
    const quotes = yield* requestQuotes({ selection: payload.useSelection });
    yield* put(fetchQuotesSuccess({ quotes }));
    yield* put(updateBasket(quotes));
  } catch (failure) {
    yield* put(fetchQuotesFailure(failedBy(failure)));
  }
}

export function* fetchMoreQuotesSaga() {
  try {
    const quotes = yield* requestQuotes({ selection: false });
    yield* put(fetchMoreQuotesSuccess({ quotes }));
    yield* put(updateBasket(quotes));
  } catch (failure) {
    yield* put(fetchMoreQuotesFailure(failedBy(failure)));
  }
}

export const requestQuotesForOtherProducts = () =>
  askForOffers((language, user) => salesApi.quotesForOtherProducts({ language }, user));

export function* fetchQuotesForOtherProductsSaga() {
  try {
    const quotesForOtherProductTypes = yield* requestQuotesForOtherProducts();
    yield* put(fetchQuotesForOtherProductsSuccess({ quotesForOtherProductTypes }));
  } catch (failure) {
    yield* put(fetchQuotesForOtherProductsFailure(failedBy(failure)));
  }
}
