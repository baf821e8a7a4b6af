import { homeCountry } from '@/config/operator';
import {
  type Journey,
  JourneyType,
  type Location,
  LocationClass,
  LocationType,
  TrainType,
  type Trip,
} from '@/features/RoutePlanner/records';
import { readDate } from '@/utils/dates/date';

/* Small records for tests and the catalogue. The app itself never loads them. */

export const at = (time: string, day = '2031-04-09') => readDate(`${day} ${time}`).valueOf();

/** Stations of the same name have the same code. */
export const station = (name: string, others?: Partial<Location>): Location => ({
  type: LocationType.TRAIN_STOP,
  class: LocationClass.LOCATION,
  name,
  extId: `${homeCountry.stationPrefix}${[...name].reduce((code, letter) => (code * 31 + letter.charCodeAt(0)) % 90_000, 0) + 10_000}`,
  country: homeCountry.alpha3,
  notes: [],
  ...others,
});

/** Without more ado an IC train with the given number. */
export const leg = (num: string, from: Location, to: Location, others?: Partial<Journey>): Journey => ({
  id: `run-${num}`,
  idx: 0,
  type: JourneyType.TRAIN,
  subType: TrainType.IC_TRAIN,
  status: null,
  departure: { ...from, class: LocationClass.DEPARTURE },
  destination: { ...to, class: LocationClass.DESTINATION },
  direction: to.name ?? null,
  transport: { name: `IC  ${num}`, num, catCode: '2' },
  messages: [],
  notes: [],
  reachable: true,
  cancelled: false,
  partCancelled: false,
  distance: null,
  duration: null,
  ...others,
});

/** A leg without a vehicle: a walk, a change, a ride by bike or by car. */
export const ownWay = (type: JourneyType, from: Location, to: Location, distance: number | null = null) =>
  leg('', from, to, {
    id: null,
    type,
    subType: null,
    direction: null,
    transport: undefined,
    reachable: null,
    distance,
  });

export function tripOf(journeys: Trip['journeys'], others?: Partial<Trip>): Trip {
  const { destination } = journeys.at(-1) ?? journeys[0];
  const startTime = journeys[0].departure.time ?? null;
  return {
    idx: 0,
    ctxRecon: journeys.map(({ id }) => id).join('|'),
    journeys,
    startTime,
    endTime: destination.rtTime ?? destination.time ?? null,
    duration: startTime && destination.time ? (destination.time - startTime) / 1000 : null,
    messages: [],
    notes: [],
    serviceDays: [],
    heardAt: Date.now(),
    ...others,
  };
}
