import type { Location, MessageLink, ServiceDays, Transport } from '../records';

/* The planner's answers as they travel, with the members that the app reads. */

export type NoteAnswer = { value: string; key?: string; type?: string; priority?: number };

type WithNotes = { Notes?: { Note?: NoteAnswer[] } };

export type ChannelAnswer = { name: string; url?: MessageLink[] } & Partial<
  Record<`valid${'From' | 'To'}${'Date' | 'Time'}`, string>
>;

export type MessageAnswer = {
  id: string;
  tags?: { tag?: string[] };
  channel?: ChannelAnswer[];
  act?: boolean;
  priority?: number;
  products?: number;
  affectedStops?: unknown;
  validFromStop?: unknown;
  validToStop?: unknown;
} & Partial<
  Record<'head' | 'lead' | 'text' | 'company' | 'category' | `${'s' | 'e' | 'mod'}${'Date' | 'Time'}`, string>
>;

type WithMessages = { Messages?: { Message?: MessageAnswer[] } };

type PlaceAnswer = { name?: string; id?: string; extId?: string; type?: string; lat?: number; lon?: number };

/** What a search by name finds. */
export type FoundPlaceAnswer = { StopLocation?: PlaceAnswer; CoordLocation?: PlaceAnswer };

export type LocationAnswer = PlaceAnswer &
  FoundPlaceAnswer &
  WithNotes & {
    routeIdx?: number;
    cancelled?: boolean;
    rtBoarding?: boolean;
    rtAlighting?: boolean;
    CommercialInfo?: Location['CommercialInfo'];
  } & Partial<Record<'date' | 'time' | 'track' | 'rtDate' | 'rtTime' | 'rtTrack', string>>;

/** A stop of a vehicle's run has an arrival and a departure. */
export type StopAnswer = LocationAnswer &
  Partial<Record<`${'dep' | 'arr' | 'rtDep' | 'rtArr'}${'Date' | 'Time' | 'Track'}`, string>>;

export type LegAnswer = WithNotes &
  WithMessages & {
    Origin: LocationAnswer;
    Destination: LocationAnswer;
    JourneyDetailRef?: { ref?: string };
    Product?: Transport;
    idx?: number | string;
    type?: string;
    JourneyStatus?: string;
    direction?: string;
    reachable?: boolean;
    cancelled?: boolean;
    partCancelled?: boolean;
    dist?: number;
    duration?: string;
  };

export type TripAnswer = WithNotes & {
  idx?: number;
  ctxRecon?: string;
  duration?: string;
  LegList?: { Leg?: LegAnswer[] };
  /** Here `sDaysB` is hexadecimal. */
  ServiceDays?: ServiceDays[];
};

export type TripListAnswer = { Trip: TripAnswer[]; scrB: string; scrF: string };

export type JourneyDetailAnswer = WithMessages & {
  ref: string;
  Stops?: { Stop: StopAnswer[] };
  Directions?: { Direction?: { value?: string }[] };
  Names?: { Name?: { Product?: Transport }[] };
};
