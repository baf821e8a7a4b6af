import { createAction } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import type { Order } from '@/features/Sales/records/orders';
import type {
  TrivoQuote,
  TrivoQuoteRequest,
  TrivoVoucherBasketItem,
  TrivoVoucherRecord,
  VoucherRecord,
} from '@/features/Sales/records/vouchers';

type ByCode = { voucherCode: string };
type Failure = { error: OrvelError };

/** Looks an exchange voucher up by its code. The slice begins anew. */
export const fetchVoucher = createAction<ByCode>('VOUCHER/FETCH_VOUCHER');
export const fetchVoucherPending = createAction('VOUCHER/FETCH_VOUCHER_PENDING');
export const fetchVoucherSuccess = createAction<{ voucher: VoucherRecord }>('VOUCHER/FETCH_VOUCHER_SUCCESS');
export const fetchVoucherFailure = createAction<Failure>('VOUCHER/FETCH_VOUCHER_FAILURE');

/** Looks a zone-subscription voucher up by its code, and opens it or the reason why it can't be used. */
export const fetchTrivoVoucher = createAction<ByCode>('VOUCHER/FETCH_TRIVO_VOUCHER');
export const fetchTrivoVoucherPending = createAction('VOUCHER/FETCH_TRIVO_VOUCHER_PENDING');
export const fetchTrivoVoucherSuccess = createAction<{ voucher: TrivoVoucherRecord }>(
  'VOUCHER/FETCH_TRIVO_VOUCHER_SUCCESS',
);
export const fetchTrivoVoucherFailure = createAction<Failure>('VOUCHER/FETCH_TRIVO_VOUCHER_FAILURE');

/** Turns the voucher that was looked up into tickets. */
export const exchangeVoucher = createAction('VOUCHER/EXCHANGE_VOUCHER');
export const exchangeVoucherPending = createAction('VOUCHER/EXCHANGE_VOUCHER_PENDING');
export const exchangeVoucherSuccess = createAction<{ redeemExchangeVoucher: Order }>(
  'VOUCHER/EXCHANGE_VOUCHER_SUCCESS',
);
export const exchangeVoucherFailure = createAction<Failure>('VOUCHER/EXCHANGE_VOUCHER_FAILURE');

export type Claim = { voucherHolderIdentifier: string };

/** Adds the voucher that was looked up to the traveller's account. */
export const claimVoucher = createAction('VOUCHER/CLAIM_TRIVO_VOUCHER');
export const claimVoucherPending = createAction('VOUCHER/CLAIM_TRIVO_VOUCHER_PENDING');
export const claimVoucherSuccess = createAction<{ claimVoucher: Claim }>(
  'VOUCHER/CLAIM_TRIVO_VOUCHER_SUCCESS',
);
export const claimVoucherFailure = createAction<Failure>('VOUCHER/CLAIM_TRIVO_VOUCHER_FAILURE');

/** Prices an offer for a day. */
export const getSelectedTrivoQuote = createAction<TrivoQuoteRequest>('VOUCHER/GET_SELECTED_TRIVO_QUOTE');
export const getSelectedTrivoQuotePending = createAction('VOUCHER/GET_SELECTED_TRIVO_QUOTE_PENDING');
export const getSelectedTrivoQuoteSuccess = createAction<{ trivoQuote: TrivoQuote }>(
  'VOUCHER/GET_SELECTED_TRIVO_QUOTE_SUCCESS',
);
export const getSelectedTrivoQuoteFailure = createAction<Failure>('VOUCHER/GET_SELECTED_TRIVO_QUOTE_FAILURE');

export type PricedOffer = TrivoQuote & { offerId?: string };

export const selectedTrivoQuoteArray = createAction<PricedOffer>('VOUCHER/UPDATE_TRIVO_QUOTE_ARRAY');

export const updateTrivoVoucherBasket = createAction<TrivoVoucherBasketItem>(
  'VOUCHER/UPDATE_TRIVO_VOUCHER_BASKET',
);
/** Takes the items that stay. */
export const removeTrivoVoucherFromBasket = createAction<TrivoVoucherBasketItem[]>(
  'VOUCHER/REMOVE_TRIVO_VOUCHER_BASKET',
);
/** Takes the whole basket after a change of class. */
export const upgradeTrivoVoucherBakset = createAction<TrivoVoucherBasketItem[]>(
  'VOUCHER/UPGRADE_TRIVO_VOUCHER_BASKET',
);

export type VoucherDetails = Pick<TrivoVoucherRecord, 'voucherCode' | 'organismNumber' | 'voucherOfferId'>;

/** The voucher whose offer is being used. */
export const updateTrivoVoucherDetails = createAction<VoucherDetails>('VOUCHER/UPDATE_TRIVO_VOUCHER_DETAILS');
export const resetTrivoVoucherDetails = createAction('VOUCHER/RESET_TRIVO_VOUCHER_DETAILS');

/* With the basket goes all that the slice holds, and with the rest the basket. */

export const resetTrivoVoucherBasket = createAction('VOUCHER/RESET_TRIVO_VOUCHER_BASKET');
export const resetVoucherState = createAction('VOUCHER/RESET');
