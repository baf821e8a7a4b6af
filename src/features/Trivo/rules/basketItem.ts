import type {
  Beneficiary,
  TrivoOffer,
  TrivoQuote,
  TrivoVoucherBasketItem,
  TrivoVoucherRecord,
} from '../records';

/** The traveller's voucher with that offer. */
export const findVoucherOf = (offerId: string | undefined, vouchers: readonly TrivoVoucherRecord[]) =>
  vouchers.find(({ offers }) => offers.some((offer) => offer.offerId === offerId));

export const createTrivoVoucherBasketItem = (
  quote: TrivoQuote,
  offer: TrivoOffer,
  beneficary: Beneficiary | undefined,
  vouchers: readonly TrivoVoucherRecord[],
): TrivoVoucherBasketItem => ({
  quote,
  offer,
  beneficary,
  voucherDetails: findVoucherOf(offer.offerId, vouchers),
});
