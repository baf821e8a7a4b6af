/*
 * Follows every load of what can be bought through its start, success and failure, as cases added
 * to the purchase reducer. A start raises the load's own flag and clears its failure flag but
 * leaves the old list in place; a success swaps in the whole new list and lowers the flag. A
 * failure empties the list, except where more quotes were asked for. The lists feed the basket
 * selectors, so an emptied list also takes its items out of what counts as bought. The builder is
 * handed back so that the reducer can chain its own cases, which Redux Toolkit requires before any
 * matcher.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { setterOf } from '@/store/setter';
import * as actions from './actions';
import type { TicketingPurchaseState } from './reducer';

/**
 * Makes a case out of the fields it changes; those left out keep their values. So a start case
 * that does not name its list leaves the earlier one readable while the new one loads.
 */
const set = setterOf<TicketingPurchaseState>();

/** The purchase's cases for what the service offers: quotes, other products and car parks. */
export const withOfferCases = (builder: ActionReducerMapBuilder<TicketingPurchaseState>) =>
  builder
    .addCase(
      actions.fetchQuotesStart,
      set({ isFetchingQuotes: true, hasFetchingQuotesFailed: false, isFetchingMoreQuotes: false }),
    )
    .addCase(actions.fetchQuotesSuccess, (state, { payload: { quotes } }) => ({
      ...state,
      quotes,
      isFetchingQuotes: false,
    }))
    .addCase(
      actions.fetchQuotesFailure,
      set({ quotes: [], isFetchingQuotes: false, hasFetchingQuotesFailed: true }),
    )

    .addCase(
      actions.fetchMoreQuotesStart,
      set({ isFetchingMoreQuotes: true, hasFetchingMoreQuotesFailed: false }),
    )
    .addCase(actions.fetchMoreQuotesSuccess, (state, { payload: { quotes } }) => ({
      ...state,
      quotes,
      isFetchingMoreQuotes: false,
    }))
    // The shorter list still holds, and what is in the basket with it.
    .addCase(
      actions.fetchMoreQuotesFailure,
      set({ isFetchingMoreQuotes: false, hasFetchingMoreQuotesFailed: true }),
    )

    .addCase(
      actions.fetchQuotesForOtherProducts,
      set({ isFetchingQuotesForOtherProducts: true, hasFetchingQuotesForOtherProductsFailed: false }),
    )
    .addCase(actions.fetchQuotesForOtherProductsSuccess, (state, { payload }) => ({
      ...state,
      quotesForOtherProducts: payload.quotesForOtherProductTypes,
      isFetchingQuotesForOtherProducts: false,
    }))
    .addCase(
      actions.fetchQuotesForOtherProductsFailure,
      set({
        quotesForOtherProducts: [],
        isFetchingQuotesForOtherProducts: false,
        hasFetchingQuotesForOtherProductsFailed: true,
      }),
    )

    .addCase(
      actions.fetchStalloLocations,
      set({ isFetchingStalloLocations: true, hasFetchingStalloLocationsFailed: false }),
    )
    .addCase(actions.fetchStalloLocationsSuccess, (state, { payload: { stalloLocations } }) => ({
      ...state,
      stalloLocations,
      isFetchingStalloLocations: false,
    }))
    .addCase(
      actions.fetchStalloLocationsFailure,
      set({ stalloLocations: [], isFetchingStalloLocations: false, hasFetchingStalloLocationsFailed: true }),
    )

    .addCase(
      actions.fetchStalloQuotes,
      set({ isFetchingStalloQuotes: true, hasFechingStalloQuotesFailed: false }),
    )
    .addCase(actions.fetchStalloQuotesSuccess, (state, { payload: { stalloQuotes } }) => ({
      ...state,
      stalloQuotes,
      isFetchingStalloQuotes: false,
    }))
    .addCase(
      actions.fetchStalloQuotesFailure,
      set({ stalloQuotes: [], isFetchingStalloQuotes: false, hasFechingStalloQuotesFailed: true }),
    );
