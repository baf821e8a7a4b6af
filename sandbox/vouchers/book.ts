/*
 * Keeps a fixed table of vouchers and works out how each stands whenever it is asked for. Rows
 * count their days from today, so they don't grow old, and voucherOf turns them into dates. Uses
 * are counted from the order book rather than stored, so a change in an order shows at the next
 * look. What is stored here is who claimed which code, and that lasts until resetClaims.
 */
import { travellers } from '../profile/travellers';
import { allOrders, dayFromToday, today } from '../sales/orderBook';
import { zoneCodes } from './codes';
import { voucherProducts } from './products';

export const organisms = {
  '3100417': 'Vellure Paper Mills',
  '3100425': 'Town of Quelmar',
  '3100433': 'Dravik & Daughters',
} as const;

/** Who bears how much of a price, in hundredths of a percent. */
export const shares = {
  free: { b2b: 8000, b2c: 0, gov: 2000 },
  shared: { b2b: 5500, b2c: 2500, gov: 2000 },
  own: { b2b: 0, b2c: 10000, gov: 0 },
};

type Offered = {
  product: keyof typeof voucherProducts;
  share: keyof typeof shares;
  /** How often it can be used; without them, as often as its holder likes. */
  uses?: number;
};

type Row = {
  code: string;
  organism: keyof typeof organisms;
  /** Days from today. Without a last one it never ends. */
  first: number;
  last?: number;
  /**
   * Set here, it wins over the status that voucherOf would work out from the uses.
   */
  status?: 'REVOKED' | 'CONSUMED';
  /** Who holds it from the start. */
  holderId?: string;
  offers: Offered[];
};

const flex: Offered = { product: 'flex', share: 'free', uses: 2 };
const year: Offered = { product: 'year', share: 'shared' };
const next: Offered = { product: 'next', share: 'shared' };
/**
 * Rows spread this first and override it afterwards, so the order within a row matters. A last
 * that is written out as undefined also replaces the 70, which is how a row gets no end.
 */
const usual: Omit<Row, 'code'> = { organism: '3100417', first: -20, last: 70, offers: [flex] };
const held = { ...usual, holderId: travellers.withVouchers.id };

const rows: readonly Row[] = [
  { ...usual, code: zoneCodes.free },
  {
    ...usual,
    code: zoneCodes.withPartnerProducts,
    organism: '3100425',
    offers: [{ ...flex, share: 'shared' }, next, { product: 'horizon', share: 'free', uses: 1 }],
  },
  { ...usual, code: zoneCodes.endsToday, last: 0 },
  { ...usual, code: zoneCodes.neverEnds, last: undefined, offers: [year] },
  { ...usual, code: zoneCodes.notBegun, first: 5 },
  { ...usual, code: zoneCodes.expired, last: -1 },
  { ...usual, code: zoneCodes.revoked, status: 'REVOKED' },
  { ...usual, code: zoneCodes.consumed, status: 'CONSUMED' },

  { ...held, code: zoneCodes.alreadyClaimed, offers: [{ ...flex, uses: 3 }] },
  {
    ...held,
    code: 'ZONE-HELD-0000-0002',
    organism: '3100425',
    offers: [
      next,
      { product: 'horizon', share: 'own', uses: 2 },
      { product: 'express', share: 'shared', uses: 1 },
      { product: 'young', share: 'free', uses: 1 },
      { product: 'everybody', share: 'own' },
      { product: 'city', share: 'shared' },
      { product: 'capital', share: 'free', uses: 2 },
    ],
  },
  {
    ...held,
    code: 'ZONE-HELD-0000-0003',
    organism: '3100433',
    last: undefined,
    offers: [{ ...year, share: 'own' }],
  },
  { ...held, code: 'ZONE-HELD-0000-0004', last: 0 },
  { ...held, code: 'ZONE-HELD-0000-0005', last: -1 },
  { ...held, code: 'ZONE-HELD-0000-0006', first: 40, last: 130 },
  { ...held, code: 'ZONE-HELD-0000-0007', status: 'REVOKED' },
  { ...held, code: 'ZONE-HELD-0000-0008', status: 'CONSUMED' },
];

/**
 * Voucher code to customer id. An entry here goes before the holderId of the row.
 */
const claims = new Map<string, string>();

export const resetClaims = () => claims.clear();

/** Only an order that is carried out uses something up. */
function usesOf(voucherCode: string, offerId: string) {
  // Code and offer id must both match, since an offer has the same id on every voucher of its
  // organisation.
  return allOrders()
    .filter(({ status }) => status === 'READY')
    .flatMap(({ items }) => items.flatMap(({ offer }) => offer.subscription ?? []))
    .filter((used) => used.voucherCode === voucherCode && used.offerId === offerId).length;
}

/** What an organisation offers has one id on all its vouchers. */
function offerOf({ code, organism }: Row, { product, share, uses }: Offered) {
  const id = `${organism}:${product}`;
  // Without uses, usesLeft stays undefined, which means no limit. With uses 2 and one READY order
  // it is 2 - 1 = 1.
  return {
    id,
    product: voucherProducts[product],
    share: shares[share],
    usesLeft: uses && uses - usesOf(code, id),
    /** What the service wants to see again when it is asked for a price. */
    configuration: JSON.stringify({ edition: '2031-1', offer: id }),
    catalogue: 'VOUCHERS',
  };
}

/** How it stands now. */
function voucherOf(row: Row) {
  const offers = row.offers.map((offered) => offerOf(row, offered));
  // An unlimited offer has undefined here, not 0, so it keeps the voucher active. With several
  // offers, all must be at 0.
  const isUsedUp = offers.every(({ usesLeft }) => usesLeft === 0);
  // A last day that has passed doesn't show in the status: such a voucher can still be ACTIVE, and
  // callers have to compare lastDay themselves.
  return {
    code: row.code,
    organism: row.organism,
    holderId: claims.get(row.code) ?? row.holderId,
    firstDay: dayFromToday(row.first),
    lastDay: row.last === undefined ? undefined : dayFromToday(row.last),
    status: row.status ?? (isUsedUp ? 'CONSUMED' : 'ACTIVE'),
    offers,
  };
}

export type Voucher = ReturnType<typeof voucherOf>;
export type VoucherOffer = Voucher['offers'][number];

export function voucherWithCode(code: string) {
  // An unknown code gives undefined, not an error.
  const row = rows.find((one) => one.code === code);
  return row && voucherOf(row);
}

export const vouchersOf = (customerId: string) =>
  rows.map(voucherOf).filter(({ holderId }) => holderId === customerId);

/**
 * A voucher without an end gets today as its last day and so passes. One that hasn't begun can be
 * claimed too, since firstDay isn't asked for.
 */
export const canBeClaimed = ({ holderId, status, lastDay = today() }: Voucher) =>
  !holderId && status === 'ACTIVE' && lastDay >= today();

/**
 * Checks nothing itself and replaces an earlier claim, so ask canBeClaimed first.
 */
export const claim = ({ code }: Voucher, customerId: string) => void claims.set(code, customerId);
