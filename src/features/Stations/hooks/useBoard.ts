import { useCallback, useEffect, useMemo, useRef } from 'react';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useFreshTimes } from '@/store/useFreshTimes';
import type { Instant } from '@/utils/dates/date';
import { atAnyTime } from '@/utils/freshness';
import type { BoardRequest, Dac, Station, StationBoardEntry } from '../records';
import {
  awaitedTrains,
  getNewStart,
  getTimeOfNewsOf,
  isInThePast,
  startOfLaterPage,
  type TrainsInSight,
  trainsFrom,
} from '../rules/board';
import {
  stationArrivalFetch,
  stationBoardGoOn,
  stationDepartureFetch,
  stationResultClear,
} from '../state/actions';
import { getBoard } from '../state/selectors';

const requests = { DEPARTURES: stationDepartureFetch, ARRIVALS: stationArrivalFetch };

/** In minutes. An old board would pass for the present one. */
const [FRESH, OLD] = [1, 180];

const noTrains: readonly StationBoardEntry[] = [];

/** One board of a station, asked for as it opens and kept fresh while it is in sight, and the ways to ask again. */
export function useBoard(dac: Dac, UicCode: Station['extId'], firstStart: Instant, openedAt: Instant) {
  const dispatch = useAppDispatch();
  const board = useAppSelector((state) => getBoard(state, dac, UicCode));
  const { startTime = firstStart, pending = 'start', error = null, heardAt, askedAt = 0 } = board ?? {};
  const trains = board?.entries ?? noTrains;
  const inSight = useRef<TrainsInSight>({ keys: [], since: 0 });

  const askFrom = useCallback(
    (fromDate: Instant, others?: Partial<BoardRequest>) => {
      dispatch(requests[dac]({ UicCode, fromDate, askedAt: Date.now(), ...others }));
    },
    [dac, UicCode, dispatch],
  );
  useEffect(() => askFrom(firstStart), [askFrom, firstStart]);

  const startAt = (time: Instant) => {
    dispatch(stationResultClear(dac));
    askFrom(time);
  };

  // What the traveller has asked for comes first.
  const held = pending ? null : board;
  const newStart = () => getNewStart(startTime, askedAt, Date.now());
  useFreshTimes(held && { heardAt: askedAt, timeOfNews: atAnyTime }, OLD, () => startAt(newStart()));

  // A link can lead to trains that have gone by then. They stay: only what goes later makes way for those to come.
  const wereToCome = trainsFrom(openedAt, trains, dac);
  const isOfThePast = startTime < openedAt && wereToCome.length === 0;
  const restart = () => (isOfThePast ? startTime : newStart());
  // A board without a train to come begins anew, and so does one that has never come.
  const isOver = () => awaitedTrains(Date.now(), trains, dac).length === 0;
  const timeOfNews = isOver() ? atAnyTime : getTimeOfNewsOf(trains, dac);
  const isSettled = isOfThePast && heardAt !== undefined;
  useFreshTimes(held && !isSettled ? { ...held, timeOfNews } : null, FRESH, () =>
    askFrom(isOver() ? restart() : startTime, { byItself: true }),
  );

  // Who comes back after an hour wants the trains to come; who has just scrolled back, those that have gone.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only an answer tells what has gone.
  useEffect(() => {
    const now = Date.now();
    const toCome = trainsFrom(now, trains, dac);
    if (toCome.length > 0 && isInThePast(wereToCome, inSight.current, dac, now))
      dispatch(stationBoardGoOn({ dac, startTime: now, entries: toCome }));
  }, [heardAt]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what the app renews by itself is no answer to the traveller.
  const answer = useMemo(() => (pending || error ? null : trains), [pending, trains.length === 0]);

  return {
    startTime,
    trains,
    answer,
    inSight,
    pending,
    heardAt,
    hasFailed: error !== null,
    isOld: Boolean(board?.failures) && trains.length > 0,
    refresh: () => askFrom(Date.now()),
    retry: () => askFrom(restart()),
    showLater: () => askFrom(startOfLaterPage(startTime, trains, dac), { isLaterPage: true }),
    startAt,
  };
}
