import type {
  TrivoOffer,
  TrivoQuote,
  TrivoVoucherBasketItem,
  TrivoVoucherRecord,
} from '@/features/Sales/records/vouchers';

/** Two vouchers may hold the same offer: only the one that is used tells the code. */
export const createTrivoVoucherBasketItem = (
  quote: TrivoQuote,
  offer: TrivoOffer,
  voucher: TrivoVoucherRecord,
): TrivoVoucherBasketItem => ({
  quote,
  offer,
  beneficary: voucher.beneficary,
  voucherDetails: voucher,
});
