import type { PayloadAction } from '@reduxjs/toolkit';
import { join, put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { StationsRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { showToast } from '@/store/app/actions';
import type { BoardRequest, Dac, StationBoardEntry } from '../records';
import { awaitedTrains, mergeTrains, renewTrains, trainsFrom } from '../rules/board';
import * as actions from '../state/actions';
import { getBoard } from '../state/selectors';
import { askForBoard, askForNews, askForPage } from './askBoard';

const type = ErrorTypes.RP_SEARCH_LOCATION_ERROR;

const boards = {
  DEPARTURES: {
    succeed: (answer: actions.BoardAnswer, departures: readonly StationBoardEntry[]) =>
      actions.stationDepartureFetchSuccess({ ...answer, departures }),
    fail: actions.stationDepartureFetchFail,
  },
  ARRIVALS: {
    succeed: (answer: actions.BoardAnswer, arrivals: readonly StationBoardEntry[]) =>
      actions.stationArrivalsFetchSuccess({ ...answer, arrivals }),
    fail: actions.stationArrivalFetchFail,
  },
} as const;

function* isInSight() {
  return (yield* select(getActiveRoute)).routeName === StationsRoutes.StationsSearchResult;
}

/** A board without trains says it in their place, and who has left the board need not be told. */
function* showFailureToast(dac: Dac, { UicCode }: BoardRequest) {
  const board = yield* select(getBoard, dac, UicCode);
  const showsTrains = board?.entries && board.entries.length > 0;
  if (showsTrains && (yield* isInSight()))
    yield* put(showToast({ text: translate('stations.errors.stationDetailFetch') }));
}

/** What the service says, the trains that the board then holds, and the search for late ones, which may go on. */
function* askForTrains(dac: Dac, asked: BoardRequest) {
  const board = yield* select(getBoard, dac, asked.UicCode);
  const held = board?.entries ?? [];
  if (asked.byItself && awaitedTrains(Date.now(), held, dac).length > 0) {
    const { entries, ...stamps } = yield* askForNews(dac, asked, held, board ?? {});
    return { stamps, trains: renewTrains(held, entries, dac, Math.max(Date.now(), asked.fromDate)) };
  }
  if (asked.isLaterPage) {
    const { entries, ...stamps } = yield* askForPage(dac, asked, held);
    return { stamps, trains: mergeTrains(held, entries, dac, true) };
  }
  const { entries, late, search, ...stamps } = yield* askForBoard(dac, asked, held);
  const boardWith = (lateOnes: readonly StationBoardEntry[]) =>
    trainsFrom(asked.fromDate, mergeTrains(held, [...lateOnes, ...entries], dac), dac);
  return { stamps, search, boardWith, trains: boardWith(late) };
}

function* fetchBoard(dac: Dac, asked: BoardRequest) {
  const { succeed, fail } = boards[dac];
  try {
    if (!asked.UicCode) throw new Error('You need to provide UicCode as payload !!!');
    const { stamps, trains, search, boardWith } = yield* askForTrains(dac, asked);
    const answer = { ...asked, ...stamps, heardAt: Date.now() };
    const lacksLateTrains = search?.isRunning();
    yield* put(succeed({ ...answer, lacksLateTrains }, trains));
    if (!search || !lacksLateTrains) return;
    const late = yield* join(search);
    // A list that is out of sight would not keep the traveller's place: there the next renewal brings them.
    if (yield* isInSight()) yield* put(succeed(answer, boardWith(late)));
  } catch (failure) {
    yield* put(fail(toOrvelError(failure, type)));
    if (!asked.byItself) yield* showFailureToast(dac, asked);
  }
}

export function* fetchDeparturesSaga({ payload }: PayloadAction<BoardRequest>) {
  yield* fetchBoard('DEPARTURES', payload);
}

export function* fetchArrivalsSaga({ payload }: PayloadAction<BoardRequest>) {
  yield* fetchBoard('ARRIVALS', payload);
}
