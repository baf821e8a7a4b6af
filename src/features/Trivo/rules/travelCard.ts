import type { TravelerCard } from '@/features/MyOrvel/records';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { type DateInput, readDate } from '@/utils/dates/date';
import { isPTO } from './isPTO';
import { quotedDays } from './quotedDays';

type Cards = readonly TravelerCard[];

/** Whether a card holds on that day, its own first and last day included. One without an end holds from its first on. */
function holdsOn(date?: DateInput) {
  const day = readDate(date).startOf('day');
  return ({ issueDate, expireDate }: TravelerCard) =>
    !readDate(issueDate).startOf('day').isAfter(day) && !(expireDate && readDate(expireDate).isBefore(day));
}

/** In spite of its name, true when the product can be used: a partner's needs a travel card that holds on that day. */
export const isNotValidKolvoCard = (
  date: DateInput,
  cards: Cards | null | undefined,
  productId: string | undefined,
): boolean => !isPTO(productId) || (cards ?? []).some(holdsOn(date));

const canCarry = ({ quote }: TrivoVoucherBasketItem) => holdsOn(quotedDays(quote).first);

/** The cards that the uses can go on which need one. */
export function cardsForUses(cards: Cards, basket: readonly TrivoVoucherBasketItem[]): TravelerCard[] {
  const tests = basket.filter(({ offer }) => offer.product.isKolvoNeeded).map(canCarry);
  return cards.filter((card) => tests.some((isFit) => isFit(card)));
}

/** The card that a use goes on: the chosen one if that holds on its day, else another. */
export function cardNumberFor(use: TrivoVoucherBasketItem, cards: Cards, chosen?: string) {
  const fit = cards.filter(canCarry(use));
  return (fit.find(({ cardNumber }) => cardNumber === chosen) ?? fit[0])?.cardNumber;
}
