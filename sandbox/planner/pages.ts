import { dayOf, type Moment, minute, momentOf, wholeDay } from '../clock';
import { timetableDayOf } from '../timetable/runs';
import { problem } from './problems';
import type { Trip } from './trip';
import { tripsOfDay, type Wish } from './tripsOfDay';

export type Page = { moment: Moment; isArrival: boolean; size: number; context: string | null };

// Enough to get past a weekend.
const mostDaysSearched = 4;

/**
 * A trip's place in the endless list of all trips: its departure or arrival, with its length in the
 * milliseconds to part two of the same minute. A page goes on from a rank, so none is met twice or missed.
 */
const rankOf = ({ departure, arrival }: Trip, isArrival: boolean) => {
  const length = (arrival - departure) / minute;
  return isArrival ? arrival - length : departure + length;
};

const startOf = ({ moment, isArrival, context }: Page) => {
  if (!context) return { rank: moment, onwards: isArrival ? -1 : 1 };
  const [, way, rank] = /^(earlier|later)-(\d{1,14})$/.exec(context) ?? [];
  if (!rank) throw problem('unreadable');
  return { rank: Number(rank), onwards: way === 'later' ? 1 : -1 };
};

export const pageOfTrips = (wish: Wish, page: Page) => {
  const start = startOf(page);
  const firstDay = momentOf(timetableDayOf(start.rank));
  const howFar = (trip: Trip) => (rankOf(trip, page.isArrival) - start.rank) * start.onwards;
  const found: Trip[] = [];
  for (let days = 0; days < mostDaysSearched && found.length < page.size; days++) {
    const trips = tripsOfDay(wish, dayOf(firstDay + days * start.onwards * wholeDay));
    found.push(...trips.filter((trip) => howFar(trip) > 0).sort((one, other) => howFar(one) - howFar(other)));
  }
  const trips = found.slice(0, page.size);
  if (start.onwards < 0) trips.reverse();
  const ranks = trips.map((trip) => rankOf(trip, page.isArrival));
  return {
    trips,
    earlier: `earlier-${ranks[0] ?? start.rank}`,
    later: `later-${ranks.at(-1) ?? start.rank}`,
  };
};
