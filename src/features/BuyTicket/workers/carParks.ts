import { put } from 'typed-redux-saga';
import { salesApi } from '../api/salesApi';
import {
  type fetchStalloLocations,
  fetchStalloLocationsFailure,
  fetchStalloLocationsSuccess,
  type fetchStalloQuotes,
  fetchStalloQuotesFailure,
  fetchStalloQuotesSuccess,
} from '../state/actions';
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
