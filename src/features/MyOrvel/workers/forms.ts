import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { MyOrvelRoutes, TicketingRoutes } from '@/navigation/routeNames';
import { HapticEvents } from '@/services/haptics';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime, type Limit } from '@/store/inTime';
import { getParameterByName } from '@/utils/queryString';
import { readFields } from '@/utils/read';
import { profileApi, readOutcome } from '../api/profileApi';
import type { User } from '../records';
import { genderMap, languageMap, languageOfLetter } from '../rules/user';
import * as actions from '../state/profile/actions';
import { askAsCustomer } from './askAsCustomer';
import { getJWTSaga } from './getJWT';
import { missingToken, submitForm } from './submitForm';

const unexpected = 'global.errors.undefined';

/** A change of the account takes the login token, which comes with the ID token. */
const askAsOwner = <Answer>(ask: (loginToken: string, user: User) => Promise<Answer>, limit: Limit) =>
  askAsCustomer(
    async ({ loginToken, user }) => {
      if (!loginToken) throw missingToken(limit.type);
      return ask(loginToken, user);
    },
    { ...limit, showLoginNeededAlert: true },
  );

export function* signup({ payload }: ReturnType<typeof actions.signup>) {
  // By name: the form of a purchase adds a mark, which the service would refuse.
  const { firstname, lastname, email, birthdate, isPromoAllowed, password } = payload;
  const gender = genderMap.get(payload.gender) ?? 'FEMALE';
  const language = languageOfLetter(payload.language);
  const input = { firstname, lastname, email, birthdate, gender, language, isPromoAllowed, password };

  yield* put(actions.signUpPending());
  yield* submitForm({
    type: ErrorTypes.MYORVEL_SIGNUP_ERROR,
    ask: (limit) => inTime(() => profileApi.signup(input), limit),
    success: [
      actions.setTempEmail(email),
      actions.signUpSuccess(payload.language),
      navigate(
        payload.purchaseFlow
          ? TicketingRoutes.AccountSignupConfirmation
          : MyOrvelRoutes.MyOrvelThanksForSignUp,
      ),
    ],
    failure: actions.signUpFailure,
    failureText: unexpected,
    notDone: { text: unexpected, failure: () => actions.signUpFailure(translate(unexpected)) },
    haptics: {
      success: HapticEvents.MYORVEL_SUBMIT_SIGN_UP_SUCCESS,
      failure: HapticEvents.MYORVEL_SUBMIT_SIGN_UP_FAILURE,
    },
  });
}

export function* resetPassword({ payload: email }: ReturnType<typeof actions.resetPass>) {
  yield* put(actions.resetPassPending());
  yield* submitForm({
    type: ErrorTypes.MYORVEL_RESET_PASSWORD_ERROR,
    ask: (limit) => inTime(() => profileApi.resetPass({ username: email }), limit),
    success: [
      actions.setTempEmail(email),
      actions.resetPassSuccess(),
      navigate(MyOrvelRoutes.MyOrvelPassResetSuccess),
    ],
    failure: ({ message }, caught) =>
      actions.resetPassFailure({ code: readFields(caught).error_code, message }),
    failureText: unexpected,
    notDone: { failure: () => actions.resetPassFailure() },
    haptics: {
      success: HapticEvents.MYORVEL_SUBMIT_RESET_PASSWORD_SUCCESS,
      failure: HapticEvents.MYORVEL_SUBMIT_RESET_PASSWORD_FAILURE,
    },
  });
}

export function* changePassword({ payload }: ReturnType<typeof actions.changePass>) {
  const { currentPassword, newPassword } = payload;
  const failureText = 'myorvel.errors.password';

  yield* put(actions.changePassPending());
  // The screen is covered only once there is a token.
  if (!(yield* getJWTSaga(true))) return yield* put(actions.changePassFailure(null));
  yield* submitForm({
    type: ErrorTypes.MYORVEL_CHANGE_PASSWORD_ERROR,
    ask: (limit) =>
      askAsOwner((loginToken) => profileApi.changePass({ loginToken, currentPassword, newPassword }), limit),
    success: [actions.changePassSuccess(), navigate(MyOrvelRoutes.MyOrvelPassChangeSuccess)],
    failure: (_, caught) => actions.changePassFailure(caught),
    failureText,
    notDone: { failure: (isLate) => actions.changePassFailure(translate(isLate ? unexpected : failureText)) },
    haptics: {
      success: HapticEvents.MYORVEL_SUBMIT_CHANGE_PASSWORD_SUCCESS,
      failure: HapticEvents.MYORVEL_SUBMIT_CHANGE_PASSWORD_FAILURE,
    },
  });
}

export function* sendConfirmationEmail({ payload: { email } }: ReturnType<typeof actions.sendEmail>) {
  const language = languageMap.get(yield* select(getCurrentLanguage));

  yield* put(actions.sendEmailPending());
  yield* submitForm({
    type: ErrorTypes.MYORVEL_SEND_MAIL_ERROR,
    ask: (limit) => inTime(() => profileApi.sendEmail({ email, language }), limit),
    success: [
      actions.setTempEmail(email),
      actions.sendEmailSuccess(),
      navigate(MyOrvelRoutes.MyOrvelActivationEmailSuccess),
    ],
    failure: () => actions.sendEmailFailure(),
    failureText: unexpected,
    haptics: {
      success: HapticEvents.MYORVEL_RESEND_ACTIVATION_MAIL_SUCCESS,
      failure: HapticEvents.MYORVEL_RESEND_ACTIVATION_MAIL_FAILURE,
    },
  });
}

export function* confirmEmailAddress({ payload: link }: ReturnType<typeof actions.confirmEmail>) {
  const confirm = () =>
    profileApi.confirmEmail({ id: getParameterByName('clientId', link) }).then(readOutcome);

  yield* put(actions.confirmEmailPending());
  yield* submitForm({
    type: ErrorTypes.MYORVEL_CONFIRM_MAIL_ERROR,
    ask: (limit) => inTime(confirm, limit),
    success: [actions.confirmEmailSuccess(), navigate(MyOrvelRoutes.MyOrvelConfirmSuccess)],
    failure: () => actions.confirmEmailFailure(),
    failureText: unexpected,
    notDone: { text: 'myorvel.errors.confirm' },
    haptics: {
      success: HapticEvents.MYORVEL_ACTIVATION_SUCCESS,
      failure: HapticEvents.MYORVEL_ACTIVATION_FAILURE,
    },
  });
}

export function* updateUser({ payload }: ReturnType<typeof actions.updateUser>) {
  const { email, isPromoAllowed } = payload;
  const language = languageOfLetter(payload.language);
  const update = (loginToken: string, { id, ...user }: User) =>
    profileApi.updateUser({ id, loginToken, userLogin: email, patch: { ...user, language, isPromoAllowed } });

  yield* put(actions.updateUserPending());
  yield* submitForm({
    type: ErrorTypes.MYORVEL_UPDATE_USER_ERROR,
    ask: (limit) => askAsOwner(update, limit),
    success: [
      actions.updateUserSuccess({ ...payload, language }),
      navigate(MyOrvelRoutes.MyOrvelInfoSaveSuccess),
    ],
    failure: (_, caught) => actions.updateUserFailure(caught),
    failureText: 'myorvel.errors.update',
  });
}
