import type { getSalesChannel } from '@/config/settings';
import type { LanguageCode } from '@/i18n/languages';
import type { Instant } from '@/utils/dates/date';
import type { ItineraryType, Price, ProductType, TravelClass, ValidityBehavior } from './products';

export type Traveler = { id?: string; firstname?: string; lastname?: string };

export type StationReference = { id?: string; extId?: string; name: string };

export type BoughtProduct = {
  id: string;
  name: string;
  type?: ProductType;
  productValidityBehavior?: ValidityBehavior;
  hasFixedTraveler?: boolean;
  hasUnlimitedConsumptions?: boolean;
  /** "TRAJECT" for a product that holds on one route. */
  trajectType?: string;
  isSalable?: boolean;
  icon?: string;
};

/** What an order's item and a bought product both say of the journey. */
type Journey = {
  traveler?: Traveler;
  travelerCard?: { cardType?: string; cardNumber?: string };
  departure?: StationReference;
  destination?: StationReference;
  /** The stations as the buyer entered them. */
  inputDeparture?: StationReference;
  inputDestination?: StationReference;
  /** The partner operator's zones. */
  fromTecZone?: { id?: string; label: string };
  toTecZone?: { id?: string; label: string };
  travelClass?: TravelClass;
  itineraryType?: ItineraryType;
  beginValidityDateTime?: Instant;
  endValidityDateTime?: Instant;
};

export type OrderItem = Journey & {
  product: BoughtProduct;
  /** What the customer pays, and what something else covers beyond it. */
  price?: Price;
  priceCovered?: Price;
  /** YYYY-MM-DD */
  travelDate?: string;
  returnDate?: string;
};

/** Its receivables are kept apart from it. */
export type Order = {
  id: string;
  /** "PENDING" where the service names none. */
  status: string;
  /** Under which the payment provider knows it. */
  referenceForPayment?: string;
  creationDateTime?: Instant;
  lastUpdateDateTime?: Instant;
  /** For an order made here: when that was by the phone's clock, which may not be the service's. */
  orderedAt?: Instant;
  customer?: { id: string };
  price?: Price;
  items: readonly OrderItem[];
};

/** A bought product: a ticket, a pass, a ride or day on a pass, a car park. */
export type Receivable = Journey & {
  id: string;
  type?: ProductType;
  /** "PENDING" where the service names none. */
  status: string;
  /** Its own `orderId`, else that of the order that came with it. */
  orderId?: string;
  productId?: string;
  /** It has one of these two. */
  product?: BoughtProduct;
  trivoProduct?: BoughtProduct;
  productType?: { id?: string; name?: string; type?: string };
  /** The QR code, a PNG in Base64. */
  base64?: string;
  /** Its order has not told of it yet, since the list of all, which has no codes, has named it first or changed. */
  isCodeDue?: boolean;
  ticketNumber?: string;
  controlNumber?: string;
  issuingDateTime?: Instant;
  /** How far the clocks were ahead of UTC where the service wrote that, in minutes. */
  issuingOffset?: number;
  /** The days on which it holds, "YYYY-MM-DD". */
  beginValidityDate?: string;
  endValidityDate?: string;
  /** The rides or days issued on a pass. */
  passTickets: readonly Receivable[];
  amountOfActivationsLeft?: number;
  hasFixedJourney?: boolean;
  numberOfAdultPassengers?: number;
  numberOfChildPassengers?: number;
  /** The airport supplement. */
  isPellarNeeded?: boolean;
  isPellarIncluded?: boolean;
  /** These three only on a zone subscription. */
  isTrivo?: boolean;
  label?: string;
  journey?: string;
};

/** What buying again reads of a bought product: for a car park's ticket, the car park. */
export type RebuyProduct = Pick<Receivable, 'type' | 'departure'> & {
  /** Who travels, if not the buyer. */
  companion?: Traveler;
};

/** All that the service has for a customer. */
export type ReceivableList = {
  receivables: readonly Receivable[];
  /** Some of it could not be read: a ticket that is not on it may be valid all the same. */
  hasGaps: boolean;
};

/** Which payment was made for an order. A free order has none, nor has one whose payment's answer was lost. */
export type PurchaseLink = { orderId: string; paymentId: string };

export type PaymentDisplayStatus =
  'PROCESSING' | 'PENDING' | 'SUCCESS' | 'REVERSED' | 'FAILED' | 'REIMBURSED';

/**
 * "OPEN" when the provider says what the app has never heard of. "UNKNOWN" when no payment is stored: its answer was
 * lost, the order is free, or it was begun on another device.
 */
