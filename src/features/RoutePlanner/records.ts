import type { Instant } from '@/utils/dates/date';

type ValueOf<Enumeration> = Enumeration[keyof Enumeration];

export const JourneyType = {
  BIKE: 'BIKE',
  WALK: 'WALK',
  CAR: 'CAR',
  TAXI: 'TAXI',
  TRAIN: 'TRAIN',
  BUS: 'BUS',
  METRO: 'METRO',
  TRAM: 'TRAM',
  TRANSFER: 'TRANSFER',
} as const;
export type JourneyType = ValueOf<typeof JourneyType>;

export const TrainType = {
  P_TRAIN: 'P_TRAIN',
  L_TRAIN: 'L_TRAIN',
  S_TRAIN: 'S_TRAIN',
  IC_TRAIN: 'IC_TRAIN',
  HSR_TRAIN: 'HSR_TRAIN',
} as const;
export type TrainType = ValueOf<typeof TrainType>;

export const BusType = { BUS: 'BUS', BUS_WHITE: 'BUS_WHITE', REPLACEMENT_BUS: 'REPLACEMENT_BUS' } as const;
export type BusType = ValueOf<typeof BusType>;

export type JourneySubType = TrainType | BusType;

export const JourneyStatus = {
  PLANNED: 'PLANNED',
  REPLACEMENT: 'REPLACEMENT',
  ADDITIONAL: 'ADDITIONAL',
  SPECIAL: 'SPECIAL',
} as const;
export type JourneyStatus = ValueOf<typeof JourneyStatus>;

export const LocationType = {
  POI: 'POI',
  ADR: 'ADR',
  BUS_STOP: 'BUS-STOP',
  TRAIN_STOP: 'TRAIN-STOP',
  CURRENT_LOCATION: 'CURRENT-LOCATION',
  LOCATION: 'LOCATION',
} as const;
export type LocationType = ValueOf<typeof LocationType>;

/** The role of a place: an end of a leg, a stop on the way, or a place outside any trip. */
export const LocationClass = {
  DEPARTURE: 'DEPARTURE',
  DESTINATION: 'DESTINATION',
  STOP: 'STOP',
  LOCATION: 'LOCATION',
} as const;
export type LocationClass = ValueOf<typeof LocationClass>;

/** One of the two ends of a search. */
export type SearchEnd = typeof LocationClass.DEPARTURE | typeof LocationClass.DESTINATION;

export const NoteType = {
  UNKNOWN: 'UNKNOWN',
  ATTRIBUTE: 'ATTRIBUTE',
  INFOTEXT: 'INFOTEXT',
  REALTIME: 'REALTIME',
  HINT: 'HINT',
} as const;
export type NoteType = ValueOf<typeof NoteType>;

export const SavedLocationTemplate = { HOME: 'HOME', WORK: 'WORK' } as const;
export type SavedLocationTemplate = ValueOf<typeof SavedLocationTemplate>;

export const TransportOptions = {
  TRAIN: 'TRAIN',
  BUS: 'BUS',
  METRO: 'METRO',
  TRAM: 'TRAM',
  HIGHSPEED: 'HIGHSPEED',
  SLOWSPEED: 'SLOWSPEED',
} as const;
export type TransportOptions = ValueOf<typeof TransportOptions>;

/** Bit n stands for the planner's product category n. */
export const TransportOptionNumericValues: Record<TransportOptions, number> = {
  HIGHSPEED: 1,
  TRAIN: 116,
  METRO: 256,
  BUS: 512,
  TRAM: 1024,
  SLOWSPEED: 0,
};

/** How the traveller gets to the first stop, or away from the last. */
export const StartEndRouteOptions = { BIKE: 'BIKE', WALK: 'WALK', ALL: 'ALL', CAR: 'CAR' } as const;
export type StartEndRouteOptions = ValueOf<typeof StartEndRouteOptions>;

export const RouteOptions = {
  START_TRIP: 'startTrip',
  END_TRIP: 'endTrip',
  TRANSFER_TIME: 'transferTime',
  TRANSPORT_OPTIONS: 'transportOptions',
  ECONOMIC_FLAG: 'economic',
} as const;

export const OptionUITypes = { SEGMENT: 'segment', CHECKBOX: 'checkbox' } as const;

export type Coordinates<Degrees = number> = { latitude: Degrees; longitude: Degrees };

export type TravelNote = { value: string; key: string | null; type: NoteType; priority: number | null };

export type MessageLink = { name?: string; url: string };

export type MessageChannel = {
  name: string;
  url: readonly MessageLink[] | null;
  validFromTime: Instant | null;
  validToTime: Instant | null;
};

