import { getProfileIssuer } from '@/config/settings';
import { ErrorCategories, type ErrorType, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesCustomerApi } from '@/features/Sales/api/salesCustomerApi';
import { uncached } from '@/platform/network/uncached';
import { type Answer, type GraphQLDocument, getProfileClient } from '@/services/graphql';
import {
  getSessionIdFromUser,
  type RequestHeaders,
  setSessionHeader,
  type Traveller,
} from '@/services/headers';
import { readFields } from '@/utils/read';
import {
  type ChangePasswordInput,
  type ConfirmAccountInput,
  changePasswordMutation,
  confirmAccountMutation,
  loginByTokenMutation,
  meQuery,
  type ResendActivationMailInput,
  type Result,
  resendActivationMailMutation,
  resetPasswordMutation,
  type SignupInput,
  signupMutation,
  type UpdateUserInput,
  updateUserMutation,
} from './profileDocuments';
import { handleProfileApiErrors, withoutServiceWords } from './profileErrors';

async function ask<Variables extends object>(
  type: ErrorType,
  document: GraphQLDocument<Result, Variables>,
  variables: NoInfer<Variables>,
  headers: RequestHeaders = setSessionHeader(),
) {
  const answer = await getProfileClient()
    .mutate(document, variables, { headers, errorPolicy: 'all' })
    .catch(withoutServiceWords);
  return answer.errors.length > 0 ? handleProfileApiErrors(answer.errors, type) : answer;
}

export const readOutcome = ({ data }: Answer<Result>) => ({
  success: readFields(data?.result).success === true,
});

/** The address holds the token, and some phones repeat the address in their failure. */
async function logOut(idToken: string): Promise<Pick<Response, 'status'>> {
  try {
    const { status } = await fetch(`${getProfileIssuer()}/v1/logout?id_token_hint=${idToken}`, uncached);
    return { status };
  } catch (failure) {
    const { name, message, httpStatusCode } = toOrvelError(failure, ErrorTypes.MYORVEL_LOGOUT_ERROR);
    throw new OrvelError(name, {
      category: ErrorCategories.UNKNOWN,
      message: message.replaceAll(idToken, '…'),
      httpStatusCode,
    });
  }
}

/** The profile service, and the logout at the identity provider. The workers set the time-outs. */
export const profileApi = {
  signup: (input: Partial<SignupInput> = {}) =>
    ask(ErrorTypes.MYORVEL_SIGNUP_ERROR, signupMutation, { input }).then(readOutcome),

  updateUser: (input: UpdateUserInput) =>
    ask(ErrorTypes.MYORVEL_UPDATE_USER_ERROR, updateUserMutation, { input }, setSessionHeader(input)).then(
      readOutcome,
    ),

  resetPass: ({ username }: { username?: string } = {}) =>
    ask(ErrorTypes.MYORVEL_RESET_PASSWORD_ERROR, resetPasswordMutation, { input: { email: username } }).then(
      readOutcome,
    ),

  changePass: (input: ChangePasswordInput, subject?: Traveller) =>
    ask(
      ErrorTypes.MYORVEL_CHANGE_PASSWORD_ERROR,
      changePasswordMutation,
      { input },
      setSessionHeader(subject),
    ).then(readOutcome),

  sendEmail: (input: ResendActivationMailInput = {}, subject?: Traveller) =>
    ask(
      ErrorTypes.MYORVEL_SEND_MAIL_ERROR,
      resendActivationMailMutation,
      { input },
      setSessionHeader(subject),
    ).then(readOutcome),

  confirmEmail: (input: ConfirmAccountInput) =>
    ask(ErrorTypes.MYORVEL_CONFIRM_MAIL_ERROR, confirmAccountMutation, { input }, setSessionHeader(input)),

  loginByToken: ({ token }: { token?: string } = {}) =>
    ask(ErrorTypes.MYORVEL_LOGIN_ERROR, loginByTokenMutation, { token }),

  /** The one call that names a session also while the session header is switched off. */
  getUser: async ({ token, userId }: { token: string; userId: string }) => {
    const headers = { 'X-Session': getSessionIdFromUser(), ...setSessionHeader({ id: userId }) };
    const { data } = await ask(ErrorTypes.MYORVEL_GET_USER_ERROR, meQuery, { token, userId }, headers);
    return data?.result ?? undefined;
  },

  logOut,
  getUserTravelerCards: salesCustomerApi.getTravelerCards,
};
