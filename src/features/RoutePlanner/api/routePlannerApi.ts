import type { Location } from '../records';
import {
  formatted,
  getDACForStation,
  getJourneyDetails,
  getLocationByName,
  getTrips,
  journay,
  recon,
} from './client';
import { fromNevoLocation } from './formatters/places';
import { readableEntries } from './formatters/readableEntries';
import type { Query, Traveller } from './request';
import type { SearchOptions } from './tripQuery';

type PlaceSearch = { name: string; optional?: Query; lang?: string };
type StationBoard = { UicCode: string | null | undefined; optional?: Query };
export type TripSearch = {
  departure: Location;
  destination: Location;
  optional: SearchOptions;
  lang?: string;
};
type VehicleRun = { id: string; optional?: Query | null; lang?: string };

/** The one road to the journey planner, for the workers of every feature. */
export const routePlannerApi = {
  locations: {
    getByName: ({ name, optional, lang = 'en' }: PlaceSearch, user?: Traveller) =>
      formatted(
        () => getLocationByName(name, { ...optional, lang }, user),
        (places) => readableEntries(places, fromNevoLocation),
      ),
    getDepartures: ({ UicCode, optional }: StationBoard) =>
      getDACForStation('DeparturesApp', UicCode, optional),
    getArrivals: ({ UicCode, optional }: StationBoard) => getDACForStation('ArrivalsApp', UicCode, optional),
  },
  trips: {
    getTrips: ({ departure, destination, optional, lang = 'en' }: TripSearch, user?: Traveller) =>
      getTrips(departure, destination, optional, lang, user),
    recon,
    trainDetails: journay,
  },
  journeyDetails: {
    get: ({ id, optional, lang }: VehicleRun, user?: Traveller) =>
      getJourneyDetails(id, optional, lang, user),
  },
};
