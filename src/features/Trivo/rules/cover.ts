import type { Receivable } from '@/features/Sales/records/orders';
import type { TrivoOffer, TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { isTrivo } from './isTrivo';
import { quotedDays } from './quotedDays';
import { getActiveTrivosDates, NEVER } from './subscriptions';
import { getValidityDates } from './validityDates';

/* A partner's product is sold only to holders of the zone subscription: its first day lies in one of theirs. */

type Receivables = readonly Receivable[];
type Basket = readonly TrivoVoucherBasketItem[];

/** "YYYY-MM-DD", both included. */
type Days = readonly [first: string, last: string];

export const isOfSubscription = ({ offer }: Pick<TrivoVoucherBasketItem, 'offer'>) =>
  isTrivo(offer.product.id);

export const isIn = (days: readonly Days[], day: string) =>
  days.some(([first, last]) => first <= day && day <= last);

/** A use is priced for its day, and can't be bought after it. */
export function isStillToCome({ quote }: TrivoVoucherBasketItem) {
  const { first } = quotedDays(quote);
  return first === undefined || first >= toDateString();
}

/** The days of the zone subscriptions that are held or in the basket. */
export function coveredDays(receivables: Receivables, basket: Basket): Days[] {
  const held = receivables.filter(({ trivoProduct }) => isTrivo(trivoProduct?.id));
  const chosen = basket
    .filter(isStillToCome)
    .filter(isOfSubscription)
    .flatMap(({ quote }) => {
      const { first, last = NEVER } = quotedDays(quote);
      return first ? [[first, last] as const] : [];
    });
  return [...getActiveTrivosDates(held), ...chosen];
}

/** Of these uses those that the subscriptions held, and those among them, cover. */
export function coveredUses(basket: Basket, receivables: Receivables) {
  const covered = coveredDays(receivables, basket);
  return basket.filter((use) => {
    const { first } = quotedDays(use.quote);
    return isOfSubscription(use) || first === undefined || isIn(covered, first);
  });
}

const later = (one: string, other: string) => (one > other ? one : other);
const earlier = (one: string, other: string) => (one < other ? one : other);

/** On which days an offer can begin, the first ones first. */
export function usableDays(offer: TrivoOffer, covered: readonly Days[]): Days[] {
  const { startValidityDate, endValidityDate } = getValidityDates(offer);
  const start = readDate(startValidityDate).format('YYYY-MM-DD');
  const end = readDate(endValidityDate).format('YYYY-MM-DD');
  return (isOfSubscription({ offer }) ? [[start, end] as const] : covered)
    .map(([first, last]): Days => [later(first, start), earlier(last, end)])
    .filter(([first, last]) => first <= last)
    .sort();
}
