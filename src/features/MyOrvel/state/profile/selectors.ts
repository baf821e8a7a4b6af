import type { RootState } from '@/store/state';

export const getProfile = (state: RootState) => state.profile;
export const getUser = (state: RootState) => getProfile(state).user;
export const getIDToken = (state: RootState) => getProfile(state).auth?.idToken;

/** Signed in counts only with an identity token at hand. */
export const isAuthenticated = (state: RootState) =>
  getProfile(state).isAuthenticated && Boolean(getIDToken(state));

export const isOptInAnalytics = (state: RootState) => getProfile(state).isOptInAnalytics;
export const isOptInPromo = (state: RootState) => getProfile(state).isOptInPromo;
