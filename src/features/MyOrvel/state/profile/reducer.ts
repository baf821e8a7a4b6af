import { createReducer } from '@reduxjs/toolkit';
import { secureStore } from '@/platform/secureStore';
import { apartIn, type Kept, namingTraveller, personal, whole } from '@/store/kept';
import { hasMembers, isFlag, isText, optional, orNull } from '@/utils/checks';
import type { User } from '../../records';
import {
  toggleUserAnalyticsPermission,
  toggleUserAnalyticsPermissionSuccess,
  toggleUserPromoPermission,
  toggleUserPromoPermissionSuccess,
} from './actions';

type Auth = { idToken?: string };

export type ProfileState = {
  isAuthenticated: boolean;
  isOptInAnalytics: boolean;
  isOptInPromo: boolean;
  user: User | null;
  auth: Auth | null;
};

export const initialState: ProfileState = {
  isAuthenticated: false,
  isOptInAnalytics: false,
  isOptInPromo: false,
  user: null,
  auth: null,
};

const isUser = hasMembers<User>({ id: isText, firstname: isText, lastname: isText, email: isText });
const isAuth = hasMembers<Auth>({ idToken: optional(isText) });

export const keptOfProfile: Kept<ProfileState> = {
  isOptInAnalytics: whole(isFlag),
  isOptInPromo: whole(isFlag),
  isAuthenticated: personal(whole(isFlag)),
  user: namingTraveller(whole(orNull(isUser)), (user) => user?.id),
  auth: personal(apartIn(secureStore, whole(orNull(isAuth)))),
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
