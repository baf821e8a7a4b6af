import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import type { TokenResponse } from '@/platform/openId/types';
import { secureStore } from '@/platform/secureStore';
import { apartIn, type Kept, namingTraveller, personal, whole } from '@/store/kept';
import { hasMembers, isFlag, isListOf, isNumber, isOneOf, isText, optional, orNull } from '@/utils/checks';
import type { Instant } from '@/utils/dates/date';
import type { LanguageLetter, TravelerCard, User } from '../../records';
import * as actions from './actions';

type DefaultUser = { isPromoAllowed: boolean; studyAllowed: boolean };
type TravelerCards = { isLoading: boolean; cards: TravelerCard[] };

export type ProfileState = {
  isAuthenticated: boolean;
  /** An account request runs. */
  isLoading: boolean;
  isOptInAnalytics: boolean;
  isOptInPromo: boolean;
  /** The consents that a new account begins with. */
  defaultUser: DefaultUser;
  /** How many accounts this run has created. */
  createdAccounts: number;
  /** The address to which the last account mail went. */
  tempEmail: string | null;
  user: User | null;
  auth: TokenResponse | null;
  /** What the profile service wants for a change of the password or the profile. */
  loginToken: string | null;
  /** When the tokens came, by a login or a refresh. */
  loginTimestamp: Instant | null;
  error: OrvelError | string | null;
  accountLanguage?: LanguageLetter;
  travelerCards: TravelerCards;
};

export const initialState: ProfileState = {
  isAuthenticated: false,
  isLoading: false,
  isOptInAnalytics: false,
  isOptInPromo: false,
  defaultUser: { isPromoAllowed: true, studyAllowed: true },
  createdAccounts: 0,
  tempEmail: null,
  user: null,
  auth: null,
  loginToken: null,
  loginTimestamp: null,
  error: null,
  travelerCards: { isLoading: false, cards: [] },
};

const isUser = hasMembers<User>({
  id: isText,
  firstname: isText,
  lastname: isText,
  email: isText,
  address: hasMembers({}),
});
const isAuth = hasMembers<TokenResponse>({
  idToken: optional(isText),
  accessTokenExpirationDate: optional(isText),
  refreshToken: optional(isText),
});
const isCard = hasMembers<TravelerCard>({ cardNumber: isText });

export const keptOfProfile: Kept<ProfileState> = {
  isOptInAnalytics: whole(isFlag),
  isOptInPromo: whole(isFlag),
  defaultUser: whole(hasMembers<DefaultUser>({ isPromoAllowed: isFlag, studyAllowed: isFlag })),
  tempEmail: whole(orNull(isText)),
  accountLanguage: whole(isOneOf(['E', 'F', 'D', 'G'])),
  isAuthenticated: personal(whole(isFlag)),
  user: namingTraveller(whole(orNull(isUser)), (user) => user?.id),
  auth: personal(apartIn(secureStore, whole(orNull(isAuth)))),
  loginToken: personal(apartIn(secureStore, whole(orNull(isText)))),
  loginTimestamp: personal(whole(orNull(isNumber))),
  travelerCards: personal(whole(hasMembers<TravelerCards>({ cards: isListOf(isCard) }))),
};

const beginsRequest = isAnyOf(
  actions.loginPending,
  actions.logoutPending,
  actions.signUpPending,
  actions.updateUserPending,
  actions.resetPassPending,
  actions.changePassPending,
  actions.sendEmailPending,
);

const endsRequest = isAnyOf(
  actions.loginSuccess,
  actions.loginFailure,
  actions.requestOvertaken,
  actions.signUpSuccess,
  actions.signUpFailure,
  actions.updateUserSuccess,
  actions.updateUserFailure,
  actions.resetPassSuccess,
  actions.resetPassFailure,
  actions.changePassSuccess,
  actions.changePassFailure,
  actions.sendEmailSuccess,
  actions.sendEmailFailure,
);

/** The switches move at the request already, and again at the answer. */
const movesAnalytics = isAnyOf(
  actions.toggleUserAnalyticsPermission,
  actions.toggleUserAnalyticsPermissionSuccess,
);
const movesPromo = isAnyOf(actions.toggleUserPromoPermission, actions.toggleUserPromoPermissionSuccess);

export const profileReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(actions.loginSuccess, (state, { payload: { user, auth, loginToken, timestamp } }) => {
      // Somebody may sign in over another traveller, who never signed out.
      if (user.id !== state.user?.id) state.travelerCards = { isLoading: true, cards: [] };
      if (state.user && user.id !== state.user.id)
        Object.assign(state, { isOptInAnalytics: false, isOptInPromo: false });
      Object.assign(state, { isAuthenticated: true, user, auth, loginToken, loginTimestamp: timestamp });
    })
    .addCase(actions.loginFailure, (state, { error }) => {
      Object.assign(state, { isAuthenticated: false, auth: null, loginToken: null, error });
    })
    .addCase(actions.replaceRefreshToken, ({ auth }, { payload }) => {
      if (auth) auth.refreshToken = payload;
    })
    .addCase(actions.logoutPending, () => initialState)
    .addCase(actions.logoutSuccess, () => initialState)
    .addCase(actions.logoutFailure, (_, { error }) => ({ ...initialState, error }))
    .addCase(actions.signUpSuccess, (state, { payload }) => {
      state.accountLanguage = payload;
      state.createdAccounts++;
    })
    .addCase(actions.setTempEmail, (state, { payload }) => {
      state.tempEmail = payload;
    })
    .addCase(actions.updateUserSuccess, ({ user }, { payload: { language, isPromoAllowed } }) => {
      if (user) Object.assign(user, { language, isPromoAllowed });
    })
    .addCase(actions.setUserStudyAllowed, ({ defaultUser }, { payload }) => {
      defaultUser.studyAllowed = payload;
    })
    .addCase(actions.setUserPromoAllowed, ({ defaultUser }, { payload }) => {
      defaultUser.isPromoAllowed = payload;
    })
    .addCase(actions.loadTravelerCardsStart, ({ travelerCards }) => {
      travelerCards.isLoading = true;
    })
    .addCase(actions.loadTravelerCardsFail, ({ travelerCards }) => {
      travelerCards.isLoading = false;
    })
    .addCase(actions.loadTravelerCardsSuccess, (state, { payload }) => {
      state.travelerCards = { isLoading: false, cards: payload };
    })
    .addMatcher(beginsRequest, (state) => {
      state.isLoading = true;
    })
    .addMatcher(endsRequest, (state) => {
      state.isLoading = false;
    })
    .addMatcher(movesAnalytics, (state, { payload }) => {
      state.isOptInAnalytics = payload.isOptInAnalytics;
    })
    .addMatcher(movesPromo, (state, { payload }) => {
      state.isOptInPromo = payload.isOptInPromo;
    }),
);
