/*
 * Holds the places between which travel is sold: the home stations, and one zone for the capital.
 * A station's id is its code without the first two characters; stationWithId finds the station
 * again by it, and writeStation writes it out for a language. The resolvers answer from the same
 * list, so the station ids they give out can be looked up.
 */
import { type Resolvers, serviceError } from '../graphql';
import { nameIn, type Place } from '../network/places';
import { stations } from '../network/stations';

/** What people say instead of a station's name. */
const nicknames: Record<string, string[]> = {
  [stations['Oskavell-Luchthaven'].code]: ['Oskavell Airport'],
  [stations['Zevrany-Universiteit'].code]: ['Cité Ébrane'],
};

const capital = { id: '90001', name: 'Zone Oskavell' };

/**
 * Goes by the whole Dutch name, so Oskavell-Luchthaven lies outside.
 */
export const inCapital = ({ names }: Place) => /^Oskavell-(Centraal|Noord|Zuid)$/.test(names.nl);

/** Tickets abroad are sold elsewhere. */
const homeStations = Object.values(stations).filter(({ code }) => code.startsWith('77'));

const idOf = ({ code }: Place) => code.slice(2);

/**
 * Throws for a station abroad as for an unknown id. routeOf relies on getting the same object for
 * the same id.
 */
export function stationWithId(id: string) {
  const station = homeStations.find((one) => idOf(one) === id);
  if (!station) throw serviceError('BAD_USER_INPUT', `No station has the id "${id}".`);
  return station;
}

export const writeStation = (station: Place, language: string) => ({
  id: idOf(station),
  zoneId: inCapital(station) ? capital.id : null,
  extId: station.code,
  name: nameIn(language, station),
  synonyms: [...new Set([...Object.values(station.names), ...(nicknames[station.code] ?? [])])],
  type: 'STATION',
  isChoosable: true,
  coordinates: { lat: station.latitude, lon: station.longitude },
});

export const zone = {
  ...capital,
  zoneId: capital.id,
  synonyms: [capital.name],
  type: 'ZONE',
  isChoosable: false,
};

/** Whether a ticket from or to that station names this place. */
export const isCalled = (station: Place, id: string) =>
  id === idOf(station) || (inCapital(station) && id === zone.id);

export const locations: Resolvers = {
  locations: ({ language }: { language: string }) => [
    ...homeStations.map((station) => writeStation(station, language)),
    zone,
  ],
  locationByExtId: ({ language, extId }: { language: string; extId: string }) => {
    const station = homeStations.find(({ code }) => code === extId);
    // An unknown code gives null here, where stationWithId throws.
    return station ? writeStation(station, language) : null;
  },
};
