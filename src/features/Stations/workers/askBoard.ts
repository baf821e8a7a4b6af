import { cancel, delay, fork, join, race, type SagaGenerator } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import type { Instant } from '@/utils/dates/date';
import { getTimeOfNews } from '@/utils/freshness';
import { getBoardQuery } from '../api/queries';
import { readBoard } from '../api/readBoard';
import type { BoardRequest, Dac, StationBoardEntry } from '../records';
import {
  awaitedTrains,
  getPlannedTime,
  lateTrainsFrom,
  startOfLaterPage,
  TIME_TO_TELL_MS,
  withLastNews,
} from '../rules/board';
import type { Board } from '../state/reducer';

type Entries = readonly StationBoardEntry[];

const requests = { DEPARTURES: 'getDepartures', ARRIVALS: 'getArrivals' } as const;

export function* askForPage(dac: Dac, asked: BoardRequest, held: Entries) {
  const ask = routePlannerApi.locations[requests[dac]];
  const answer = yield* askPlanner(ErrorTypes.RP_SEARCH_LOCATION_ERROR, () => ask(getBoardQuery(asked)));
  const { entries, ...stamps } = readBoard(answer);
  return { ...stamps, entries: withLastNews(entries, held, dac, Date.now()) };
}

/**
 * All trains until a time, in as many pages as they fill, or as it takes to come far enough. Only the first page may go on
 * beyond it.
 */
function* askForPages(dac: Dac, asked: BoardRequest, held: Entries, until: Instant, enough = until) {
  const isWanted = (entry: StationBoardEntry) => (getPlannedTime(entry, dac) ?? until) <= until;
  let page = yield* askForPage(dac, asked, held);
  const found = [...page.entries];
  let { fromDate } = asked;
  let reached = startOfLaterPage(fromDate, found, dac);
  while (reached > fromDate && reached < enough) {
    fromDate = reached;
    page = yield* askForPage(dac, { ...asked, fromDate }, held);
    found.push(...page.entries.filter(isWanted));
    reached = startOfLaterPage(fromDate, page.entries, dac);
  }
  return { ...page, entries: found };
}

const HOUR = 60 * 60_000;

/**
 * Looks through the hour before the start, and further back for a train that is known to be later still. A renewal does
 * so only if this was broken off: a lost answer is asked for again at once. If that fails, the known ones have to do.
 */
function* findLateTrains(dac: Dac, asked: BoardRequest, held: Entries, tries = 3): SagaGenerator<Entries> {
  const start = asked.fromDate;
  const known = lateTrainsFrom(start, held, dac);
  const fromDate = Math.min(start - HOUR, ...known.map((entry) => getPlannedTime(entry, dac) ?? start));
  try {
    const { entries } = yield* askForPages(dac, { ...asked, fromDate }, held, start);
    return lateTrainsFrom(start, entries, dac);
  } catch {
    return tries > 1 ? yield* findLateTrains(dac, asked, held, tries - 1) : known;
  }
}

/** How long the other trains wait for the late ones, in milliseconds. */
const patience = 3000;

/**
 * A board from its start. The service may go by planned times, so the late trains take a question of their own: a
 * page from an hour earlier would hold few others at a large station. Both make one answer, or the rows would jump. Only
 * what a slow search finds comes after the others.
 */
export function* askForBoard(dac: Dac, asked: BoardRequest, held: Entries) {
  const search = yield* fork(findLateTrains, dac, asked, held);
  try {
    const { entries, ...stamps } = yield* askForPage(dac, asked, held);
    yield* race([join(search), delay(patience)]);
    const late = search.result() ?? lateTrainsFrom(asked.fromDate, held, dac);
    return { ...stamps, search, late, entries };
  } catch (failure) {
    // It would go on asking a service that is down.
    yield* cancel(search);
    throw failure;
  }
}

/** A board needs more trains once its last one is planned for so soon. */
const RUNNING_OUT_MS = 10 * 60_000;

/**
 * The trains of a board anew, from the first that had not gone when the service was last heard: so a late one is among
 * them without a question of its own. Of those that leave much later there is no news yet.
 */
export function askForNews(
  dac: Dac,
  asked: BoardRequest,
  held: Entries,
  { heardAt = 0, lacksLateTrains }: Partial<Board>,
) {
  const now = Date.now();
  const times = awaitedTrains(heardAt, held, dac).flatMap((entry) => getPlannedTime(entry, dac) ?? []);
  // One that had just gone when the board began may prove to be late, and others if the search for them was broken off.
  const reach = lacksLateTrains ? HOUR : TIME_TO_TELL_MS;
  const fromDate = Math.min(...times, Math.max(asked.fromDate, heardAt) - reach);
  // A late train can hold the page of a large station in the past, while the board runs out of others. One that a link has
  // opened on the past stays there.
  const last = Math.max(...times);
  const soon = now + RUNNING_OUT_MS;
  if (last >= heardAt && last < soon) return askForPages(dac, { ...asked, fromDate }, held, Infinity, soon);
  const withNews = times.filter((time) => getTimeOfNews(time, time).from <= now);
  // A page that begins earlier ends earlier, too. The last few trains can wait: they are not worth a question more.
  const few = Math.min(withNews.length / 5, 20);
  const enough = withNews.at(-1 - few) ?? fromDate;
  return askForPages(dac, { ...asked, fromDate }, held, Math.max(fromDate, ...withNews), enough);
}
