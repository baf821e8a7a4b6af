import { createReducer } from '@reduxjs/toolkit';
import { type DeepLink, resetDeepLink, setDeepLink } from './actions';

export type DeepLinkState = Record<DeepLink['id'], DeepLink | null>;

const initialState: DeepLinkState = { externalDeepLink: null, internalDeepLink: null };

export const deepLinkReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setDeepLink, (state, { payload: { id, type, url } }) => {
      state[id] = { id, type, url };
    })
    .addCase(resetDeepLink, () => initialState),
);
