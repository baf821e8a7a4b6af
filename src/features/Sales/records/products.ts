import type { Instant } from '@/utils/dates/date';

/** A station or another place as ticket sales knows it. */
export type TicketingLocation = {
  id: string;
  zoneId: string | null;
  /** The journey planner's id. */
  extId: string | null;
  name: string;
  type: string;
  isChoosable: boolean;
  /** Every name by which it can be found, its own among them. Only the list of all locations has them. */
  synonyms?: readonly string[];
  coordinates?: { lat: number; lon: number } | null;
  /** Only for a car park, on the day that was asked for. */
  availableParkingSpots?: number;
};

/** A stop of the partner operator, with its fare zone. */
export type TecStop = { id: number; name: string; zone?: number };

export type LocationType = 'DEPARTURE' | 'DESTINATION';

/** The classes that a traveller chooses from. */
export type ChosenClass = 'FIRST' | 'SECOND';

/** An upgrade counts as first class; a car park has none. */
export type TravelClass = ChosenClass | 'CLASS_UPGRADE' | 'NONE';

export type ItineraryType = 'SINGLE' | 'ROUNDTRIP';

export const ProductSelectionTabIds = { TICKETS: 'TICKETS', PASSES: 'PASSES', OTHERS: 'OTHERS' } as const;

export type ProductTab = keyof typeof ProductSelectionTabIds;

/** The amount is in cents. */
export type Price = { amount: number; currency: string };

export type ProductType = 'STANDARD_TICKET' | 'PASS' | 'PASS_TICKET' | 'STALLO_TICKET' | 'OTHERS';

export type ValidityBehavior = 'ON_DATE' | 'ON_DATE_RANGE' | 'ON_DATE_RANGE_WITH_SELECTABLE_RETURNDATE';

export type Product = {
  id: string;
  name: string;
  type?: ProductType;
  productValidityBehavior?: ValidityBehavior;
  description?: string;
  longDescription?: string;
  moreInfoURL?: string;
};

type ColorByTheme = { light?: string; dark?: string };

export type QuoteLabel = { value: string; backgroundColor?: ColorByTheme; textColor?: ColorByTheme };

/** An end of a quote. A car park's has no id of its own: see `departureId`. */
export type QuotedPlace = { id?: string; name: string };

/** What the tab of other products shows: a product whose price depends on what is chosen next. */
export type OtherProductQuote = {
  product: Product;
  travelClass?: TravelClass;
  minPrice?: Price;
  maxPrice?: Price;
  labels: readonly QuoteLabel[];
};

/** A priced offer. The basket tells quotes apart by identity, so they are never copied on their way. */
export type Quote = OtherProductQuote & {
  price: Price;
  itineraryType?: ItineraryType;
  /** As the service wrote them, to go back to it in the order. */
  travelDate?: string;
  returnDate?: string;
  beginValidityDateTime?: Instant;
  endValidityDateTime?: Instant;
  /** Highest first. */
  priority: number;
  departure?: QuotedPlace;
  destination?: QuotedPlace;
  displayDeparture?: QuotedPlace;
  displayDestination?: QuotedPlace;
  stalloAvailableSpots?: number;
  stalloType?: string;
  /** The car park's id, added when its quote goes into the basket. */
  departureId?: string;
};

/** One ticket for one traveller. Without names it is the buyer's. */
export type BasketItem = { id: string; quote: Quote; firstname: string | null; lastname: string | null };

/** Items that are alike, as one line. */
export type BasketItemGroup = { basketItem: BasketItem; amount: number };

export type BasketClassChange = {
  basket: BasketItem[];
  changeOption: 'UPGRADE' | 'DOWNGRADE';
  /** What first class costs more, in cents. */
  priceDifference: number;
};

export type TravelOptions = {
  travelClass: ChosenClass;
  itinerary: ItineraryType;
  /** Null stands for today. */
  date: Instant | null;
  returnDate: Instant | null;
};

export type CalendarConfiguration = { date: Instant; minDate: Instant; maxDate: Instant };
