import type { BasketItem, Quote } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import type { DateInput } from '@/utils/dates/date';
import { toUIDate } from '@/utils/dates/format';
import { filterByTravelClass } from './quotes';

/** A quote, or an order's item. */
type Journey = Pick<
  Quote,
  'product' | 'travelClass' | 'itineraryType' | 'beginValidityDateTime' | 'endValidityDateTime'
>;

const dayOf = (date: DateInput | undefined) => (date === undefined ? undefined : toUIDate(date, '/'));

/** Nothing for what has no class. */
export function classText(quote: Pick<Quote, 'travelClass'>) {
  if (filterByTravelClass(quote, 'FIRST')) return translate('tickets.firstClassSuffix');
  return filterByTravelClass(quote, 'SECOND') ? translate('tickets.secondClassSuffix') : undefined;
}

/** Says nothing rather than a day that is not known. */
function validityText(quote: Journey, start: string | undefined, end: string | undefined) {
  if (!start) return undefined;
  const { productValidityBehavior: behavior, type } = quote.product;
  const bothDays = { departDate: start, returnDate: end };
  if (behavior === 'ON_DATE_RANGE')
    return end && translate('checkout.basket.validFromUntil', { validFrom: start, validUntil: end });
  if (behavior === 'ON_DATE_RANGE_WITH_SELECTABLE_RETURNDATE')
    return end && translate('checkout.basket.returnWayLimit', bothDays);
  if (behavior !== 'ON_DATE' || (type !== 'STANDARD_TICKET' && type !== 'PASS_TICKET')) return undefined;

  if (quote.itineraryType === 'SINGLE') return translate('checkout.basket.singleWay', { date: start });
  if (quote.itineraryType !== 'ROUNDTRIP') return undefined;
  return dayOf(quote.beginValidityDateTime) === dayOf(quote.endValidityDateTime)
    ? translate('checkout.basket.returnWaySameDay', { date: start })
    : end && translate('checkout.basket.returnWayDifferentDay', bothDays);
}

/** "2nd class, Single journey on 24/03/2027". Dates that are given stand in for the quote's validity. */
export function travelClassAndTripTypeText(
  itemOrQuote: BasketItem | Journey,
  travelDate?: DateInput | null,
  returnDate?: DateInput | null,
) {
  const quote = 'quote' in itemOrQuote ? itemOrQuote.quote : itemOrQuote;
  const start = dayOf(travelDate ?? quote.beginValidityDateTime);
  const end = dayOf(returnDate ?? quote.endValidityDateTime);
  return [classText(quote), validityText(quote, start, end)].filter(Boolean).join(', ') || null;
}

/** "Number of tickets 1", which needs no plural. */
export const spokenQuantity = (amount: number) =>
  `${translate('purchases.accessibility.ticketQuantity')} ${amount}`;

/** "WEEKEND TICKET" as "Weekend Ticket". Only a blank begins a word. */
export const stringLowerCase = (text: string) =>
  text.toLowerCase().replace(/(^| )[^ ]/g, (start) => start.toUpperCase());
