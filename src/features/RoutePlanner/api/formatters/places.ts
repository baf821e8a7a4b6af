import { UICToCountry } from '@/config/country';
import { type Fields, isRecord, readFields, readFlag, readNumber, readText } from '@/utils/read';
import { type Coordinates, type Location, LocationClass, LocationType } from '../../records';
import { filterLocationNotes } from '../../rules/messages';
import { notesOf } from './messages';
import { getLiveTime, getTripTime } from './times';

export const isTrainStation = (extId?: string | null): boolean =>
  /[\d.]{7}$/.test(extId ?? '') && UICToCountry(extId) !== undefined;

export function locationTypeFormatter(type: unknown, extId?: string): LocationType {
  if (type === 'ST') return isTrainStation(extId) ? LocationType.TRAIN_STOP : LocationType.BUS_STOP;
  return type === LocationType.ADR || type === LocationType.POI ? type : LocationType.CURRENT_LOCATION;
}

export function coordinateFormatter(lat: unknown, lon: unknown): Coordinates | null {
  const [latitude, longitude] = [lat, lon].map(readNumber);
  return latitude && longitude ? { latitude, longitude } : null;
}

/** In a trip, the id of an address is percent-encoded. */
function idFormatter(id: string | undefined, type: LocationType): string | null {
  try {
    return id && type === LocationType.ADR ? decodeURIComponent(id) : (id ?? null);
  } catch {
    return null;
  }
}

function commercialInfoFormatter(info: unknown): Location['CommercialInfo'] {
  return isRecord(info) ? { Occupancy: { Level: readNumber(readFields(info.Occupancy).Level) } } : null;
}

export function locationFormatter(place: Fields, role: LocationClass = LocationClass.LOCATION): Location {
  const extId = readText(place.extId);
  const type = locationTypeFormatter(place.type, extId);
  const inner = [place.StopLocation, place.CoordLocation].find(isRecord);
  const time = getTripTime(place.date, place.time);
  const cancelled = readFlag(place.cancelled) ?? false;
  return {
    type,
    class: role,
    name: readText(place.name),
    id: idFormatter(readText(place.id), type),
    extId: extId ?? null,
    coordinates: coordinateFormatter(place.lat, place.lon),
    country: UICToCountry(inner ? readText(inner.extId) : extId),
    notes: filterLocationNotes(notesOf(place)),
    routeIdx: readNumber(place.routeIdx) ?? null,
    time,
    // The planner goes on telling what it had heard of a stop before that was cancelled.
    rtTime: cancelled ? undefined : getLiveTime(place.rtDate, place.rtTime, time),
    track: readText(place.track) ?? null,
    rtTrack: (!cancelled && readText(place.rtTrack)) || null,
    cancelled,
    CommercialInfo: commercialInfoFormatter(place.CommercialInfo),
  };
}

export const departureLocationFormatter = (place: Fields): Location => ({
  ...locationFormatter(place, LocationClass.DEPARTURE),
  rtBoarding: readFlag(place.rtBoarding) ?? null,
});

export const destinationLocationFormatter = (place: Fields): Location => ({
  ...locationFormatter(place, LocationClass.DESTINATION),
  rtAlighting: readFlag(place.rtAlighting) ?? null,
});

/** A stop with one of its two events written as the end of a leg has it. */
const atEvent = (stop: Fields, event: 'dep' | 'arr'): Fields => {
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

export function stopLocationFormatter(stop: Fields): Location {
  const place = locationFormatter(atEvent(stop, 'dep'), LocationClass.STOP);
  return {
    ...place,
    rtAlighting: readFlag(stop.rtAlighting) || null,
    rtBoarding: readFlag(stop.rtBoarding) || null,
    arrTime: getTripTime(stop.arrDate, stop.arrTime),
    rtArrTime: getTripTime(stop.rtArrDate, stop.rtArrTime),
    depTime: place.time,
    rtDepTime: place.rtTime,
  };
}

/** A stop that can't be read is left out, and its neighbour does not become an end of the run for that. */
export const stopLocationsFormatter = (stops: readonly unknown[]): Location[] =>
  stops.flatMap((stop, position) => {
    if (!isRecord(stop)) return [];
    if (position === 0) return departureLocationFormatter(atEvent(stop, 'dep'));
    if (position === stops.length - 1) return destinationLocationFormatter(atEvent(stop, 'arr'));
    return stopLocationFormatter(stop);
  });

export const removeExtIdPrefix = (extId: string): string => extId.replace(/^00/, '');

/** A place that a search by name has found. Fails for one that can't be shown, or that no trip can be asked for. */
export function fromNevoLocation(found: unknown): Location {
  const { CoordLocation, StopLocation } = readFields(found);
  const place = [CoordLocation, StopLocation].find(isRecord);
  if (!place) throw new Error('The planner found a place that is neither a stop nor a position');
  const [name, id, extId] = [place.name, place.id, place.extId].map(readText);
  if (!name || !(id || extId || coordinateFormatter(place.lat, place.lon)))
    throw new Error('The planner found a place without a name, or with nothing else');
  return {
    id,
    extId: removeExtIdPrefix(extId ?? '') || null,
    name,
    coordinates: { latitude: readNumber(place.lat) ?? 0, longitude: readNumber(place.lon) ?? 0 },
    notes: [],
    type: locationTypeFormatter(readText(place.type) ?? 'ST', extId),
    class: LocationClass.LOCATION,
  };
}
