import { isAnyOf } from '@reduxjs/toolkit';
import { getFeaturesOfThisRun } from '@/config/featuresOfThisRun';
import { emptyWorker } from '@/store/emptyFeature';
import { takeEvery, takeLatest, takeLeading } from '@/store/watch';
import * as actions from '../state/profile/actions';
import { toggleAnalyticsPermissionSaga, togglePromoPermissionSaga } from './consents';
import { fetchTravelerCards } from './fetchTravelerCards';
import * as forms from './forms';
import { getJWTSaga } from './getJWT';
import { login } from './login';
import { forgetTravellerSaga, logoutSaga } from './logout';
import { sharedRefreshSaga } from './refresh';

export function* profileSaga() {
  yield* takeLatest(actions.toggleUserAnalyticsPermission, toggleAnalyticsPermissionSaga);
  yield* takeLatest(actions.toggleUserPromoPermission, togglePromoPermissionSaga);
  yield* takeLatest(actions.refreshAuthenticationToken, () => getJWTSaga(true));
  yield* takeLeading(actions.refreshNeeded, sharedRefreshSaga);
  yield* takeEvery(actions.hasLoggedOut, forgetTravellerSaga);
  if (!getFeaturesOfThisRun().account) return;

  yield* takeLatest(actions.login, login);
  yield* takeLatest(actions.logout, logoutSaga);
  yield* takeLatest(isAnyOf(actions.initUser, actions.loginSuccess), fetchTravelerCards);
  yield* takeLatest(actions.signup, forms.signup);
  yield* takeLatest(actions.resetPass, forms.resetPassword);
  yield* takeLatest(actions.changePass, forms.changePassword);
  yield* takeLatest(actions.sendEmail, forms.sendConfirmationEmail);
  yield* takeLatest(actions.confirmEmail, forms.confirmEmailAddress);
  yield* takeLatest(actions.updateUser, forms.updateUser);
}

export const communicationSaga = emptyWorker;
