import { PTO_CONSTANT } from '@/config/operator';
import type { TravelClass } from '@/features/BuyTicket/records';
import { linesOf } from '@/features/BuyTicket/rules/basket';
import { filterByTravelClass } from '@/features/BuyTicket/rules/quotes';
import type { TrivoVoucherBasketItem } from '../records';

/** Two prices may look the same and be for different days: only the very same quote counts. */
const quoteOf = ({ quote, quoteBeforeUpgrade }: TrivoVoucherBasketItem) => quoteBeforeUpgrade ?? quote;

const areAlike = (one: TrivoVoucherBasketItem, other: TrivoVoucherBasketItem) =>
  one.offer.product.id !== PTO_CONSTANT.TECNEXT &&
  quoteOf(one) === quoteOf(other) &&
  one.beneficary?.firstName === other.beneficary?.firstName &&
  one.beneficary?.lastName === other.beneficary?.lastName;

/** A line for each quote and beneficiary, by the product's name. */
export const groupTrivoBasketByUser = (basket: readonly TrivoVoucherBasketItem[]) =>
  linesOf(basket, areAlike).sort((one, other) =>
    one.basketItem.offer.product.name.localeCompare(other.basketItem.offer.product.name),
  );

/** A zone subscription's quote names no class, and is asked for none. */
export const filterTrivoBasketByClass = (
  { quote }: { quote: { travelClass?: TravelClass } },
  travelClass?: TravelClass,
): boolean => !travelClass || filterByTravelClass(quote, travelClass);
