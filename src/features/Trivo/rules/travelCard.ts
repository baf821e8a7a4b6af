import type { TravelerCard } from '@/features/MyOrvel/records';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { isOnItsDays } from '@/features/Sales/rules/validity';
import { type DateInput, readDate, readInstant } from '@/utils/dates/date';
import { isPTO } from './isPTO';
import { quotedDays } from './quotedDays';

type Cards = readonly TravelerCard[];

/** Whether a card holds on that day, its own first and last day included. */
function holdsOn(date?: DateInput) {
  const isOnThatDay = isOnItsDays(readDate(date).valueOf());
  return ({ issueDate, expireDate }: TravelerCard) =>
    isOnThatDay({
      beginValidityDateTime: readInstant(issueDate),
      endValidityDateTime: readInstant(expireDate),
    });
}

/** One that is blocked or has expired stays on the customer's list, but is no choice beside one that can be used that day. */
export function withoutUseless(cards: Cards, date?: DateInput): TravelerCard[] {
  const holds = holdsOn(date);
  const usable = cards.filter((card) => card.status === 'ACTIVE' && holds(card));
  return usable.length > 0 ? usable : [...cards];
}

/** In spite of its name, true when the product can be used: a partner's needs a travel card that holds on that day. */
export const isNotValidKolvoCard = (
  date: DateInput,
  cards: Cards | null | undefined,
  productId: string | undefined,
): boolean => !isPTO(productId) || (cards ?? []).some(holdsOn(date));

function cardsFor({ quote }: TrivoVoucherBasketItem, cards: Cards) {
  const { first } = quotedDays(quote);
  return withoutUseless(cards, first).filter(holdsOn(first));
}

/** The cards that the uses can go on which need one. */
export function cardsForUses(cards: Cards, basket: readonly TrivoVoucherBasketItem[]): TravelerCard[] {
  const fit = basket
    .filter(({ offer }) => offer.product.isKolvoNeeded)
    .flatMap((use) => cardsFor(use, cards));
  return cards.filter((card) => fit.includes(card));
}

/** The card that a use goes on: the chosen one if that can be used on its day, else another. */
export function cardNumberFor(use: TrivoVoucherBasketItem, cards: Cards, chosen?: string) {
  const fit = cardsFor(use, cards);
  return (fit.find(({ cardNumber }) => cardNumber === chosen) ?? fit[0])?.cardNumber;
}
