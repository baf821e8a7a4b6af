import { readInstant } from '@/utils/dates/date';
import {
  type Fields,
  isRecord,
  readFields,
  readNumber,
  readOneOf,
  readRecords,
  readText,
} from '@/utils/read';
import type { OtherProductQuote, Price, Product, Quote, QuotedPlace, QuoteLabel } from '../records/products';

export const readProductType = (value: unknown) =>
  readOneOf(value, ['STANDARD_TICKET', 'PASS', 'PASS_TICKET', 'STALLO_TICKET', 'OTHERS']);

export const readValidityBehavior = (value: unknown) =>
  readOneOf(value, ['ON_DATE', 'ON_DATE_RANGE', 'ON_DATE_RANGE_WITH_SELECTABLE_RETURNDATE']);

export const readTravelClass = (value: unknown) =>
  readOneOf(value, ['FIRST', 'SECOND', 'CLASS_UPGRADE', 'NONE']);

export const readItineraryType = (value: unknown) => readOneOf(value, ['SINGLE', 'ROUNDTRIP']);

export function readProduct(value: unknown): Product | undefined {
  const product = readFields(value);
  const id = readText(product.id);
  if (!id) return undefined;
  return {
    id,
    name: readText(product.name) ?? '',
    type: readProductType(product.type),
    productValidityBehavior: readValidityBehavior(product.productValidityBehavior),
    description: readText(product.description),
    longDescription: readText(product.longDescription),
    moreInfoURL: readText(product.moreInfoURL),
  };
}

/** Only whole cents can be paid, and no fewer than none. */
export function readPrice(value: unknown): Price | undefined {
  const price = readFields(value);
  const amount = readNumber(price.amount);
  if (amount === undefined || !Number.isInteger(amount) || amount < 0) return undefined;
  return { amount, currency: readText(price.currency) ?? '' };
}

const readColors = (colors: unknown) =>
  isRecord(colors) ? { light: readText(colors.light), dark: readText(colors.dark) } : undefined;

function readLabel(label: Fields): QuoteLabel | undefined {
  const value = readText(label.value);
  if (!value) return undefined;
  return {
    value,
    backgroundColor: readColors(label.backgroundColor),
    textColor: readColors(label.textColor),
  };
}

export const readPlace = (place: unknown): QuotedPlace | undefined =>
  isRecord(place) ? { id: readText(place.id), name: readText(place.name) ?? '' } : undefined;

function readOffer(quote: Fields): OtherProductQuote | undefined {
  const product = readProduct(quote.product);
  if (!product) return undefined;
  return {
    product,
    travelClass: readTravelClass(quote.travelClass),
    minPrice: readPrice(quote.minPrice),
    maxPrice: readPrice(quote.maxPrice),
    labels: readRecords(quote.labels, readLabel),
  };
}

/** An offer without a product id is left out. */
export const readOtherProductQuotes = (quotes: unknown) => readRecords(quotes, readOffer);

/** Without a product id or a price it can't be sold, and is left out; any other odd field costs only itself. */
export const readQuotes = (quotes: unknown) =>
  readRecords(quotes, (quote): Quote | undefined => {
    const [offer, price] = [readOffer(quote), readPrice(quote.price)];
    if (!offer || !price) return undefined;
    return {
      ...offer,
      price,
      itineraryType: readItineraryType(quote.itineraryType),
      travelDate: readText(quote.travelDate),
      returnDate: readText(quote.returnDate),
      beginValidityDateTime: readInstant(quote.beginValidityDateTime),
      endValidityDateTime: readInstant(quote.endValidityDateTime),
      priority: readNumber(quote.priority) ?? 0,
      departure: readPlace(quote.departure),
      destination: readPlace(quote.destination),
      displayDeparture: readPlace(quote.displayDeparture),
      displayDestination: readPlace(quote.displayDestination),
      stalloAvailableSpots: readNumber(quote.stalloAvailableSpots),
      stalloType: readText(quote.stalloType),
    };
  });
