import type {
  SplitPrice,
  TrivoOffer,
  TrivoQuote,
  TrivoVoucherBasketItem,
  TrivoVoucherRecord,
  VoucherRecord,
} from '@/features/Sales/records/vouchers';
import { buyer } from './orders';
import { euros } from './quotes';

/* For tests and the catalogue. The app itself never loads them. */

/** To be exchanged for a ticket, and issued to nobody in particular. */
export const voucher = (id: string, changes?: Partial<VoucherRecord>): VoucherRecord => ({
  id,
  type: 'EXCHANGE',
  holders: [],
  offers: [{ product: { id: '000', name: 'Standard Ticket' }, travelClass: 'SECOND', price: euros(1700) }],
  organism: { name: 'Festival of the Three Bridges' },
  ...changes,
});

type OfferChanges = Partial<Omit<TrivoOffer, 'product'>> & { productId?: string };

/** Of the zone subscription, for all of 2031, as the traveller's own list has it. */
export const trivoOffer = ({ productId = 'TRIVO_FLEX', ...changes }: OfferChanges = {}): TrivoOffer => ({
  offerId: `offer of ${productId}`,
  organismNumber: '3100417',
  productConfiguration: 'configuration',
  productCatelog: 'catalogue',
  quantity: { type: 'LIMITED', value: 3 },
  split: { b2b: 5000, b2c: 2500, gov: 2500 },
  product: { id: productId, name: `Product ${productId}` },
  travelClass: 'SECOND',
  beginValidityDate: '2031-01-01',
  endValidityDate: '2031-12-31',
  ...changes,
});

/** To be claimed, or claimed, and good for all of 2031. */
export const trivoVoucher = (
  voucherCode: string,
  changes?: Partial<TrivoVoucherRecord>,
): TrivoVoucherRecord => ({
  voucherCode,
  organismNumber: '3100417',
  voucherOfferId: `id of ${voucherCode}`,
  issuedBy: { name: 'Vellure Paper Mills' },
  validity: { from: new Date(2031, 0, 1).getTime(), to: new Date(2031, 11, 31).getTime() },
  alreadyClaimed: false,
  status: 'ACTIVE',
  beneficary: { id: buyer.id, firstName: buyer.firstname, lastName: buyer.lastname },
  offers: [trivoOffer()],
  ...changes,
});

/** What the organisation, the customer and the government pay, in cents. */
export const splitPrice = (b2b: number, b2c: number, gov: number): SplitPrice => ({
  component: 'PRODUCT',
  b2b: euros(b2b),
  b2c: euros(b2c),
  gov: euros(gov),
});

/** For one day, "YYYY-MM-DD", with first class for two euros more. */
export function trivoQuote(day: string, changes?: Partial<TrivoQuote>): TrivoQuote {
  const priced = (travelClass: string) => ({
    productCatalogId: 'TRIVO_FLEX',
    productType: 'PASS',
    productConfiguration: JSON.stringify({ travelClass, validityStartDate: day, validityEndDate: day }),
    signature: `signature for ${day} in ${travelClass}`,
    price: splitPrice(500, 250, 250),
    upgradeprice: splitPrice(0, 200, 0),
  });
  return { ...priced('SECOND'), upgradeQuote: priced('FIRST'), ...changes };
}

/** One use of an offer for a day. */
export const trivoBasketItem = (
  day: string,
  { offer = trivoOffer(), ...changes }: Partial<TrivoVoucherBasketItem> = {},
): TrivoVoucherBasketItem => ({
  quote: trivoQuote(day),
  offer,
  beneficary: { id: buyer.id, firstName: buyer.firstname, lastName: buyer.lastname },
  voucherDetails: trivoVoucher('ZONE-1', { offers: [offer] }),
  ...changes,
});
