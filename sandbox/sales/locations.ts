import type { Resolvers } from '../graphql';
import { nameIn, type Place } from '../network/places';
import { stations } from '../network/stations';

/** What people say instead of a station's name. */
const nicknames: Record<string, string[]> = {
  [stations['Oskavell-Luchthaven'].code]: ['Oskavell Airport'],
  [stations['Zevrany-Universiteit'].code]: ['Cité Ébrane'],
};

const capital = { id: 'Z1', name: 'Zone Oskavell' };
const inCapital = ({ names }: Place) => /^Oskavell-(Centraal|Noord|Zuid)$/.test(names.nl);

/** Tickets abroad are sold elsewhere. */
const homeStations = Object.values(stations).filter(({ code }) => code.startsWith('77'));

const writeStation = (station: Place, language: string) => ({
  id: `S${station.code.slice(2)}`,
  zoneId: inCapital(station) ? capital.id : null,
  extId: station.code,
  name: nameIn(language, station),
  synonyms: [...new Set([...Object.values(station.names), ...(nicknames[station.code] ?? [])])],
  type: 'STATION',
  isChoosable: true,
  coordinates: { lat: station.latitude, lon: station.longitude },
});

const zone = { ...capital, zoneId: capital.id, synonyms: [capital.name], type: 'ZONE', isChoosable: false };

export const locations: Resolvers = {
  locations: ({ language }: { language: string }) => [
    ...homeStations.map((station) => writeStation(station, language)),
    zone,
  ],
  locationByExtId: ({ language, extId }: { language: string; extId: string }) => {
    const station = homeStations.find(({ code }) => code === extId);
    return station ? writeStation(station, language) : null;
  },
};
