import type { PayloadAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { StationsRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { showToast } from '@/store/app/actions';
import type { RootState } from '@/store/state';
import type { BoardRequest, Dac, StationBoardEntry } from '../records';
import { mergeTrains, trainsFrom } from '../rules/board';
import * as actions from '../state/actions';
import { getBoard, stationArrivalEntries, stationDepartureEntries } from '../state/selectors';
import { askForBoard, askForPage } from './askBoard';

const type = ErrorTypes.RP_SEARCH_LOCATION_ERROR;

const boards = {
  DEPARTURES: {
    heldEntries: stationDepartureEntries,
    succeed: (answer: actions.BoardAnswer, departures: readonly StationBoardEntry[]) =>
      actions.stationDepartureFetchSuccess({ ...answer, departures }),
    fail: actions.stationDepartureFetchFail,
  },
  ARRIVALS: {
    heldEntries: stationArrivalEntries,
    succeed: (answer: actions.BoardAnswer, arrivals: readonly StationBoardEntry[]) =>
      actions.stationArrivalsFetchSuccess({ ...answer, arrivals }),
    fail: actions.stationArrivalFetchFail,
  },
} as const;

/** A board without trains says it in their place, and who has left the board need not be told. */
function* showFailureToast(dac: Dac, { UicCode }: BoardRequest) {
  const board = yield* select(getBoard, dac, UicCode);
  const showsTrains = board?.entries && trainsFrom(board.startTime, board.entries, dac).length > 0;
  const isInSight = (yield* select(getActiveRoute)).routeName === StationsRoutes.StationsSearchResult;
  if (showsTrains && isInSight)
    yield* put(showToast({ text: translate('stations.errors.stationDetailFetch') }));
}

function* fetchBoard(dac: Dac, asked: BoardRequest) {
  const { heldEntries, succeed, fail } = boards[dac];
  try {
    if (!asked.UicCode) throw new Error('You need to provide UicCode as payload !!!');
    const held = (yield* select((state: RootState) => heldEntries(state))) ?? [];
    const answer = yield* asked.isLaterPage ? askForPage(dac, asked) : askForBoard(dac, asked, held);
    const { entries, ...stamps } = answer;
    yield* put(succeed({ ...asked, ...stamps }, mergeTrains(held, entries, dac, asked.isLaterPage)));
  } catch (failure) {
    yield* put(fail(toOrvelError(failure, type)));
    yield* showFailureToast(dac, asked);
  }
}

export function* fetchDeparturesSaga({ payload }: PayloadAction<BoardRequest>) {
  yield* fetchBoard('DEPARTURES', payload);
}

export function* fetchArrivalsSaga({ payload }: PayloadAction<BoardRequest>) {
  yield* fetchBoard('ARRIVALS', payload);
}
