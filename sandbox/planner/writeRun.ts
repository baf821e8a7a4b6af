/*
 * Writes one run with its stops, direction, product and messages. The planned run is made live
 * first and all parts are written from that one live run, so they agree with each other. Arrival
 * and departure members are renamed so that both fit into one stop.
 */
import { nameIn } from '../network/places';
import { type LiveRun, live } from '../timetable/live';
import type { Run } from '../timetable/runs';
import { writeProduct } from './products';
import { referenceOfRun } from './references';
import { writeMessages } from './writeMessages';
import { writeArrival, writeDeparture, writeOccupancy, writeStop } from './writeStop';

export const directionOf = ({ stops }: LiveRun, language: string) => {
  // A run without stops gives undefined.
  const last = stops.at(-1);
  return last && nameIn(language, last.place);
};

const capitalised = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

/** "time" becomes "depTime", "rtTime" becomes "rtDepTime". */
const named = (event: 'dep' | 'arr', members: object) =>
  Object.fromEntries(
    Object.entries(members).map(([name, value]) => [
      name.startsWith('rt') ? `rt${capitalised(event)}${name.slice(2)}` : event + capitalised(name),
      value,
    ]),
  );

export const writeRun = (planned: Run, language: string) => {
  const run = live(planned);
  // The first stop gets no arrival, the last no departure or occupancy. The stops must be this
  // live run's own objects, because writeStop looks up their index by identity.
  const Stop = run.stops.map((stop, index) => ({
    ...writeStop(run, stop, language),
    ...(index > 0 && named('arr', writeArrival(run, stop))),
    ...(index < run.stops.length - 1 && {
      ...named('dep', writeDeparture(run, stop)),
      ...writeOccupancy(stop),
    }),
  }));
  return {
    ref: referenceOfRun(run),
    Stops: { Stop },
    Directions: { Direction: [{ value: directionOf(run, language) }] },
    Names: { Name: [{ Product: writeProduct(run) }] },
    ...writeMessages(run, language),
  };
};
