import { UICToCountry } from '@/config/country';
import { type Coordinates, type Location, LocationClass, LocationType } from '../../records';
import { filterLocationNotes } from '../../rules/messages';
import type { FoundPlaceAnswer, LocationAnswer, StopAnswer } from '../answers';
import { noteFormatter } from './messages';
import { getTripTime } from './times';

export const isTrainStation = (extId?: string | null): boolean =>
  /[\d.]{7}$/.test(extId ?? '') && UICToCountry(extId) !== undefined;

export function locationTypeFormatter(type?: string, extId?: string): LocationType {
  if (type === 'ST') return isTrainStation(extId) ? LocationType.TRAIN_STOP : LocationType.BUS_STOP;
  return type === LocationType.ADR || type === LocationType.POI ? type : LocationType.CURRENT_LOCATION;
}

export const coordinateFormatter = (lat?: number, lon?: number): Coordinates | null =>
  lat && lon ? { latitude: Number(lat), longitude: Number(lon) } : null;

export function locationFormatter(
  place: LocationAnswer,
  role: LocationClass = LocationClass.LOCATION,
): Location {
  const type = locationTypeFormatter(place.type, place.extId);
  return {
    type,
    class: role,
    name: place.name,
    id: place.id && type === LocationType.ADR ? decodeURIComponent(place.id) : (place.id ?? null),
    extId: place.extId ?? null,
    coordinates: coordinateFormatter(place.lat, place.lon),
    country: UICToCountry((place.StopLocation ?? place.CoordLocation ?? place).extId),
    notes: filterLocationNotes(noteFormatter(place.Notes?.Note)),
    routeIdx: place.routeIdx ?? null,
    time: getTripTime(place.date, place.time),
    rtTime: getTripTime(place.rtDate, place.rtTime),
    track: place.track ?? null,
    rtTrack: place.rtTrack ?? null,
    cancelled: place.cancelled ?? false,
    CommercialInfo: place.CommercialInfo ?? null,
  };
}

export const departureLocationFormatter = (place: LocationAnswer): Location => ({
  ...locationFormatter(place, LocationClass.DEPARTURE),
  rtBoarding: place.rtBoarding ?? null,
});

export const destinationLocationFormatter = (place: LocationAnswer): Location => ({
  ...locationFormatter(place, LocationClass.DESTINATION),
  rtAlighting: place.rtAlighting ?? null,
});

/** A stop with one of its two events written as the end of a leg has it. */
const atEvent = (stop: StopAnswer, event: 'dep' | 'arr'): LocationAnswer => {
  const live = event === 'dep' ? 'rtDep' : 'rtArr';
  return {
    ...stop,
    date: stop[`${event}Date`],
    time: stop[`${event}Time`],
    track: stop[`${event}Track`],
    rtDate: stop[`${live}Date`],
    rtTime: stop[`${live}Time`],
    rtTrack: stop[`${live}Track`],
  };
};

export function stopLocationFormatter(stop: StopAnswer): Location {
  const place = locationFormatter(atEvent(stop, 'dep'), LocationClass.STOP);
  return {
    ...place,
    rtAlighting: stop.rtAlighting || null,
    rtBoarding: stop.rtBoarding || null,
    arrTime: getTripTime(stop.arrDate, stop.arrTime),
    rtArrTime: getTripTime(stop.rtArrDate, stop.rtArrTime),
    depTime: place.time,
    rtDepTime: place.rtTime,
  };
}

export const stopLocationsFormatter = (stops: readonly StopAnswer[]): Location[] =>
  stops.map((stop, position) => {
    if (position === 0) return departureLocationFormatter(atEvent(stop, 'dep'));
    if (position === stops.length - 1) return destinationLocationFormatter(atEvent(stop, 'arr'));
    return stopLocationFormatter(stop);
  });

export const removeExtIdPrefix = (extId: string): string => extId.replace(/^00/, '');

/** A place that a search by name has found. */
export function fromNevoLocation({ CoordLocation, StopLocation }: FoundPlaceAnswer): Location {
  const place = CoordLocation ?? StopLocation;
  if (!place) throw new Error('The planner found a place that is neither a stop nor a position');
  return {
    id: place.id,
    extId: removeExtIdPrefix(place.extId ?? '') || null,
    name: place.name,
    coordinates: { latitude: place.lat ?? 0, longitude: place.lon ?? 0 },
    notes: [],
    type: locationTypeFormatter(place.type ?? 'ST', place.extId),
    class: LocationClass.LOCATION,
  };
}
