import type {
  BasketItem,
  OtherProductQuote,
  Product,
  Quote,
  QuoteLabel,
  TicketingLocation,
} from '@/features/Sales/records/products';

/* For tests and the catalogue. The app itself never loads them. */

type Changes = Partial<Omit<Quote, 'product'>> & { product?: Partial<Product> };

export const euros = (cents: number) => ({ amount: cents, currency: 'EUR' });

/** A station as ticket sales knows it. */
export const salesLocation = (name: string, changes?: Partial<TicketingLocation>): TicketingLocation => ({
  id: `id of ${name}`,
  zoneId: null,
  extId: `code of ${name}`,
  name,
  synonyms: [name],
  type: 'STATION',
  isChoosable: true,
  ...changes,
});

export const carPark = (name: string, availableParkingSpots = 40) =>
  salesLocation(name, { availableParkingSpots });

export const quoteLabel = (value: string): QuoteLabel => ({
  value,
  backgroundColor: { light: '#DCF2E3', dark: '#1D4429' },
  textColor: { light: '#14532D', dark: '#C9F0D4' },
});

/** It holds on 9 April 2031. */
const quote = (id: string, cents: number, { product, ...changes }: Changes): Quote => ({
  product: {
    id,
    name: `Product ${id}`,
    type: 'STANDARD_TICKET',
    productValidityBehavior: 'ON_DATE',
    ...product,
  },
  price: euros(cents),
  travelClass: 'SECOND',
  itineraryType: 'SINGLE',
  travelDate: '2031-04-09',
  beginValidityDateTime: new Date(2031, 3, 9).getTime(),
  endValidityDateTime: new Date(2031, 3, 9, 23, 59, 59).getTime(),
  labels: [],
  priority: 0,
  ...changes,
});

const departure = { id: 'id of Quelmar', name: 'Quelmar' };
const destination = { id: 'id of Zevrany', name: 'Zevrany' };

/** A single in second class from Quelmar to Zevrany. */
export const ticketQuote = (id: string, cents = 1000, changes?: Changes) =>
  quote(id, cents, {
    departure,
    destination,
    displayDeparture: departure,
    displayDestination: destination,
    ...changes,
  });

/** In second class, for a year, without a route. */
export const passQuote = (id: string, cents = 9000, changes?: Changes) =>
  quote(id, cents, {
    endValidityDateTime: new Date(2032, 3, 8, 23, 59, 59).getTime(),
    ...changes,
    product: { type: 'PASS', productValidityBehavior: 'ON_DATE_RANGE', ...changes?.product },
  });

const parking = { id: 'PARK', name: 'Car park', type: 'STALLO_TICKET' } as const;

/** As the service gives it: it does not name its car park yet. */
export const carParkQuote = (cents = 650, changes?: Changes) =>
  quote(parking.id, cents, {
    travelClass: 'NONE',
    stalloAvailableSpots: 40,
    stalloType: 'CAR',
    ...changes,
    product: { ...parking, productValidityBehavior: undefined, ...changes?.product },
  });

/** The row of the car parks among the other products. */
export const carParkOffer: OtherProductQuote = {
  product: { ...parking, description: 'A day of parking at the station' },
  travelClass: 'NONE',
  minPrice: euros(350),
  maxPrice: euros(1450),
  labels: [],
};

let items = 0;

/** Each has an id of its own. */
export const basketItem = (quote: Quote, changes?: Partial<BasketItem>): BasketItem => ({
  id: `item ${++items}`,
  quote,
  firstname: null,
  lastname: null,
  ...changes,
});
