import type { TicketingLocation } from '@/features/Sales/records/products';
import type { Instant } from '@/utils/dates/date';

export type Station = Omit<TicketingLocation, 'coordinates'> & {
  coordinates: { lat: number; lon: number; latitude: number; longitude: number } | null;
  /** From the traveller, in metres, when it was found nearby. */
  distance?: number;
};

/** Which of a station's two boards. */
export type Dac = 'DEPARTURES' | 'ARRIVALS';

/** One train on a board. It has no arrival times where it begins, and no departure times where it ends. */
export type StationBoardEntry = {
  /** "IC", "L", "S1", "BUS" and so on. */
  CommercialType: string;
  TrainNumber: string;
  /** The board's station. */
  UicCode?: string;
  /** Only departures have it. */
  Destination1UicCode?: string;
  /** Only arrivals have it. */
  Origin1UicCode?: string;
  DestinationNl?: string;
  DestinationFr?: string;
  OriginNl?: string;
  OriginFr?: string;
  PlannedDeparture?: Instant;
  ExpectedDeparture?: Instant;
  PlannedArrival?: Instant;
  ExpectedArrival?: Instant;
  /** When the service wrote the entry. */
  EntryDate?: Instant;
  Platform?: string;
  /** "Canceled" for a train that does not run. */
  State?: string;
};

export type BoardRequest = {
  UicCode: Station['extId'];
  fromDate: Instant;
  askedAt?: Instant;
  /** Adds to the trains on the board; any other answer of the traveller's takes their place. */
  isLaterPage?: boolean;
  /** Asked by the app, and not by the traveller: its answer renews the trains where they stand. */
  byItself?: boolean;
};

/** What the service says of its answer. */
export type BoardStamps = { requestDate?: Instant; lastUpdate?: Instant };

/** What a link to a station may give: "DD-MM-YYYY" and "HH:mm:ss". */
export type LinkedStart = { journeyDate?: string; journeyTime?: string };
