import dayjs from 'dayjs';
import type { BoughtProduct, Receivable } from '@/features/Purchases/records';
import { randomId } from '@/utils/randomId';
import { buyer, receivable } from './orders';

/* Bought products that hold today, for the catalogue. The app itself never loads them. */

const now = dayjs();
const past = now.subtract(4, 'day').valueOf();
const soon = now.add(1, 'hour').valueOf();

/** For a product, or for a ticket on a pass, that is not for today. */
export function onDay(daysAhead: number) {
  const day = now.add(daysAhead, 'day');
  return {
    beginValidityDateTime: day.startOf('day').valueOf(),
    endValidityDateTime: day.endOf('day').valueOf(),
  };
}

/** The QR code of "VELMORA EXAMPLE". */
const base64 =
  'iVBORw0KGgoAAAANSUhEUgAAAOgAAADoAQAAAADN0pXVAAAAr0lEQVR4nO3XSQ6AIBBE0b7/pcsoPUAc1ubTmBjxuQGpRk1fzVpbW/+uNtp1NfewmkO/VCsQ9Rz9eZZVbwPVbuoHXv2ZzyyA1OtXzsVjreNoNFt6XPUZ0LRboVWKOMvi/ZN11G0riVUAVY/1yPkcAbBmAav54WoMvnblJQs0rf0pFnxOClNrCUTK4TpVMhXyVfH9pS103MgvbK7GuaJ9zwJI17+JLN5UfW2tra1/1gP4AxX2xd9p9QAAAABJRU5ErkJggg==';

export type PurchaseOptions = Omit<Partial<Receivable>, 'product'> & {
  product?: Partial<BoughtProduct>;
  /** It was over four days ago; otherwise it has an hour left. */
  expired?: boolean;
};

function bought(name: string, { expired, product, ...others }: PurchaseOptions): Receivable {
  const end = expired ? past : soon;
  const described = {
    id: '000',
    name,
    productValidityBehavior: 'ON_DATE',
    isSalable: true,
    ...product,
  } as const;
  return receivable(randomId(), randomId(), {
    // A zone subscription keeps it apart.
    product: others.isTrivo ? undefined : described,
    trivoProduct: others.isTrivo ? described : undefined,
    base64,
    controlNumber: '48213',
    ticketNumber: '90317',
    issuingDateTime: end,
    beginValidityDateTime: past,
    endValidityDateTime: end,
    ...others,
  });
}

export const getReceivableTicketMock = (options: PurchaseOptions = {}) => bought('Standard Ticket', options);

export const getReceivablePassTicketMock = ({ product, ...options }: PurchaseOptions = {}) =>
  bought('Twelve rides', { type: 'PASS_TICKET', product: { id: 'DP1', ...product }, ...options });

export const getReceivableStalloTicketMock = (options: PurchaseOptions = {}) =>
  bought('Car park', { type: 'STALLO_TICKET', itineraryType: undefined, ...options });

/** For anybody on any route, unless it has a fixed traveller or a fixed journey. */
export const getReceivablePassMock = ({ product, hasFixedJourney, ...options }: PurchaseOptions = {}) =>
  bought('Twelve rides', {
    type: 'PASS',
    itineraryType: 'ROUNDTRIP',
    product: { id: 'DP1', productValidityBehavior: 'ON_DATE_RANGE', ...product },
    amountOfActivationsLeft: product?.hasUnlimitedConsumptions ? 0 : 5,
    traveler: product?.hasFixedTraveler ? buyer : undefined,
    hasFixedJourney,
    ...(!hasFixedJourney && { departure: undefined, destination: undefined }),
    ...options,
  });
