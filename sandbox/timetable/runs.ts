import { dayOf, isWeekend, type Moment, minute, momentOf } from '../clock';
import { cityStops } from '../network/cityStops';
import { metresBetween, type Place } from '../network/places';
import { stations } from '../network/stations';
import { cityLines } from './cityLines';
import { isTrain, type Kind, type Line, type StopName } from './line';
import { trainLines } from './trainLines';

/** The first stop's arrival and the last stop's departure repeat the stop's other time. */
export type RunStop = { place: Place; arrival: Moment; departure: Moment; platform?: string };

/** One vehicle's way from the first to the last stop of its line, once. */
export type Run = {
  line: Line;
  /** The day on which it leaves the first stop, "2031-04-09"; it may arrive after midnight. */
  day: string;
  number: string;
  /** Category and number, "IC2104": no other run of the day has the same. */
  name: string;
  stops: RunStop[];
};

export const lines: readonly Line[] = [...trainLines, ...cityLines];

type Pace = { kilometresPerHour: number; minutesAtStop: number; weekends: 'all' | 'every second' | 'none' };

const paces: Record<Kind, Pace> = {
  HSR: { kilometresPerHour: 190, minutesAtStop: 3, weekends: 'all' },
  IC: { kilometresPerHour: 105, minutesAtStop: 2, weekends: 'every second' },
  P: { kilometresPerHour: 90, minutesAtStop: 1, weekends: 'none' },
  S: { kilometresPerHour: 65, minutesAtStop: 1, weekends: 'every second' },
  L: { kilometresPerHour: 70, minutesAtStop: 1, weekends: 'every second' },
  METRO: { kilometresPerHour: 32, minutesAtStop: 0, weekends: 'every second' },
  TRAM: { kilometresPerHour: 20, minutesAtStop: 0, weekends: 'every second' },
  BUS: { kilometresPerHour: 22, minutesAtStop: 0, weekends: 'every second' },
};

const places: Record<StopName, Place> = { ...stations, ...cityStops };
const platformsInUse = new Map<Place, number>();

// Each line has a platform of its own in each direction, so no two trains ever meet at one.
const nextPlatform = (place: Place) => {
  const platform = (platformsInUse.get(place) ?? 0) + 1;
  platformsInUse.set(place, platform);
  return String(platform);
};

/** The stops with their times as if the first one were left at midnight. */
const planStops = (line: Line, names: readonly StopName[]): RunStop[] => {
  const { kilometresPerHour, minutesAtStop } = paces[line.kind];
  const stops: RunStop[] = [];
  for (const name of names) {
    const place = places[name];
    const previous = stops.at(-1);
    const travel = previous ? metresBetween(previous.place, place) / 1000 / kilometresPerHour : 0;
    const arrival = (previous?.departure ?? 0) + Math.ceil(travel * 60) * minute;
    const isEnd = stops.length === 0 || stops.length === names.length - 1;
    const departure = isEnd ? arrival : arrival + minutesAtStop * minute;
    stops.push({ place, arrival, departure, platform: isTrain(line) ? nextPlatform(place) : undefined });
  }
  return stops;
};

type Way = { line: Line; direction: 'there' | 'back'; stops: RunStop[] };

const ways: Way[] = lines.flatMap((line) => [
  { line, direction: 'there', stops: planStops(line, line.stops) },
  { line, direction: 'back', stops: planStops(line, line.stops.toReversed()) },
]);

const runsOfWay = ({ line, direction, stops }: Way, day: string): Run[] => {
  const { weekends } = paces[line.kind];
  if (isWeekend(day) && weekends === 'none') return [];
  const step = isWeekend(day) && weekends === 'every second' ? 2 : 1;
  const [first, last] = line[direction];
  const runs: Run[] = [];
  // A train keeps its number and its times on all days on which it runs.
  for (let index = 0; ; index += step) {
    const start = momentOf(day, first) + index * line.every * minute;
    if (start > momentOf(day, last)) return runs;
    const number = String(line.firstNumber + 2 * index + (direction === 'there' ? 0 : 1));
    runs.push({
      line,
      day,
      number,
      name: line.category + number,
      stops: stops.map((stop) => ({
        ...stop,
        arrival: start + stop.arrival,
        departure: start + stop.departure,
      })),
    });
  }
};

const mostDaysKept = 20;
const runsByDay = new Map<string, readonly Run[]>();

/** All runs that set out on a day; some of the day before may still be under way after midnight. */
export const runsOn = (day: string) => {
  if (runsByDay.size > mostDaysKept) runsByDay.clear();
  const runs = runsByDay.get(day) ?? ways.flatMap((way) => runsOfWay(way, day));
  runsByDay.set(day, runs);
  return runs;
};

/** Station boards know a city line's runs by the line alone, so many of a day have one number there. */
export const numberOnBoards = ({ line, number }: Run) => line.name ?? number;

export const findRun = (day: string, name: string) => runsOn(day).find((run) => run.name === name);

/** The day whose runs are under way at a moment. Nothing moves at three in the night. */
export const timetableDayOf = (moment: Moment) => dayOf(moment - 180 * minute);

export const runsOfLine = (line: Line, day: string) =>
  ways.filter((way) => way.line === line).flatMap((way) => runsOfWay(way, day));
