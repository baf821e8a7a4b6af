/*
 * Holds the state of voucher use: the voucher looked up, the results of exchanging, claiming and
 * pricing, and the basket. Most requests follow one pattern, where pending raises a flag and
 * success or failure lowers it and merges the payload into the slice. Looking up an exchange
 * voucher, starting a ticket purchase and logging out all return the slice to its initial state,
 * basket included. Cases return new objects instead of changing a draft, and the matchers come
 * last because the builder demands it.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { hasLoggedOut } from '@/features/MyOrvel/state/profile/actions';
import type { Order } from '@/features/Sales/records/orders';
import type {
  TrivoQuote,
  TrivoVoucherBasketItem,
  TrivoVoucherRecord,
  VoucherRecord,
} from '@/features/Sales/records/vouchers';
import * as actions from './actions';

export type VoucherState = {
  /** A voucher of either kind is being looked up, or an offer priced. */
  isLoading: boolean;
  /**
   * Exchanging and claiming have flags of their own, so neither shows up as `isLoading`.
   */
  isRedeemingVoucher: boolean;
  isClaimingVoucher: boolean;
  /** The last failure. Only a reset takes it away. */
  error: OrvelError | null;
  /** The voucher last looked up. */
  voucher: VoucherRecord | TrivoVoucherRecord | null;
  /** Which kind that is. It says nothing about the basket. */
  isTrivoVoucher: boolean;
  /**
   * Survives the start and the failure of a later exchange; the next success replaces it and a
   * reset clears it.
   */
  redeemExchangeVoucher: Order | null;
  /**
   * Cleared as soon as a claim begins, so that a failed claim can't pass for a success on the
   * strength of an earlier one.
   */
  claimingVoucher: actions.Claim | null;
  /**
   * A failed pricing clears it, but while a new price is pending the previous one is still here.
   */
  selectedTrivoQuote: TrivoQuote | null;
  /** The last price of each offer. */
  selectedTrivoQuoteArray: actions.PricedOffer[];
  /**
   * Uses are appended without comparing them, so equal ones may stand side by side. Removing a use
   * or changing the class replaces the whole list.
   */
  trivoVoucherBasket: TrivoVoucherBasketItem[];
  /**
   * Apart from the basket: a removal that leaves the basket empty keeps these details, while a
   * reset of the slice drops them.
   */
  trivoVoucherDetails: actions.VoucherDetails | null;
};

/**
 * Resets return this very object, so resetting a slice that is already initial changes nothing for
 * its readers.
 */
export const initialState: VoucherState = {
  isLoading: false,
  isRedeemingVoucher: false,
  isClaimingVoucher: false,
  error: null,
  voucher: null,
  isTrivoVoucher: false,
  redeemExchangeVoucher: null,
  claimingVoucher: null,
  selectedTrivoQuote: null,
  selectedTrivoQuoteArray: [],
  trivoVoucherBasket: [],
  trivoVoucherDetails: null,
};

/** A case that takes over what the action brings under the slice's own names, and sets these fields. */
const take =
  (fields: Partial<VoucherState>) =>
  (state: VoucherState, { payload }: { payload?: Partial<VoucherState> }): VoucherState => ({
    ...state,
    ...payload,
    ...fields,
  });

const isLoading = take({ isLoading: true });
/**
 * Serves success and failure alike, as the payload's key decides which field is filled: `{ voucher
 * }` sets the voucher, `{ error }` the error, and both end the loading. A payload key must
 * therefore be named exactly like its field.
 */
const isLoaded = take({ isLoading: false });

/** The voucher that is being used, and the basket of the uses that are to be ordered. */
export const voucherReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(actions.fetchVoucherPending, isLoading)
    .addCase(actions.fetchVoucherSuccess, isLoaded)
    .addCase(actions.fetchVoucherFailure, isLoaded)
    .addCase(actions.fetchTrivoVoucherPending, isLoading)
    .addCase(actions.fetchTrivoVoucherSuccess, take({ isLoading: false, isTrivoVoucher: true }))
    .addCase(actions.fetchTrivoVoucherFailure, isLoaded)

    .addCase(actions.exchangeVoucherPending, take({ isRedeemingVoucher: true }))
    .addCase(actions.exchangeVoucherSuccess, take({ isRedeemingVoucher: false }))
    .addCase(actions.exchangeVoucherFailure, take({ isRedeemingVoucher: false }))
    .addCase(actions.claimVoucherPending, take({ isClaimingVoucher: true, claimingVoucher: null }))
    .addCase(actions.claimVoucherSuccess, (state, { payload }) => ({
      ...state,
      isClaimingVoucher: false,
      claimingVoucher: payload.claimVoucher,
    }))
    .addCase(actions.claimVoucherFailure, take({ isClaimingVoucher: false }))

    .addCase(actions.getSelectedTrivoQuotePending, isLoading)
    .addCase(actions.getSelectedTrivoQuoteSuccess, (state, { payload }) => ({
      ...state,
      isLoading: false,
      selectedTrivoQuote: payload.trivoQuote,
    }))
    .addCase(actions.getSelectedTrivoQuoteFailure, take({ isLoading: false, selectedTrivoQuote: null }))
    .addCase(actions.selectedTrivoQuoteArray, (state, { payload }) => ({
      ...state,
      selectedTrivoQuoteArray: [
        ...state.selectedTrivoQuoteArray.filter(({ offerId }) => offerId !== payload.offerId),
        payload,
      ],
    }))

    .addCase(actions.updateTrivoVoucherBasket, (state, { payload }) => ({
      ...state,
      isTrivoVoucher: true,
      trivoVoucherBasket: [...state.trivoVoucherBasket, payload],
    }))
    .addCase(actions.updateTrivoVoucherDetails, (state, { payload }) => ({
      ...state,
      trivoVoucherDetails: payload,
    }))
    .addCase(actions.resetTrivoVoucherDetails, take({ trivoVoucherDetails: null }))
    .addMatcher(
      isAnyOf(actions.removeTrivoVoucherFromBasket, actions.upgradeTrivoVoucherBakset),
      (state, { payload }) => ({ ...state, isTrivoVoucher: true, trivoVoucherBasket: payload }),
    )
    .addMatcher(
      isAnyOf(
        actions.fetchVoucher,
        actions.resetVoucherState,
        actions.resetTrivoVoucherBasket,
        initTicketPurchase,
        hasLoggedOut,
      ),
      () => initialState,
    ),
);
