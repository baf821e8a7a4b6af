import { useCallback, useEffect, useRef, useState } from 'react';
import { shallowEqual } from 'react-redux';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useToday } from '@/services/clock';
import { useAppSelector, useAppStore } from '@/store/hooks';
import type { RootState } from '@/store/state';
import { toDateString } from '@/utils/dates/format';
import { fetchMoreQuotesStart, fetchQuotesStart } from '../state/actions';
import {
  getBasket,
  getDate,
  getDepartureLocation,
  getDestinationLocation,
  getFetchingMoreQuotesFailed,
  getIsFetchingQuotes,
  getItinerary,
  getQuotes,
  getReturnDate,
} from '../state/selectors';

/** All that the quotes depend on. The class does not count: they come for both. */
const getQuestion = (state: RootState) => ({
  ends: [getDepartureLocation(state)?.id, getDestinationLocation(state)?.id].join(),
  days: [
    toDateString(getDate(state)),
    getItinerary(state) === 'ROUNDTRIP' && toDateString(getReturnDate(state)),
  ].join(),
});

/** Keeps the quotes those of the route and the days that are chosen, and asks once for each choice. */
export function useQuotes({ needsAll }: { needsAll: boolean }) {
  const { dispatch, getState } = useAppStore();
  // The travel date follows the clock, and a selector that is made anew looks again.
  useToday();
  const question = useAppSelector((state) => getQuestion(state), shallowEqual);
  const departure = useAppSelector(getDepartureLocation);
  const destination = useAppSelector(getDestinationLocation);
  const locationsMatch = departure !== null && departure.id === destination?.id;
  const lacksOneEnd = !departure !== !destination;

  const [showFetchMore, setShowFetchMore] = useState(!needsAll);
  const hasMoreFailed = useAppSelector(getFetchingMoreQuotesFailed);
  useEffect(() => {
    if (hasMoreFailed) setShowFetchMore(true);
  }, [hasMoreFailed]);

  const asked = useRef<typeof question>(undefined);
  const ask = useCallback(() => {
    const state = getState();
    asked.current = getQuestion(state);
    // After a request for all has failed, the basket may hold what the short list would leave out.
    const useSelection =
      showFetchMore && !(getFetchingMoreQuotesFailed(state) && getBasket(state).length > 0);
    setShowFetchMore(useSelection);
    dispatch(fetchQuotesStart({ useSelection }));
  }, [dispatch, getState, showFetchMore]);

  useEffect(() => {
    // Half a route is no reason to ask, but passes that are on show must follow the day.
    const isOtherDay = asked.current !== undefined && asked.current.days !== question.days;
    const canWait = locationsMatch || (lacksOneEnd && !isOtherDay);
    if (!shallowEqual(asked.current, question) && !canWait) ask();
  }, [question, locationsMatch, lacksOneEnd, ask]);

  const askIfThereAreNone = useCallback(() => {
    // A purchase begins as loading, before anything was asked.
    const isUnderWay =
      shallowEqual(asked.current, getQuestion(getState())) && getIsFetchingQuotes(getState());
    if (!isUnderWay && getQuotes(getState()).length === 0) ask();
  }, [getState, ask]);

  const fetchMore = useCallback(() => {
    setShowFetchMore(false);
    dispatch(fetchMoreQuotesStart());
    eventTracking(Events.LoadMoreQuotes);
  }, [dispatch]);

  return {
    departure,
    destination,
    locationsMatch,
    ask,
    askIfThereAreNone,
    showFetchMore,
    fetchMore,
  };
}
