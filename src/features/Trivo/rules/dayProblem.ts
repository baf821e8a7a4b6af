import { PTO_CONSTANT } from '@/config/operator';
import type { TravelerCard } from '@/features/MyOrvel/records';
import type { Receivable } from '@/features/Sales/records/orders';
import type { TrivoQuote, TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import type { TextKey } from '@/i18n/translate';
import { quotedDays } from './quotedDays';
import { isAlreadyUsedPTO, isAlreadyUsedTecNext } from './takenDays';
import { isNotValidKolvoCard } from './travelCard';

type Use = Pick<TrivoVoucherBasketItem, 'offer' | 'departure' | 'arrival'> & { quote: TrivoQuote | null };

type Holdings = {
  /** A zone subscription, where the product needs one. */
  hasCover: boolean;
  travelCards: readonly TravelerCard[];
  receivables: readonly Receivable[];
  basket: readonly TrivoVoucherBasketItem[];
};

/** What keeps an offer from being used on a day. The quote tells for how long the day would be the first. */
export function dayProblem(
  day: string,
  { offer, quote, departure, arrival }: Use,
  { hasCover, travelCards, receivables, basket }: Holdings,
): TextKey | undefined {
  const { id } = offer.product;
  if (!hasCover) return 'voucher.claimVoucher.messages.outOfValidity';
  if (!isNotValidKolvoCard(day, travelCards, id)) return 'voucher.claimVoucher.notValidKolvo.message';
  const lastDay = quote ? quotedDays(quote).last : undefined;
  const isTaken =
    id === PTO_CONSTANT.TECNEXT
      ? isAlreadyUsedTecNext(day, offer, receivables, basket, departure, arrival, lastDay)
      : isAlreadyUsedPTO(day, offer, receivables, basket, lastDay);
  return isTaken ? 'voucher.claimVoucher.alreadyUsedPTO.message' : undefined;
}
