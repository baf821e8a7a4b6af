import { PTO_CONSTANT } from '@/config/operator';
import type { TravelerCard } from '@/features/MyOrvel/records';
import type { Receivable } from '@/features/Purchases/records';
import type { TextKey } from '@/i18n/translate';
import type { TrivoVoucherBasketItem } from '../records';
import { isAlreadyUsedPTO, isAlreadyUsedTecNext } from './takenDays';
import { isNotValidKolvoCard } from './travelCard';

type Use = Pick<TrivoVoucherBasketItem, 'offer' | 'departure' | 'arrival'>;

type Holdings = {
  /** A zone subscription, where the product needs one. */
  hasCover: boolean;
  travelCards: readonly TravelerCard[];
  receivables: readonly Receivable[];
  basket: readonly TrivoVoucherBasketItem[];
};

/** What keeps an offer from being used on a day. */
export function dayProblem(
  day: string,
  { offer, departure, arrival }: Use,
  { hasCover, travelCards, receivables, basket }: Holdings,
): TextKey | undefined {
  const { id } = offer.product;
  if (!hasCover) return 'voucher.claimVoucher.messages.outOfValidity';
  if (!isNotValidKolvoCard(day, travelCards, id)) return 'voucher.claimVoucher.notValidKolvo.message';
  const isTaken =
    id === PTO_CONSTANT.TECNEXT
      ? isAlreadyUsedTecNext(day, offer, receivables, basket, departure, arrival)
      : isAlreadyUsedPTO(day, offer, receivables, basket);
  return isTaken ? 'voucher.claimVoucher.alreadyUsedPTO.message' : undefined;
}