/** A disruption or other news. Its texts are HTML that somebody outside the app wrote. */
export type TravelMessage = {
  id: string;
  category: string | null;
  head: string | null;
  channel: readonly MessageChannel[] | null;
  tags?: readonly string[] | null;
  lead?: string | null;
  text?: string | null;
  act?: boolean | null;
  company?: string | null;
  priority?: number | null;
  products?: number | null;
  affectedStops?: unknown;
  validFromStop?: unknown;
  validToStop?: unknown;
  startTime?: Instant | null;
  endTime?: Instant | null;
  modTime?: Instant | null;
};

/** The vehicle of a leg, as the planner sends it. `name` is padded with blanks: "IC  2104". */
export type Transport = Partial<
  Record<'name' | 'num' | 'line' | 'catOut' | 'catIn' | 'catCode' | 'catOutS' | 'catOutL' | 'admin', string>
>;

/** A place, a stop or an end of a leg. What begins with "rt" is live, and wins over what was planned. */
export type Location = {
  type: LocationType;
  class: LocationClass;
  /** The traveller's own position has none. */
  name?: string;
  id?: string | null;
  /** For a station its seven-digit code. */
  extId?: string | null;
  /** A link's degrees stay the texts that it gave. */
  coordinates?: Coordinates<number | string> | null;
  country?: string;
  notes?: readonly TravelNote[];
  routeIdx?: number | null;
  /** The arrival at the end of a leg, the departure everywhere else. */
  time?: Instant;
  rtTime?: Instant;
  track?: string | null;
  rtTrack?: string | null;
  cancelled?: boolean;
  CommercialInfo?: { Occupancy?: { Level?: number } } | null;
  rtBoarding?: boolean | null;
  rtAlighting?: boolean | null;
  arrTime?: Instant;
  depTime?: Instant;
  rtArrTime?: Instant;
  rtDepTime?: Instant;
};

/** One leg of a trip. */
export type Journey = {
  /** What the vehicle's whole run is asked for by; none without a vehicle. */
  id: string | null;
  idx: number | null;
  type: JourneyType | null;
  subType: JourneySubType | null;
  status: JourneyStatus | null;
  departure: Location;
  destination: Location;
  direction: string | null;
  transport?: Transport;
  messages: readonly TravelMessage[];
  notes: readonly TravelNote[];
  reachable: boolean | null;
  /** By the live times, the traveller arrives after it has left. */
  isMissed?: boolean;
  cancelled: boolean;
  partCancelled: boolean;
  /** Metres. */
  distance: number | null;
  /** Seconds. */
  duration: number | null;
};

export type ServiceDays = {
  planningPeriodBegin: string;
  planningPeriodEnd: string;
  sDaysR: string;
  sDaysI: string;
  /** One character a day from the period's first on: "1" where the trip runs. */
  sDaysB: string;
};

export type Trip = {
  idx: number | null;
  /** The trip's identity, by which the planner finds it again. */
  ctxRecon: string | null;
  journeys: readonly [Journey, ...Journey[]];
  /** The planned departure. */
  startTime: Instant | null;
  /** The arrival as it now stands. */
  endTime: Instant | null;
  /** Seconds. */
  duration: number | null;
  messages: readonly TravelMessage[];
  notes: readonly TravelNote[];
  serviceDays: readonly ServiceDays[];
  /** When the planner told all this. Favourites of older apps don't know it. */
  heardAt?: Instant;
};

/** `scrB` and `scrF` ask the planner for the trips before and after these. */
export type TripListData = { trips: readonly Trip[]; scrB: string; scrF: string };

/** The whole run of one vehicle. */
export type JourneyDetails = {
  id: string;
  stops?: readonly Location[];
  direction: string | null;
  transport: Transport | null;
  messages?: readonly TravelMessage[];
  type: JourneyType | null;
  subType: JourneySubType | null;
  /** When the planner told all this. */
  heardAt?: Instant;
};

export type RoutePlannerParams = {
  departure: Location | null;
  destination: Location | null;
  date: Instant | null;
  searchForArrival: boolean;
};

export type RouteTripOptions = {
  startTrip: StartEndRouteOptions;
  endTrip: StartEndRouteOptions;
  /** Extra minutes for each change. */
  transferTime: number;
  transportOptions: readonly TransportOptions[];
  /** 1 lets slower connections in. */
  economic: 0 | 1;
};

/** A search as a link writes it. A place is given by its name or, with "Coordinate", by its position. */
export type LinkedSearch = Partial<
  Record<
    | `${'departure' | 'destination'}${'' | 'Coordinate' | 'Latitude' | 'Longitude' | 'Name'}`
    /** 31-12-2024 and 9:05 */
    | 'date'
    | 'time',
    string
  >
>;
