import type { TravelerCard } from '@/features/MyOrvel/records';
import { type DateInput, readDate } from '@/utils/dates/date';
import { isPTO } from './isPTO';

/**
 * In spite of its name, true when the product can be used: a partner's needs a travel card that holds on that
 * day, its first and last day included.
 */
export function isNotValidKolvoCard(
  date: DateInput,
  cards: readonly TravelerCard[] | null | undefined,
  productId: string | undefined,
): boolean {
  if (!isPTO(productId)) return true;
  const day = readDate(date).startOf('day');
  return (cards ?? []).some(
    ({ issueDate, expireDate }) =>
      !readDate(issueDate).startOf('day').isAfter(day) && !readDate(expireDate).isBefore(day),
  );
}