export type OrderPaymentStatus = PaymentDisplayStatus | 'OPEN' | 'UNKNOWN';

export type PurchaseUIState =
  | 'TICKET_READY'
  | 'TICKET_PENDING'
  | 'TICKET_FAILED'
  | 'TICKET_REIMBURSED'
  | 'TRIP_CANCELED'
  | 'PAYMENT_PENDING'
  | 'PAYMENT_PROCESSING'
  | 'PAYMENT_FAILED';

/** The lists of the Purchases tab. Nothing is listed as "INVALID"; only the words for an empty list know it. */
export const PurchaseTabIDs = {
  VALID: 'VALID',
  INVALID: 'INVALID',
  EXPIRED: 'EXPIRED',
  VOUCHERS: 'VOUCHERS',
} as const;

export type PurchaseTabID = keyof typeof PurchaseTabIDs;

/** One ride or day for each traveller, on the same pass. */
export type Activation = {
  /** As the traveller saw it when they chose it. */
  pass: Receivable;
  tripsOnPass: readonly Pick<Traveler, 'firstname' | 'lastname'>[];
  departureLocation?: { id?: string; name?: string } | null;
  destinationLocation?: { id?: string; name?: string } | null;
  departureDate: Instant;
};

/** By what a ride or day on a pass is known. What one of two leaves out counts as equal. */
export type Ride = Pick<Traveler, 'firstname' | 'lastname'> & {
  /** "YYYY-MM-DD" */
  day?: string;
  /** Ids of the stations as they were entered. */
  from?: string;
  to?: string;
};

/** Rides or a day that the service was asked to activate, or a day to cancel. What was certainly not done is dropped. */
export type PassChange = {
  /** The pass's, or that of the day to cancel. */
  receivableId: string;
  orderId: string;
  sentAt: Instant;
  /** None for a cancellation. */
  rides: Ride[];
  /** The ids of the tickets that were on the pass before. */
  ticketsBefore: string[];
  /** The rides that were refused, while other travellers have theirs. */
  refused?: Ride[];
  /** Whether the traveller knows that it is done. */
  isTold?: boolean;
};

/** What is left to know an order by, should its answer never come. */
type Press = {
  /** When the button was pressed, by the phone's clock. */
  orderedAt: Instant;
  /** The orders of late that the app knew by then. */
  knownIds: string[];
};

/** An order for tickets. */
export type UnansweredOrder = Press;

/** By what a use of a voucher is known before it is ordered. */
export type VoucherUse = {
  productId: string;
  travelClass?: TravelClass;
  /** "YYYY-MM-DD" */
  travelDate?: string;
  /** Ids of the partner's zones. */
  fromZone?: string;
  toZone?: string;
};

/**
 * An order for uses of vouchers, until its status has shown what it has brought, or nothing can come of it. One that is
 * to be paid may have been, whatever becomes of its page.
 */
export type UnansweredUses = Press & {
  /** Nothing is left to pay: not at all, or not any more. */
  isFree: boolean;
  /** When the service made it, by its own clock. */
  createdAt?: Instant;
  /** When the app was told that it is made, and that nothing is left to pay. */
  confirmedAt?: Instant;
  /** By which the provider knows its payment, once its page has led back. */
  paymentId?: string;
  /** To which tab of a browser its payment comes back, until the app has heard of that. */
  tab?: string;
  uses: VoucherUse[];
};

/* What the sales service takes. */

type OrderItemInput = {
  /** The buyer's where the basket has none: the service refuses null. */
  firstname: string | null;
  lastname: string | null;
  email: string;
  birthdate?: string;
  productId: string;
  price: number;
  travelClass?: TravelClass;
  travelDate?: string;
  returnDate?: string;
  departureId?: string;
  destinationId?: string;
  stalloType?: string;
  stalloDuration: { value: number; unit: string };
  travelerCard?: { cardType: string; cardNumber: string };
};

export type CreateOrderInput = {
  firstname: string;
  lastname: string;
  customerId: string;
  language: LanguageCode;
  email: string;
  birthdate?: string;
  salesChannel: ReturnType<typeof getSalesChannel>;
  /** The total, in cents. */
  price: number;
  items: OrderItemInput[];
};

/** Rides or a day on a pass: a request for each traveller. */
export type PassTicketsInput = {
  customerId: string;
  requests: {
    passId: string;
    traveler: { id: string; firstname?: string; lastname?: string; birthdate?: string };
    /** "YYYY-MM-DD" */
    travelDate: string;
    departureId?: string;
    destinationId?: string;
  }[];
  language: LanguageCode;
};
