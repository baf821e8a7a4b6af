/*
 * Writes a place either as a search result, wrapped according to whether it is a stop, or as a
 * place within a trip. Both build on the same description and differ in how codes and ids are
 * written.
 */
import { nameIn, type Place } from '../network/places';
import { isStop } from './ownWay';

/**
 * A position needs no entry, because describe returns its bare coordinates before looking here.
 */
const sorts = {
  station: { type: 'ST', number: 1 },
  stop: { type: 'ST', number: 1 },
  address: { type: 'ADR', number: 2 },
  sight: { type: 'POI', number: 4 },
};

/**
 * Station 7710001 becomes 007710001.
 */
const longCode = ({ kind, code }: Place) => (kind === 'station' ? `00${code}` : code);

const describe = (place: Place, language: string) => {
  const coordinates = { lat: place.latitude, lon: place.longitude };
  if (place.kind === 'position') return coordinates;
  const { type, number } = sorts[place.kind];
  const name = nameIn(language, place);
  return { id: `A=${number}@O=${name}@L=${longCode(place)}@`, name, type, ...coordinates };
};

export const writeFoundPlace = (place: Place, language: string) =>
  isStop(place)
    ? { StopLocation: { ...describe(place, language), extId: longCode(place) } }
    : { CoordLocation: describe(place, language) };

/** In a trip, station codes lose their zeros and the id of an address is percent-encoded. */
export const writePlace = (place: Place, language: string) => {
  // Only extId gets the short code: the L= part of the id still comes from longCode.
  const described = describe(place, language);
  if (isStop(place)) return { ...described, extId: place.code };
  return place.kind === 'address' && 'id' in described
    ? { ...described, id: encodeURI(described.id) }
    : described;
};
