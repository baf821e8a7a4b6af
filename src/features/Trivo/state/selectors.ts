import type { RootState } from '@/store/state';

export const getVoucherReducer = (state: RootState) => state.voucher;

/** Also while an offer is being priced. */
export const isFetchingVoucher = (state: RootState) => getVoucherReducer(state).isLoading;
export const isExchangingVoucher = (state: RootState) => getVoucherReducer(state).isRedeemingVoucher;
export const isClaimingVoucher = (state: RootState) => getVoucherReducer(state).isClaimingVoucher;
/** The last claim, not one before it. */
export const hasClaimedVoucher = (state: RootState) => getVoucherReducer(state).claimingVoucher !== null;
/** Where the service was out of reach (`isUnanswered`), its message is not for the traveller. */
export const getError = (state: RootState) => getVoucherReducer(state).error;

/** The voucher last looked up, whichever kind it is. */
export const getVoucher = (state: RootState) => getVoucherReducer(state).voucher;
export const isTrivoVoucher = (state: RootState) => getVoucherReducer(state).isTrivoVoucher;
export function getExchangeVoucher(state: RootState) {
  const voucher = getVoucher(state);
  return voucher && 'id' in voucher ? voucher : null;
}
export function getTrivoVoucher(state: RootState) {
  const voucher = getVoucher(state);
  return voucher && 'voucherCode' in voucher ? voucher : null;
}

export const exchangeVoucher = (state: RootState) => getVoucherReducer(state).redeemExchangeVoucher;
export const trivoVoucherDetails = (state: RootState) => getVoucherReducer(state).trivoVoucherDetails;
export const getSelectedTrivoQuoteSelector = (state: RootState) =>
  getVoucherReducer(state).selectedTrivoQuote;
export const selectedTrivoQuoteArray = (state: RootState) => getVoucherReducer(state).selectedTrivoQuoteArray;

export const getTrivoVoucherBasket = (state: RootState) => getVoucherReducer(state).trivoVoucherBasket;
/** Whether checkout, order and payment are those of the voucher basket. A voucher alone changes nothing for them. */
export const isBuyingWithVouchers = (state: RootState) => getTrivoVoucherBasket(state).length > 0;
