import { type Action, createAction } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { OrvelError } from '@/errors/OrvelError';
import type { TokenResponse } from '@/platform/openId/types';
import { catchUp } from '@/store/restore';
import type {
  Confirmation,
  LanguageLetter,
  ProfileLanguage,
  SignupValues,
  TravelerCard,
  User,
} from '../../records';
import { ProfileActionTypes as Types } from './constants';

/** Put once a run, when the saved state is there: whoever keeps a picture of the traveller sets it up. */
export const initUser = createAction(Types.INIT_USER);

export const login = createAction(Types.PROFILE_LOGIN);
export const loginPending = createAction(Types.PROFILE_LOGIN_PENDING);
/** Also put by every refresh of the tokens. */
export const loginSuccess = createAction<{
  user: User;
  auth: TokenResponse;
  loginToken: string | null;
  timestamp: number;
}>(Types.PROFILE_LOGIN_SUCCESS);
export const loginFailure = createFailureAction<OrvelError | string>(Types.PROFILE_LOGIN_FAILURE);

export const refreshAuthenticationToken = createAction(Types.REFRESH_TOKEN);
/** Starts the refresh that all callers share, unless it runs already. */
export const refreshNeeded = createAction(Types.REFRESH_TOKEN_NEEDED);
/** Whatever came of it: the slice tells. */
export const refreshEnded = createAction(Types.REFRESH_TOKEN_ENDED);
/** For an answer that brings a new refresh token, but no ID token. */
export const replaceRefreshToken = createAction<string>(Types.REFRESH_TOKEN_REPLACED);

export const logout = createAction(Types.PROFILE_LOGOUT);
export const logoutPending = createAction(Types.PROFILE_LOGOUT_PENDING);
export const logoutSuccess = createAction(Types.PROFILE_LOGOUT_SUCCESS);
export const logoutFailure = createFailureAction(Types.PROFILE_LOGOUT_FAILURE);

/** Ends a logout or a failed login when somebody is signed in by then, as through another tab: they stay so. */
export const requestOvertaken = createFailureAction<OrvelError | undefined>(Types.PROFILE_REQUEST_OVERTAKEN);

/**
 * When every slice drops what it holds of the traveller: as a logout begins, since the app may be closed before
 * the provider answers, and on learning of one in another tab.
 */
export const hasLoggedOut = (action: Action): action is Action =>
  logoutPending.match(action) || (catchUp.match(action) && action.payload.profile?.user === null);

/** With `purchaseFlow` the traveller stays within the purchase afterwards. */
export const signup = createAction<SignupValues & { purchaseFlow?: boolean }>(Types.PROFILE_SIGN_UP);
export const signUpPending = createAction(Types.PROFILE_SIGN_UP_PENDING);
export const signUpSuccess = createAction<LanguageLetter>(Types.PROFILE_SIGN_UP_SUCCESS);
export const signUpFailure = createFailureAction<OrvelError | string>(Types.PROFILE_SIGN_UP_FAILURE);

type UserChanges<Language> = { email: string; language: Language; isPromoAllowed: boolean };

export const updateUser = createAction<UserChanges<LanguageLetter>>(Types.PROFILE_UPDATE_USER);
export const updateUserPending = createAction(Types.PROFILE_UPDATE_USER_PENDING);
export const updateUserSuccess = createAction<UserChanges<ProfileLanguage>>(
  Types.PROFILE_UPDATE_USER_SUCCESS,
);
export const updateUserFailure = createFailureAction<unknown>(Types.PROFILE_UPDATE_USER_FAILURE);

const withOptionalError = (error: object = {}) => ({ payload: undefined, error });

/** Takes the e-mail address. */
export const resetPass = createAction<string>(Types.PROFILE_RESET_PASS);
export const resetPassPending = createAction(Types.PROFILE_RESET_PASS_PENDING);
export const resetPassSuccess = createAction(Types.PROFILE_RESET_PASS_SUCCESS);
export const resetPassFailure = createAction(Types.PROFILE_RESET_PASS_FAILURE, withOptionalError);

export const changePass = createAction<{ currentPassword: string; newPassword: string }>(
  Types.PROFILE_CHANGE_PASS,
);
export const changePassPending = createAction(Types.PROFILE_CHANGE_PASS_PENDING);
export const changePassSuccess = createAction(Types.PROFILE_CHANGE_PASS_SUCCESS);
export const changePassFailure = createFailureAction<unknown>(Types.PROFILE_CHANGE_PASS_FAILURE);

export const sendEmail = createAction<{ email: string }>(Types.PROFILE_SEND_CONFIRMATION_EMAIL);
export const sendEmailPending = createAction(Types.PROFILE_SEND_CONFIRMATION_EMAIL_PENDING);
export const sendEmailSuccess = createAction(Types.PROFILE_SEND_CONFIRMATION_EMAIL_SUCCESS);
export const sendEmailFailure = createAction(
  Types.PROFILE_SEND_CONFIRMATION_EMAIL_FAILURE,
  withOptionalError,
);

/** Takes the link of the confirmation mail. */
export const confirmEmail = createAction<string>(Types.PROFILE_CONFIRM_EMAIL);
export const confirmEmailPending = createAction(Types.PROFILE_CONFIRM_EMAIL_PENDING);
export const confirmEmailSuccess = createAction(Types.PROFILE_CONFIRM_EMAIL_SUCCESS);
export const confirmEmailFailure = createAction(Types.PROFILE_CONFIRM_EMAIL_FAILURE);

/** The answer belongs to the screen that asks, so no slice holds it. */
export const confirmAccount = createAction<{ id: string; onAnswer: (answer: Confirmation) => void }>(
  Types.PROFILE_CONFIRM_ACCOUNT,
);

export const setTempEmail = createAction<string>(Types.PROFILE_SET_TEMP_EMAIL);
export const setUserStudyAllowed = createAction<boolean>(Types.SET_PROFILE_STUDY_ALLOWED);
export const setUserPromoAllowed = createAction<boolean>(Types.SET_PROFILE_PROMO_ALLOWED);

export const toggleUserAnalyticsPermission = createAction<{
  isOptInAnalytics: boolean;
  requestValidation?: boolean;
}>(Types.TOGGLE_USER_ANALYTICS_PERMISSION);
export const toggleUserAnalyticsPermissionSuccess = createAction<{ isOptInAnalytics: boolean }>(
  Types.TOGGLE_USER_ANALYTICS_PERMISSION_SUCCESS,
);

export const toggleUserPromoPermission = createAction<{
  isOptInPromo: boolean;
  skipAnalyticsRequest?: boolean;
}>(Types.TOGGLE_USER_PROMO_PERMISSION);
export const toggleUserPromoPermissionSuccess = createAction<{ isOptInPromo: boolean }>(
  Types.TOGGLE_USER_PROMO_PERMISSION_SUCCESS,
);

export const loadTravelerCardsStart = createAction(Types.FETCH_TRAVELER_CARDS_START);
export const loadTravelerCardsSuccess = createAction<TravelerCard[]>(Types.FETCH_TRAVELER_CARDS_SUCCESS);
export const loadTravelerCardsFail = createAction(Types.FETCH_TRAVELER_CARDS_FAIL);
