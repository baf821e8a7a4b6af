import type { Station } from '@/features/Stations/records';

/** A station of the list, so many hundredths of a degree north of 45° N, 33° W. */
export const listedStation = (name: string, north?: number): Station => ({
  id: `id of ${name}`,
  zoneId: null,
  extId: name,
  name,
  synonyms: [name],
  type: 'STATION',
  isChoosable: true,
  coordinates:
    north === undefined
      ? null
      : { lat: 45 + north / 100, lon: -33, latitude: 45 + north / 100, longitude: -33 },
});

/** A train from A to B on the board of A, as the stations host sends it. */
export const sentDeparture = (TrainNumber: number, time: string, others: object = {}) => ({
  CommercialType: 'IC',
  TrainNumber,
  UicCode: 'A',
  Destination1UicCode: 'B',
  DestinationNl: 'Yndaal',
  DestinationFr: 'Yndale',
  PlannedDeparture: `2031-04-09 ${time}:00`,
  ...others,
});
