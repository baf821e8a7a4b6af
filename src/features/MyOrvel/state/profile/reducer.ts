import { createReducer } from '@reduxjs/toolkit';
import type { User } from '../../records';
import {
  toggleUserAnalyticsPermission,
  toggleUserAnalyticsPermissionSuccess,
  toggleUserPromoPermission,
  toggleUserPromoPermissionSuccess,
} from './actions';

export type ProfileState = {
  isAuthenticated: boolean;
  isOptInAnalytics: boolean;
  isOptInPromo: boolean;
  user: User | null;
  auth: { idToken?: string } | null;
};

export const initialState: ProfileState = {
  isAuthenticated: false,
  isOptInAnalytics: false,
  isOptInPromo: false,
  user: null,
  auth: null,
};

/** The switches move at the request already, and again at the answer. */
export const profileReducer = createReducer(initialState, (builder) => {
  for (const action of [toggleUserAnalyticsPermission, toggleUserAnalyticsPermissionSuccess]) {
    builder.addCase(action, (state, { payload }) => {
      state.isOptInAnalytics = payload.isOptInAnalytics;
    });
  }
  for (const action of [toggleUserPromoPermission, toggleUserPromoPermissionSuccess]) {
    builder.addCase(action, (state, { payload }) => {
      state.isOptInPromo = payload.isOptInPromo;
    });
  }
});
