/*
 * Makes tickets, passes, orders and their parts for the catalogue, with dates counted from the
 * moment the module loads. The ticket and pass builders each choose a product type and some
 * defaults, then hand over to one shared function, which lays them over the plain receivable from
 * the order examples. What the caller passes is spread last, so it beats the defaults. Most ids
 * are random, so two calls give separate records.
 */
import dayjs from 'dayjs';
import type { BoughtProduct, Order, Receivable, Traveler } from '@/features/Sales/records/orders';
import type { ProductType } from '@/features/Sales/records/products';
import { randomId } from '@/utils/randomId';
import { buyer, order, receivable } from './orders';
import { euros, salesLocation } from './quotes';

/* Bought products that hold today, for the catalogue. The app itself never loads them. */

const now = dayjs();
const past = now.subtract(4, 'day').valueOf();
const soon = now.add(1, 'hour').valueOf();

/** For a product, or for a ticket on a pass, that is not for today. */
export function onDay(daysAhead: number) {
  // Covers the whole calendar day: 0 is today and 1 is tomorrow, from midnight to the last
  // millisecond. Spread into the options, these two dates replace the usual ones, even next to
  // expired.
  const day = now.add(daysAhead, 'day');
  return {
    beginValidityDateTime: day.startOf('day').valueOf(),
    endValidityDateTime: day.endOf('day').valueOf(),
  };
}

/**
 * A whole number from 0 to 99,999, and repeats can occur. As a price it counts cents, so 999.99
 * euros at most.
 */
const anyNumber = () => Math.floor(Math.random() * 100_000);

export const getTravelerMock = (): Traveler => ({ ...buyer, id: randomId() });

/**
 * The random ids come after the spread and replace those made from the name, such as "id of
 * Quelmar". The cast on zoneId lets callers give a string, where a bare null would allow nothing
 * else.
 */
export const getTicketLocationMock = ({
  name = 'Quelmar',
  zoneId = null as string | null,
  locationType = 'STATION',
  isChoosable = true,
} = {}) => ({
  ...salesLocation(name, { zoneId, type: locationType, isChoosable }),
  id: randomId(),
  extId: randomId(),
});

export const getPriceMock = () => euros(anyNumber());

/**
 * Created and last updated at the same moment: three days ago with lastUpdateInPast, otherwise a
 * day ahead. The argument has no default of its own, so pass at least {}.
 */
export function getOrderMock({ orderStatus = 'PENDING', lastUpdateInPast = false }): Order {
  const updated = now.add(lastUpdateInPast ? -3 : 1, 'day').valueOf();
  return order(randomId(), {
    status: orderStatus,
    referenceForPayment: randomId(),
    creationDateTime: updated,
    lastUpdateDateTime: updated,
    customer: { id: randomId() },
    price: euros(1500),
    items: [],
  });
}

export const getProductMockReceivable = (options: Partial<BoughtProduct> = {}): BoughtProduct => ({
  id: '000',
  type: 'STANDARD_TICKET',
  name: 'Standard Ticket',
  productValidityBehavior: 'ON_DATE',
  trajectType: 'FROMTO',
  hasFixedTraveler: false,
  hasUnlimitedConsumptions: false,
  isSalable: true,
  ...options,
});

/** The QR code of "VELMORA EXAMPLE". */
export const getMockBase64 = () =>
  'iVBORw0KGgoAAAANSUhEUgAAAOgAAADoAQAAAADN0pXVAAAAr0lEQVR4nO3XSQ6AIBBE0b7/pcsoPUAc1ubTmBjxuQGpRk1fzVpbW/+uNtp1NfewmkO/VCsQ9Rz9eZZVbwPVbuoHXv2ZzyyA1OtXzsVjreNoNFt6XPUZ0LRboVWKOMvi/ZN11G0riVUAVY/1yPkcAbBmAav54WoMvnblJQs0rf0pFnxOClNrCUTK4TpVMhXyVfH9pS103MgvbK7GuaJ9zwJI17+JLN5UfW2tra1/1gP4AxX2xd9p9QAAAABJRU5ErkJggg==';

/**
 * The product is left out and put back as a partial one, so that a caller can give a single field
 * of it and keep the defaults for the rest.
 */
export type PurchaseOptions = Omit<Partial<Receivable>, 'product'> & {
  product?: Partial<BoughtProduct>;
  /** It was over four days ago; otherwise it has an hour left. */
  expired?: boolean;
};

/**
 * Takes expired and product out of the options, so that neither reaches the record as it was
 * given. With { expired: true } the validity both begins and ends four days ago; without it, it
 * ends an hour after loading.
 */
function bought(type: ProductType, { expired, product, ...others }: PurchaseOptions): Receivable {
  const end = expired ? past : soon;
  const described = getProductMockReceivable({ type, ...product });
  const [departure, destination] = [getTicketLocationMock(), getTicketLocationMock({ name: 'Zevrany' })];
  // Only where the options say so, not by default.
  const isNumbered = others.status === 'READY';
  // The order of the spread matters: an explicit undefined in the options also wins, which is how
  // a pass loses its traveller and its route.
  return receivable(randomId(), randomId(), {
    type,
    // A zone subscription keeps it apart.
    product: others.isTrivo ? undefined : described,
    trivoProduct: others.isTrivo ? described : undefined,
    traveler: getTravelerMock(),
    departure,
    destination,
    inputDeparture: departure,
    inputDestination: destination,
    base64: getMockBase64(),
    controlNumber: isNumbered ? `${anyNumber()}` : undefined,
    ticketNumber: isNumbered ? `${anyNumber()}` : undefined,
    issuingDateTime: end,
    beginValidityDateTime: past,
    endValidityDateTime: end,
    amountOfActivationsLeft: 0,
    ...others,
  });
}

export const getReceivableTicketMock = (options: PurchaseOptions = {}) => bought('STANDARD_TICKET', options);

/**
 * The undefined itineraryType clears the "SINGLE" that the plain receivable would bring along. A
 * product with only other fields keeps the name "Car park".
 */
export const getReceivableStalloTicketMock = ({ product, ...options }: PurchaseOptions = {}) =>
  bought('STALLO_TICKET', {
    itineraryType: undefined,
    product: { name: 'Car park', ...product },
    ...options,
  });

const twelveRides = { id: 'DP1', name: 'Twelve rides' };

/**
 * The ticket bears the name and id of the pass it belongs to, unless the given product has its
 * own.
 */
export const getReceivablePassTicketMock = ({ product, ...options }: PurchaseOptions = {}) =>
  bought('PASS_TICKET', { product: { ...twelveRides, ...product }, ...options });

/** For anybody on any route, unless it has a fixed traveller or a fixed journey. */
export const getReceivablePassMock = ({
  product,
  amountOfActivationsLeft = 5,
  ...options
}: PurchaseOptions = {}) =>
  bought('PASS', {
    itineraryType: 'ROUNDTRIP',
    product: { ...twelveRides, ...product },
    amountOfActivationsLeft: product?.hasUnlimitedConsumptions ? 0 : amountOfActivationsLeft,
    ...(!product?.hasFixedTraveler && { traveler: undefined }),
    ...(!options.hasFixedJourney && { departure: undefined, destination: undefined }),
    ...options,
  });
