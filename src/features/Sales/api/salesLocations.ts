import { readFields, readFlag, readList, readNumber, readRecords, readText } from '@/utils/read';
import type { TecStop, TicketingLocation } from '../records/products';

function readCoordinates(coordinates: unknown) {
  const fields = readFields(coordinates);
  const [lat, lon] = [readNumber(fields.lat), readNumber(fields.lon)];
  return lat === undefined || lon === undefined ? null : { lat, lon };
}

/** A location without an id is none; any other odd field costs only itself. */
export function readLocation(value: unknown): TicketingLocation | undefined {
  const location = readFields(value);
  const id = readText(location.id);
  if (!id) return undefined;
  return {
    id,
    zoneId: readText(location.zoneId) ?? null,
    extId: readText(location.extId) ?? null,
    name: readText(location.name) ?? '',
    synonyms: readList(location.synonyms, readText),
    type: readText(location.type) ?? '',
    isChoosable: readFlag(location.isChoosable) ?? false,
    coordinates: readCoordinates(location.coordinates),
    availableParkingSpots: readNumber(location.availableParkingSpots),
  };
}

export const readLocations = (locations: unknown) => readList(locations, readLocation);

/** A stop without an id is left out. */
export const readTecStops = (stops: unknown) =>
  readRecords(stops, (stop): TecStop | undefined => {
    const id = readNumber(stop.id);
    return id === undefined
      ? undefined
      : { id, name: readText(stop.name) ?? '', zone: readNumber(stop.zone) };
  });
