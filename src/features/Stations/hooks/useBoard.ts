import { useCallback, useEffect, useEffectEvent, useMemo } from 'react';
import { appState } from '@/platform/appState';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { Instant } from '@/utils/dates/date';
import type { Dac, Station } from '../records';
import { getNewStart, startOfLaterPage, trainsFrom } from '../rules/board';
import { stationArrivalFetch, stationDepartureFetch, stationResultClear } from '../state/actions';
import { getBoard } from '../state/selectors';

const requests = { DEPARTURES: stationDepartureFetch, ARRIVALS: stationArrivalFetch };

/** One board of a station, asked for as it opens, and the ways to ask again. */
export function useBoard(dac: Dac, UicCode: Station['extId'], firstStart: Instant) {
  const dispatch = useAppDispatch();
  const board = useAppSelector((state) => getBoard(state, dac, UicCode));
  const { startTime = firstStart, entries = null, pending = 'start', error = null } = board ?? {};
  const trains = useMemo(() => trainsFrom(startTime, entries ?? [], dac), [startTime, entries, dac]);

  const askFrom = useCallback(
    (fromDate: Instant, isLaterPage = false) => {
      dispatch(requests[dac]({ UicCode, fromDate, askedAt: Date.now(), isLaterPage }));
    },
    [dac, UicCode, dispatch],
  );
  useEffect(() => askFrom(firstStart), [askFrom, firstStart]);

  const startAt = (time: Instant) => {
    dispatch(stationResultClear(dac));
    askFrom(time);
  };

  const comeBack = useEffectEvent(() => {
    const newStart = board?.askedAt && getNewStart(startTime, board.askedAt, Date.now());
    if (newStart) startAt(newStart);
  });
  useEffect(() => appState.onChange((status) => status === 'active' && comeBack()), []);

  return {
    startTime,
    trains,
    pending,
    hasFailed: error !== null,
    refresh: () => askFrom(Date.now()),
    retry: () => askFrom(startTime),
    showLater: () => askFrom(startOfLaterPage(startTime, trains, dac), true),
    startAt,
  };
}
