import { dayOf, type Moment, minute, now, timeOf, wholeDay } from '../clock';
import { findPlace } from '../network/network';
import type { Place } from '../network/places';
import { problem } from '../planner/problems';
import { writeProduct } from '../planner/products';
import { readCount, readMoment } from '../planner/readQuery';
import type { Service } from '../service';
import { isReportedAt, type LiveRun, live } from '../timetable/live';
import { numberOnBoards, type Run, runsOn } from '../timetable/runs';

type Side = 'departure' | 'arrival';
/** A train at the station; `index` is the station's place among its stops. */
type Call = { run: Run; index: number; planned: Moment };

const sides: Record<string, Side> = { DeparturesApp: 'departure', ArrivalsApp: 'arrival' };

/** A page ends a day after its start, however few trains it holds by then. */
const reach = wholeDay;

const write = (moment: Moment) => `${dayOf(moment)} ${timeOf(moment)}`;

const callsAt = (station: Place, side: Side, from: Moment): Call[] =>
  [from - wholeDay, from, from + reach]
    .flatMap((moment) => runsOn(dayOf(moment)))
    .flatMap((run) => {
      const index = run.stops.findIndex(({ place }) => place === station);
      const stop = run.stops[index];
      const without = side === 'departure' ? run.stops.length - 1 : 0;
      return stop && index !== without ? [{ run, index, planned: stop[side] }] : [];
    })
    .filter(({ planned }) => planned >= from && planned <= from + reach)
    .sort((one, other) => one.planned - other.planned);

function writeEntry({ run, index }: Call, side: Side) {
  const train = live(run);
  const [origin, here, destination] = [train.stops[0], train.stops[index], train.stops.at(-1)];
  if (!origin || !here || !destination) throw new Error(`${run.name} has lost its stops.`);
  const expected = (end: LiveRun['liveAt'], moment: Moment) =>
    isReportedAt(train, end) ? write(moment) : undefined;
  return {
    CommercialType: writeProduct(train).catOut,
    TrainNumber: numberOnBoards(run),
    UicCode: here.place.code,
    ...(side === 'departure' && { Destination1UicCode: destination.place.code }),
    ...(side === 'arrival' && { Origin1UicCode: origin.place.code }),
    DestinationNl: destination.place.names.nl,
    DestinationFr: destination.place.names.fr,
    OriginNl: origin.place.names.nl,
    OriginFr: origin.place.names.fr,
    ...(here !== origin && {
      PlannedArrival: write(here.arrival),
      ExpectedArrival: expected('arrivals', here.expectedArrival),
    }),
    ...(here !== destination && {
      PlannedDeparture: write(here.departure),
      ExpectedDeparture: expected('departures', here.expectedDeparture),
    }),
    EntryDate: write(now()),
    Platform: here.expectedPlatform,
    State: train.cancelled ? 'Canceled' : 'Planned',
  };
}

/** The service also lists movements that take no passengers: here, an empty train behind the first one. */
function writeEmptyTrain({ run, index, planned }: Call, side: Side) {
  const stops = run.stops.map((stop) => ({ ...stop, [side]: planned + minute }));
  const empty = { ...run, stops, number: '99001', name: 'SERV99001' };
  return { ...writeEntry({ run: empty, index, planned }, side), CommercialType: 'SERV' };
}

export const service: Service = {
  name: 'stations',
  requests: {
    'GET /dacs': (request, { query }) => {
      if (!request.headers.get('X-API-KEY')) throw problem('noKey');
      const side = sides[query.get('query') ?? ''];
      if (!side) throw problem('unreadable');
      const station = findPlace(query.get('UicCode') ?? '');
      if (station?.kind !== 'station') throw problem('unknownPlace');

      const [day = '', time] = (query.get('FromDate') ?? write(now())).split(' ');
      const calls = callsAt(station, side, readMoment(day, time));
      const count = readCount(query.get('Count'), 20);
      const entries = calls
        .slice(0, count)
        .flatMap((call, place) => [
          writeEntry(call, side),
          ...(place === 0 ? [writeEmptyTrain(call, side)] : []),
        ]);
      return Response.json({
        entries: entries.slice(0, count),
        requestDate: write(now()),
        lastUpdate: write(now()),
      });
    },
  },
};
