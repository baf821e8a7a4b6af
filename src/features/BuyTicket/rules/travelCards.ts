import type { TravelerCard } from '@/features/MyOrvel/records';
import { type Instant, readDate } from '@/utils/dates/date';

/** A card that is still to be issued opens no car park. */
export const issuedCards = (cards: readonly TravelerCard[], now: Instant) =>
  cards.filter(({ issueDate }) => !readDate(issueDate ?? now).isAfter(now));

/** The only card needs no choosing. */
export const chooseCardNumber = (cards: readonly TravelerCard[], selected: string | null) =>
  cards.find(({ cardNumber }) => cards.length === 1 || cardNumber === selected)?.cardNumber;

/** The card that expires first comes first. One without a date counts as expiring now. */
export function byExpiry(cards: readonly TravelerCard[], now: Instant) {
  const expiryOf = ({ expireDate }: TravelerCard) => readDate(expireDate ?? now).valueOf();
  return [...cards].sort((one, other) => expiryOf(one) - expiryOf(other));
}
