import { hasAccount, hasTicketing } from '@/config/featuresOfThisRun';
import { isFeatureVoucherEnabled } from '@/config/settings';
import type { RootState } from '@/store/state';

export const getProfileReducer = (state: RootState) => state.profile;
export const getProfile = getProfileReducer;

export const getIDToken = (state: RootState) => getProfile(state).auth?.idToken;
export const getRefreshToken = (state: RootState) => getProfile(state).auth?.refreshToken;
export const getAccessTokenExpirationDate = (state: RootState) =>
  getProfile(state).auth?.accessTokenExpirationDate;
export const getLoginToken = (state: RootState) => getProfile(state).loginToken;
export const getLastLoginTimestamp = (state: RootState) => getProfile(state).loginTimestamp;

/** Signed in counts only with an identity token at hand. */
export const isAuthenticated = (state: RootState) =>
  getProfile(state).isAuthenticated && Boolean(getIDToken(state));

/** An order needs an account: where there are none, only who is still signed in can buy. */
export const canBuyTickets = (state: RootState) => hasTicketing() && (hasAccount() || isAuthenticated(state));
export const canRedeemVouchers = (state: RootState) => isFeatureVoucherEnabled() && canBuyTickets(state);

export const isLoading = (state: RootState) => getProfile(state).isLoading;
export const isAuthenticating = isLoading;

/** Outlasts a failed login: only `isAuthenticated` says whether somebody is signed in. */
export const getUser = (state: RootState) => getProfile(state).user;
export const getUserBirthDate = (state: RootState) => getUser(state)?.birthdate;
export const getSignedInUser = (state: RootState) => (isAuthenticated(state) ? getUser(state) : null);
export const getCreatedAccounts = (state: RootState) => getProfile(state).createdAccounts;
export const getTempEmail = (state: RootState) => getProfile(state).tempEmail;

export const isOptInAnalytics = (state: RootState) => getProfile(state).isOptInAnalytics;
export const isOptInPromo = (state: RootState) => getProfile(state).isOptInPromo;

export const getTravelCards = (state: RootState) => getProfile(state).travelerCards.cards;
export const isLoadingTravelCards = (state: RootState) => getProfile(state).travelerCards.isLoading;
export const getTravelCardsStatus = (state: RootState) => getTravelCards(state).length > 0;
