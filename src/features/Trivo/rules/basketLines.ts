import { PTO_CONSTANT } from '@/config/operator';
import { linesOf } from '@/features/BuyTicket/rules/basket';
import { filterByTravelClass } from '@/features/BuyTicket/rules/quotes';
import type { TravelClass } from '@/features/Sales/records/products';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { byText } from '@/utils/text';

/** Two prices may look the same and be for different days: only the very same quote counts. */
const quoteOf = ({ quote, quoteBeforeUpgrade }: TrivoVoucherBasketItem) => quoteBeforeUpgrade ?? quote;

const areAlike = (one: TrivoVoucherBasketItem, other: TrivoVoucherBasketItem) =>
  one.offer.product.id !== PTO_CONSTANT.TECNEXT &&
  quoteOf(one) === quoteOf(other) &&
  one.beneficary?.firstName === other.beneficary?.firstName &&
  one.beneficary?.lastName === other.beneficary?.lastName;

export const byOfferedProduct = byText<TrivoVoucherBasketItem>(({ offer }) => offer.product.name);

/** A line for each quote and beneficiary, by the product's name. */
export const groupTrivoBasketByUser = (basket: readonly TrivoVoucherBasketItem[]) =>
  linesOf(basket, areAlike).sort((one, other) => byOfferedProduct(one.basketItem, other.basketItem));

/** Any other class than these two keeps every item. A zone subscription's quote names none, and is asked for none. */
export const filterTrivoBasketByClass = (
  { quote }: { quote: { travelClass?: TravelClass } },
  travelClass?: TravelClass,
): boolean =>
  (travelClass !== 'FIRST' && travelClass !== 'SECOND') || filterByTravelClass(quote, travelClass);
