import type { Place } from '../network/places';
import { inCapital, writeStation, zone } from './locations';
import { type Language, type Product, type TravelClass, writeProduct } from './product';
import { type Tag, writeLabel } from './tags';

/** What somebody asks for, in the words of an order's item. A `returnDate` makes it a return. */
export type Wish = {
  productId: string;
  travelClass: TravelClass;
  travelDate: string;
  returnDate?: string | null;
  departureId?: string | null;
  destinationId?: string | null;
};

export type Route = { from: Place; to: Place };

/** What the wish comes to: the same for its quote, and for what is issued when it is ordered. */
export type Offer = {
  product: Product;
  travelClass: TravelClass;
  cents: number;
  /** What a voucher pays beyond the price. */
  covered?: number;
  /** It holds from the start of `travelDate` to the end of `lastDay`. */
  travelDate: string;
  lastDay: string;
  returnDate?: string;
  /** None for what holds everywhere, and for a car park. */
  route?: Route;
  needsSupplement?: boolean;
  /** Only for what a zone-subscription voucher gives: the subscription, or a partner's product. */
  subscription?: Subscription;
};

export type Subscription = {
  /** The voucher that was used for it, and which of its offers. */
  voucherCode: string;
  offerId: string;
  /** A PNG in Base64. */
  icon: string;
  journey?: string;
  /** The partner's zones. */
  zones?: [from: number, to: number];
};

export const money = (amount: number) => ({ amount, currency: 'EUR' });

/** A field that has a language of its own. */
export const inItsLanguage =
  <Written>(write: (language: Language) => Written) =>
  ({ language }: { language: Language }) =>
    write(language);

function writeRoute({ from, to }: Route) {
  const station = (end: Place) => inItsLanguage((language) => writeStation(end, language));
  const shown = (end: Place, other: Place) => (inCapital(end) && !inCapital(other) ? zone : station(end));
  return {
    departure: station(from),
    destination: station(to),
    displayDeparture: shown(from, to),
    displayDestination: shown(to, from),
  };
}

export const writeOffer = ({ product, route, ...offer }: Offer) => ({
  product: inItsLanguage((language) => writeProduct(product, language)),
  travelClass: offer.travelClass,
  itineraryType: offer.returnDate || product.hasFixedJourney ? 'ROUNDTRIP' : 'SINGLE',
  travelDate: offer.travelDate,
  returnDate: offer.returnDate,
  beginValidityDateTime: `${offer.travelDate}T00:00:00`,
  endValidityDateTime: `${offer.lastDay}T23:59:59`,
  price: money(offer.cents),
  isPellarNeeded: offer.needsSupplement ?? false,
  isPellarIncluded: Boolean(offer.needsSupplement) && product.supplement === 'included',
  ...(route && writeRoute(route)),
});

export const writeQuote = (offer: Offer, language: Language, moreTags: readonly Tag[] = []) => ({
  ...writeOffer(offer),
  labels: [...(offer.product.tags ?? []), ...moreTags].map((tag) => writeLabel(tag, language)),
  priority: offer.product.priority,
});
