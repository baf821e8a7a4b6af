import { delay, fork, join, race, type SagaGenerator } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import type { Instant } from '@/utils/dates/date';
import { getBoardQuery } from '../api/queries';
import { readBoard } from '../api/readBoard';
import type { BoardRequest, Dac, StationBoardEntry } from '../records';
import { getPlannedTime, lateTrainsFrom, startOfLaterPage } from '../rules/board';

type Entries = readonly StationBoardEntry[];

const requests = { DEPARTURES: 'getDepartures', ARRIVALS: 'getArrivals' } as const;

export function* askForPage(dac: Dac, asked: BoardRequest) {
  const ask = routePlannerApi.locations[requests[dac]];
  return readBoard(yield* askPlanner(ErrorTypes.RP_SEARCH_LOCATION_ERROR, () => ask(getBoardQuery(asked))));
}

const HOUR = 60 * 60_000;

/**
 * Looks through the hour before the start, and further back for a train that is known to be later still. If that
 * fails, the known ones have to do.
 */
function* findLateTrains(dac: Dac, asked: BoardRequest, known: Entries): SagaGenerator<Entries> {
  const found: StationBoardEntry[] = [];
  const start = asked.fromDate;
  let fromDate: Instant;
  let reached = Math.min(start - HOUR, ...known.map((entry) => getPlannedTime(entry, dac) ?? start));
  try {
    do {
      fromDate = reached;
      const { entries } = yield* askForPage(dac, { ...asked, fromDate });
      found.push(...lateTrainsFrom(start, entries, dac));
      reached = startOfLaterPage(fromDate, entries, dac);
    } while (reached > fromDate && reached < start);
    return found;
  } catch {
    return known;
  }
}

/** How long the other trains wait for the late ones, in milliseconds. */
const patience = 3000;

/**
 * A board from its start. The service may go by planned times, so the late trains take a question of their own: a
 * page from an hour earlier would hold few others at a large station. Both make one answer, or the rows would jump.
 */
export function* askForBoard(dac: Dac, asked: BoardRequest, held: Entries) {
  const known = lateTrainsFrom(asked.fromDate, held, dac);
  const search = yield* fork(findLateTrains, dac, asked, known);
  const { entries, ...stamps } = yield* askForPage(dac, asked);
  yield* race([join(search), delay(patience)]);
  return { ...stamps, entries: [...(search.result() ?? known), ...entries] };
}
