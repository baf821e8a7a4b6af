import { homeCountry } from '@/config/operator';
import {
  parseJourneySubTypeByTransport,
  parseJourneyTypeByTransport,
} from '@/features/RoutePlanner/api/formatters/legs';
import {
  type Journey,
  JourneyStatus,
  JourneyType,
  type Location,
  LocationType,
  type Transport,
  type Trip,
} from '@/features/RoutePlanner/records';
import { isTransfer } from '@/features/RoutePlanner/rules/legs';
import { readDate } from '@/utils/dates/date';
import { type PlaceName, placeCalled } from './network';
import { at, leg, ownWay, tripOf } from './trips';

/* Trips through the sandbox's network, for examples. The app itself never loads them. */

/** The planner's code and its two words for each kind of vehicle. */
const categories = {
  IC: ['2', '007', 'IC '],
  P: ['2', '044', 'P'],
  S1: ['4', '070', 'S1'],
  S5: ['4', '075', 'S5'],
  Mét: ['8', 'Mét', 'Métro'],
  Bus: ['9', 'Bus', 'Bus'],
  Tra: ['10', 'Tra', 'Tramway'],
} as const;

type Category = keyof typeof categories;

/** A train goes by a number of its own, every other vehicle by that of its line. */
type Vehicle = `${Category} ${number}`;

export function transportOf(vehicle: Vehicle): Transport {
  const [category, number] = vehicle.split(' ') as [Category, string];
  const [catCode, short, long] = categories[category];
  const isOfLine = short === category;
  return {
    name: category.padEnd(8 - number.length) + number,
    num: isOfLine ? `30${number.padStart(3, '0')}` : number,
    line: isOfLine ? number : undefined,
    catOut: long.padEnd(8),
    catIn: short,
    catCode,
    catOutS: short,
    catOutL: isOfLine ? long.padEnd(8) : long,
    admin: isOfLine ? 'ORVEL' : `${homeCountry.stationPrefix}____`,
  };
}

type News = {
  /** A train's platforms: where it leaves, and where it arrives. */
  tracks?: readonly [string | null, string | null];
  /** As it leaves; on the way it catches up. */
  minutesLate?: number;
  departure?: Partial<Location>;
  messages?: Journey['messages'];
};

type Step = { to: PlaceName; until: string } & (
  | { metres: number }
  | (News & { vehicle: Vehicle; from: string })
);

export const ride = (vehicle: Vehicle, from: string, to: PlaceName, until: string, news?: News): Step => ({
  vehicle,
  from,
  to,
  until,
  ...news,
});

export const walk = (metres: number, to: PlaceName, until: string): Step => ({ metres, to, until });

/** By these the planner finds a leg again. */
function contextOf({ type, departure, destination, transport }: Journey): string {
  const ends = [departure, destination];
  const isSight = (end: Location) => end.type === LocationType.POI;
  const onFoot = ends.some(isSight) ? 'G@F' : 'W';
  const places = ends.map(
    (end) => `${end.id?.replace(isSight(end) ? /U=.*/ : /X=.*/, '')}L=${end.extId}@a=128@`,
  );
  const times = ends.map(({ time }) => readDate(time).format('YYYYMMDDHHmm'));
  const kind = type === JourneyType.WALK ? onFoot : 'T';
  return [kind, ...places, ...times, transport?.name ?? '', '', '1', ''].join('$');
}

/** In its place in the trip. At a change of platforms nobody gets in or out. */
function placed(one: Journey, idx: number): Journey {
  const isOpen = isTransfer(one) ? null : true;
  return {
    ...one,
    idx,
    departure: { ...one.departure, rtBoarding: isOpen },
    destination: { ...one.destination, rtAlighting: isOpen },
  };
}

/** A trip of one day, step by step. Between two trains lies a change of platforms. */
export function travel(day: string, start: PlaceName, steps: readonly Step[], others?: Partial<Trip>): Trip {
  let here = placeCalled(start);

  const legs = steps.flatMap((step) => {
    const last = here;
    const arrival = at(step.until, day);
    here = placeCalled(step.to, { time: arrival });
    if ('metres' in step) return ownWay(JourneyType.WALK, { ...last, track: null }, here, step.metres);

    const { vehicle, from, tracks = [null, null], minutesLate = 0, messages = [] } = step;
    const transport = transportOf(vehicle);
    const leaves = at(from, day);
    const departure = { ...last, time: leaves, track: tracks[0] };
    here.track = tracks[1];
    const isLive = transport.line === undefined;
    const run = leg(
      transport.num ?? '',
      {
        ...departure,
        routeIdx: 0,
        rtTime: isLive ? leaves + minutesLate * 60_000 : undefined,
        ...step.departure,
      },
      { ...here, routeIdx: 1, rtTime: isLive ? arrival : undefined },
      {
        id: `1|${transport.num}|0|80|${readDate(day).format('DDMMYYYY')}`,
        type: parseJourneyTypeByTransport(transport),
        subType: parseJourneySubTypeByTransport(transport),
        status: JourneyStatus.PLANNED,
        transport,
        messages,
      },
    );
    return last.track ? [ownWay(JourneyType.TRANSFER, last, departure, 0), run] : run;
  });

  const [first, ...rest] = legs.map(placed);
  if (!first) throw new Error('A trip without a step');
  const ctxRecon = legs
    .filter((one) => !isTransfer(one))
    .map(contextOf)
    .join('§');
  return tripOf([first, ...rest], { ctxRecon, ...others });
}
