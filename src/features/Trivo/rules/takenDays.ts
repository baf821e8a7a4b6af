import { PTO_CONSTANT } from '@/config/operator';
import type { Receivable } from '@/features/Sales/records/orders';
import type { TecStop } from '@/features/Sales/records/products';
import type { TrivoOffer, TrivoQuote, TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { getBegin, getToldEnd, type Validity } from '@/features/Sales/rules/validity';
import { type DateInput, type Instant, readDate } from '@/utils/dates/date';
import { isPTO } from './isPTO';
import { quotedDays } from './quotedDays';

const { TECEXPRESS, TECHORIZON, TECNEXT } = PTO_CONSTANT;

/** The partner's products that hold on its whole network. */
export const isTec = (productId?: string) => productId === TECEXPRESS || productId === TECHORIZON;
/** The partner's products for its whole network or between two zones: nobody needs two of them on a day. */
export const isNonTec = (productId?: string) => isTec(productId) || productId === TECNEXT;

type Period = readonly [begin: Instant, end: Instant];

// A missing day gives no number, and a period without one contains nothing.
const startOf = (day = '') => readDate(day).startOf('day').valueOf();
const endOf = (day = '') => readDate(day).endOf('day').valueOf();

const overlaps =
  ([from, to]: Period) =>
  ([begin, end]: Period) =>
    begin < to && from < end;

/** Another one can begin on the day after, though this one holds until the last trains are in. */
const periodOf = (held: Validity): Period => [getBegin(held) ?? Number.NaN, getToldEnd(held)];

export function hasAlreadyActiveOnDate(held: readonly Validity[], date: DateInput): boolean {
  const time = readDate(date).valueOf();
  return held.map(periodOf).some(overlaps([time, time]));
}

function periodOfQuote(quote: TrivoQuote): Period {
  const { first, last } = quotedDays(quote);
  return [startOf(first), endOf(last)];
}

/** Something bought or chosen, with the partner's zones that it holds between. */
type Holding = { productId?: string; zones: string; period: Period };

const zonesOf = (from?: string | number, to?: string | number) => `${from} ${to}`;

/** What has failed or was paid back leaves its day free. */
const holdingsOf = (receivables: readonly Receivable[], basket: readonly TrivoVoucherBasketItem[]) => [
  ...receivables
    .filter(({ status }) => status !== 'FAILED' && status !== 'REIMBURSE')
    .map(
      (held): Holding => ({
        productId: held.trivoProduct?.id ?? held.productId,
        zones: zonesOf(held.fromTecZone?.id, held.toTecZone?.id),
        period: periodOf(held),
      }),
    ),
  ...basket.map(
    ({ offer, quote, departure, arrival }): Holding => ({
      productId: offer.product.id,
      zones: zonesOf(departure?.zone, arrival?.zone),
      period: periodOfQuote(quote),
    }),
  ),
];

/** A day's noon stands for it: some products begin with its very first moment. */
const noonOf = (day: DateInput) => readDate(day).hour(12).startOf('hour').valueOf();

const isAnyDayIn = (first: DateInput, last: DateInput, holdings: readonly Holding[]): boolean =>
  holdings.map(({ period }) => period).some(overlaps([noonOf(first), noonOf(last)]));

/**
 * Whether the traveller has a partner's product like the offer for that day, bought or in the basket; or for any day
 * until the last one, where that is known.
 */
export function isAlreadyUsedPTO(
  day: DateInput,
  { product: { id } }: TrivoOffer,
  receivables: readonly Receivable[],
  basket: readonly TrivoVoucherBasketItem[],
  lastDay = day,
): boolean {
  const alike = holdingsOf(receivables, basket).filter(({ productId }) =>
    isNonTec(id) ? isNonTec(productId) : productId === id,
  );
  return isPTO(id) && isAnyDayIn(day, lastDay, alike);
}

/**
 * Whether the traveller has the product between these two zones for that day already, or one for the whole
 * network; or for any day until the last one, where that is known. One between other zones does not count.
 */
export function isAlreadyUsedTecNext(
  day: DateInput,
  { product: { id } }: TrivoOffer,
  receivables: readonly Receivable[],
  basket: readonly TrivoVoucherBasketItem[],
  departure?: TecStop,
  arrival?: TecStop,
  lastDay = day,
): boolean {
  const wanted = zonesOf(departure?.zone, arrival?.zone);
  const alike = holdingsOf(receivables, basket).filter(
    ({ productId, zones }) => isTec(productId) || (productId === id && zones === wanted),
  );
  return isPTO(id) && isAnyDayIn(day, lastDay, alike);
}
