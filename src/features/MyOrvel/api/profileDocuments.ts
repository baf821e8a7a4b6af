import { graphqlDocument } from '@/services/graphql';
import type { ProfileLanguage, SignupValues, User } from '../records';

/** Every document selects its result under this name. */
export type Result = { result?: unknown };

export type SignupInput = Omit<SignupValues, 'gender' | 'language'> &
  Required<Pick<User, 'gender' | 'language'>>;
export type UpdateUserInput = { id: string; loginToken: string; userLogin: string; patch: Omit<User, 'id'> };
export type ChangePasswordInput = { loginToken: string; currentPassword: string; newPassword: string };
export type ResendActivationMailInput = { email?: string; language?: ProfileLanguage };
export type ConfirmAccountInput = { id?: string | null };

/** A change of the account takes one input, and tells only whether it was made. */
const change = <Input>(name: string, inputType: string) =>
  graphqlDocument<Result, { input: Input }>(`
    mutation ${name}($input: ${inputType}) {
      result: ${name}(input: $input) {
        success
      }
    }
  `);

export const signupMutation = change<Partial<SignupInput>>('signup', 'SignupInput');
export const updateUserMutation = change<UpdateUserInput>('updateUser', 'UpdateUserInput');
export const resetPasswordMutation = change<{ email?: string }>('resetPassword', 'ResetPasswordInput');
export const changePasswordMutation = change<ChangePasswordInput>('changePassword', 'ChangePasswordInput');
export const resendActivationMailMutation = change<ResendActivationMailInput>(
  'resendActivationMail',
  'ResendActivationMailInput',
);
export const confirmAccountMutation = change<ConfirmAccountInput>('confirmAccount', 'ConfirmAccountInput');

export const loginByTokenMutation = graphqlDocument<Result, { token?: string }>(`
  mutation loginByToken($token: String!) {
    result: loginByToken(token: $token) {
      user {
        id
        firstname
        lastname
        gender
        language
        birthdate
        email
        isContactAllowed
        isPromoAllowed
        isStudyAllowed
        address {
          street
          streetNumber
          postBoxNumber
          countryId
          postalCode
          city
        }
      }
      loginToken
    }
  }
`);

export const meQuery = graphqlDocument<Result, { token: string; userId: string }>(`
  query me($token: String!, $userId: String!) {
    result: me(token: $token, userId: $userId) {
      id
      firstname
      lastname
      gender
      language
      email
      isPromoAllowed
      isStudyAllowed
      isContactAllowed
      birthdate
      address {
        street
        streetNumber
        postBoxNumber
        city
        postalCode
        countryId
      }
    }
  }
`);
