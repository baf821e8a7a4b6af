import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { getFeaturesOfThisRun } from '@/config/featuresOfThisRun';
import { setAppState } from '@/store/app/actions';
import { catchUp } from '@/store/restore';
import { takeEvery, takeLatest, takeLeading, takeLeadingPer } from '@/store/watch';
import { readFields } from '@/utils/read';
import { deleteMessage, markMessageAsRead } from '../state/communication/actions';
import * as actions from '../state/profile/actions';
import { confirmAccountSaga } from './confirmAccount';
import { toggleAnalyticsPermissionSaga, togglePromoPermissionSaga } from './consents';
import { fetchTravelerCards } from './fetchTravelerCards';
import * as forms from './forms';
import { getJWTSaga } from './getJWT';
import { awaitLoginByMail, login } from './login';
import { forgetTravellerSaga, logoutSaga } from './logout';
import { deleteMessageSaga, markMessageSaga, syncMessagesSaga } from './messages';
import { sharedRefreshSaga } from './refresh';

/**
 * The tab in which the traveller has logged in may be closed before it has their cards. Without the login it only
 * loads them again, and two tabs would set each other going.
 */
const leavesCardsToUs = (action: Action): action is Action =>
  catchUp.match(action) &&
  Boolean(action.payload.profile?.user) &&
  readFields(action.payload.profile?.travelerCards).isLoading === true;

export function* profileSaga() {
  yield* takeLatest(actions.toggleUserAnalyticsPermission, toggleAnalyticsPermissionSaga);
  yield* takeLatest(actions.toggleUserPromoPermission, togglePromoPermissionSaga);
  yield* takeLatest(actions.refreshAuthenticationToken, () => getJWTSaga(true));
  yield* takeLeading(actions.refreshNeeded, sharedRefreshSaga);
  yield* takeEvery(actions.hasLoggedOut, forgetTravellerSaga);
  yield* takeLatest(actions.confirmAccount, confirmAccountSaga);
  if (!getFeaturesOfThisRun().account) return;

  yield* takeLatest(actions.login, login);
  yield* takeLatest(actions.setTempEmail, awaitLoginByMail);
  yield* takeLatest(actions.logout, logoutSaga);
  yield* takeLatest(isAnyOf(actions.initUser, actions.loginSuccess, leavesCardsToUs), fetchTravelerCards);
  yield* takeLatest(actions.signup, forms.signup);
  yield* takeLatest(actions.resetPass, forms.resetPassword);
  yield* takeLatest(actions.changePass, forms.changePassword);
  yield* takeLatest(actions.sendEmail, forms.sendConfirmationEmail);
  yield* takeLatest(actions.confirmEmail, forms.confirmEmailAddress);
  yield* takeLatest(actions.updateUser, forms.updateUser);
}

export function* communicationSaga() {
  yield* takeEvery(setAppState, syncMessagesSaga);
  yield* takeEvery(markMessageAsRead, markMessageSaga);
  yield* takeLeadingPer(deleteMessage, ({ payload }) => payload.routeKey, deleteMessageSaga);
}
