import { createReducer } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import { type Location, LocationType, SavedLocationTemplate } from '@/features/RoutePlanner/records';
import { type Kept, recordOf } from '@/store/kept';
import { restore } from '@/store/restore';
import { hasMembers, isNumber, isOneOf, isText, optional } from '@/utils/checks';
import { byId } from '@/utils/list';
import type { RecentLocation, SavedLocation } from '../../records';
import { ITEMS_SKELETON } from '../../rules/tiles';
import * as actions from './actions';

export type LocationsState = {
  /** What the last search by name has found. */
  data: readonly Location[] | null;
  isLoading: boolean;
  error: OrvelError | null;
  recentUsedLocations: Record<string, RecentLocation>;
  savedLocations: Record<string, SavedLocation>;
};

const initialState: LocationsState = {
  data: null,
  isLoading: false,
  error: null,
  recentUsedLocations: {},
  savedLocations: byId(ITEMS_SKELETON),
};

const isPlace = hasMembers<Location>({ type: isOneOf(Object.values(LocationType)), name: optional(isText) });

export const keptOfLocations: Kept<LocationsState> = {
  recentUsedLocations: recordOf(
    hasMembers<RecentLocation>({ id: isText, index: isNumber, location: isPlace }),
  ),
  savedLocations: recordOf(
    hasMembers<SavedLocation>({
      id: isText,
      index: isNumber,
      template: optional(isOneOf(Object.values(SavedLocationTemplate))),
      location: optional(isPlace),
      name: optional(isText),
    }),
  ),
};

/** The places that a search has found, and those that the traveller comes back to. */
export const locationsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(restore, (state) => ({ ...state, data: state.data ?? [] }))
    .addCase(actions.searchLocationPending, (state) => ({ ...state, isLoading: true, error: null }))
    .addCase(actions.searchLocationSuccess, (state, { payload }) => ({
      ...state,
      isLoading: false,
      data: payload,
    }))
    .addCase(actions.searchLocationFailure, (state, { error }) => ({ ...state, isLoading: false, error }))
    .addCase(actions.resetSearchResults, (state) => ({ ...state, data: [], error: null }))
    .addCase(actions.setRecentUsedLocations, (state, { payload }) => ({
      ...state,
      recentUsedLocations: byId(payload),
    }))
    .addCase(actions.setFavoriteLocation, (state, { payload }) => ({
      ...state,
      savedLocations: { ...state.savedLocations, [payload.id]: payload },
    }))
    .addCase(actions.deleteFavourites, (state, { payload }) => {
      delete state.savedLocations[payload.id];
    }),
);
