import { homeCountry } from '@/config/operator';

const names = [
  'Oskavell-Centraal',
  'Ostrimar',
  'Oskavell-Zuid',
  'Dulvane',
  'Tiramond-Haven',
  'Quelmar',
  'Zevrany',
  'Torvimel',
  'Lunèvra',
  'Oskavell-Luchthaven',
];

/** Stations to show the lists of places with. */
export const sampleStations = names.map((name, position) => {
  const extId = `00${homeCountry.stationPrefix}${10000 + position * 11}`;
  const lon = position / 10;
  const lat = position / 20;
  return {
    LocationNotes: { LocationNote: [{ value: '1', key: 'ST', type: 'I' }] },
    id: `A=1@O=${name}@X=${Math.round(lon * 1e6)}@Y=${Math.round(lat * 1e6)}@U=80@L=${extId}@B=1@p=1700000000@`,
    extId,
    name,
    lon,
    lat,
    weight: 1000 - position,
    products: 127,
    isTrainStation: true,
    country: homeCountry.alpha3,
  };
});
