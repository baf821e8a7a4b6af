/*
 * Builds quotes, a basket item, tickets and a pass filled with fixed placeholder texts. The quotes
 * and the basket item come from one builder that takes a partial product; one ticket builder
 * extends the other, and a ready pass carries a ticket made the same way. Yesterday and tomorrow
 * are worked out once, when the module loads, so they do not move on while the catalogue stays
 * open.
 */
import dayjs from 'dayjs';
import type { Receivable } from '@/features/Sales/records/orders';
import type { BasketItem, Product, ProductType, Quote } from '@/features/Sales/records/products';
import { readDate } from '@/utils/dates/date';
import { euros } from './quotes';

/* Records whose texts only say what stands there, for the catalogue. The app itself never loads them. */

const now = dayjs();
const tomorrow = now.add(1, 'day').valueOf();
const yesterday = now.subtract(1, 'day').valueOf();

const label = {
  value: 'value',
  backgroundColor: { light: 'red', dark: 'red' },
  textColor: { light: 'blue', dark: 'blue' },
};

/**
 * The given fields go over the placeholder id and name, so { type } alone keeps "PRODUCT NAME".
 * Departure and destination are one object, and the label is shared by all quotes, so changing
 * either in place would show elsewhere too.
 */
function quoteOf(product: Partial<Product>): Quote {
  const place = { name: 'LOCATION NAME' };
  return {
    product: { id: '000', name: 'PRODUCT NAME', ...product },
    travelClass: 'SECOND',
    price: euros(9999),
    departure: place,
    destination: place,
    labels: [label],
    priority: 0,
  };
}

export const MockQuoteItem = (type: ProductType) =>
  quoteOf({ type, moreInfoURL: 'moreInfoURL', description: 'Description' });

export const MockOtherProductQuoteItem = (type: ProductType) => [
  quoteOf({ type, name: 'STALLO one day ticket', description: 'Description' }),
];

export const MockBasketItem = (type: ProductType): BasketItem => ({
  id: 'id',
  firstname: 'firstname',
  lastname: 'lastname',
  quote: { ...quoteOf({ type }), labels: [] },
});

type Options = Pick<Receivable, 'type' | 'status' | 'base64'> & {
  /** "ACTIVE" for what holds until tomorrow. Anything else was over yesterday. */
  activeTab?: string;
};

/**
 * The text must match exactly: "EXPIRED", "VALID" or no tab at all gives yesterday.
 */
const endOf = (activeTab?: string) => (activeTab === 'ACTIVE' ? tomorrow : yesterday);

/**
 * Takes activeTab out first, so that it chooses the end of validity without landing in the record.
 * The fixed fields come after the options and win over them.
 */
export function MockReceivableStalloTicket({ activeTab, ...options }: Options): Receivable {
  const place = { id: 'TicketLocation id', name: 'TicketLocation name' };
  return {
    ...options,
    id: '003',
    orderId: 'Order id',
    traveler: { firstname: 'Traveler firstname', lastname: 'Traveler lastname' },
    product: { id: '000', name: 'PRODUCT NAME' },
    departure: place,
    destination: place,
    issuingDateTime: Date.now(),
    endValidityDateTime: endOf(activeTab),
    ticketNumber: 'Receivable ticket code',
    controlNumber: '0000000',
    travelClass: 'SECOND',
    passTickets: [],
  };
}

export const MockReceivableTicket = (options: Options): Receivable => ({
  ...MockReceivableStalloTicket(options),
  itineraryType: 'ROUNDTRIP',
});

type PassOptions = Omit<Options, 'base64'> & { ticketStatus?: string };

/**
 * Only a READY pass gets a ticket. That ticket holds until tomorrow whatever the tab of the pass,
 * and is PENDING unless ticketStatus says otherwise.
 */
export const MockReceivablePass = ({
  type = 'PASS',
  status,
  activeTab,
  ticketStatus = 'PENDING',
}: PassOptions): Receivable => ({
  id: '002',
  type,
  status,
  orderId: 'Order id',
  product: { id: '000', name: 'Product Name' },
  beginValidityDateTime: yesterday,
  endValidityDateTime: endOf(activeTab),
  amountOfActivationsLeft: 5,
  passTickets:
    status === 'READY'
      ? [MockReceivableTicket({ type: 'PASS_TICKET', status: ticketStatus, activeTab: 'ACTIVE' })]
      : [],
  travelClass: 'SECOND',
  issuingDateTime: readDate('2020-12-02T15:15:36.047Z').valueOf(),
});
