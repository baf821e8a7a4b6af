/*
 * Answers the account operations of the profile service, from logging in by token and signing up
 * to changing a password or personal details. They work on the shared `accounts` list; those for
 * an existing account find it by login token, id or e-mail address and throw when there is none.
 * Changes run through `mutation`, which turns their outcome into a `success` flag, and new or
 * changed users pass `checked` before they are stored.
 */
import { randomInt } from 'node:crypto';
import { type Resolvers, serviceError } from '../graphql';
import { readToken, writeLoginToken } from '../identity/tokens';
import { type Account, accounts, accountWithEmail, accountWithId } from './accounts';
import { sendActivationMail, sendResetMail } from './mails';
import type { User } from './travellers';

type Signup = Omit<User, 'id' | 'address' | 'isContactAllowed' | 'isStudyAllowed'> & { password: string };
type PasswordChange = { loginToken: string; currentPassword: string; newPassword: string };
type Update = { id: string; loginToken: string; patch: Partial<Omit<User, 'id'>> };

const unexpected = (message: string) => serviceError('INTERNAL_SERVER_ERROR', message);

function found(account: Account | undefined): Account {
  if (!account) throw serviceError('ORVELLOGIN_4', 'There is no such account.');
  return account;
}

/** Where an operation also names the account, the token must be that account's. */
function ownerOf(loginToken: string, id?: string): Account {
  // When `readToken` yields nothing, `owner` is undefined. No account has that id, so it ends in
  // the same error as a token for another account.
  const owner = readToken('login', loginToken)?.sub;
  return found(id === undefined || id === owner ? accountWithId(owner) : undefined);
}

const personOf = ({ firstname, lastname, birthdate }: User) =>
  [firstname, lastname, birthdate].join('|').toLowerCase();

/** Both a new account and a changed one must fit in among the others. */
function checked(user: User): User {
  if (!/^\d{4}-\d\d-\d\d$/.test(user.birthdate)) throw unexpected('The birth date is no day.');
  // A free address falls back to the user itself, so the ids agree and the check passes. Someone
  // who keeps their own address passes as well.
  if ((accountWithEmail(user.email)?.user ?? user).id !== user.id) {
    throw serviceError('ORVELLOGIN_6', 'This e-mail address has an account.');
  }
  if (accounts.some((other) => other.user.id !== user.id && personOf(other.user) === personOf(user))) {
    throw serviceError('ORVELLOGIN_7', 'This person has an account under another e-mail address.');
  }
  return user;
}

/** A mutation succeeds unless it throws or answers false. */
const mutation =
  <Input>(act: (input: Input, request: Request) => unknown) =>
  ({ input }: { input?: Input }, request: Request) => {
    if (!input) throw unexpected('The input is missing.');
    return { success: act(input, request) !== false };
  };

export const operations: Resolvers = {
  me: ({ token, userId }: { token: string; userId: string }) => ownerOf(token, userId).user,

  loginByToken: ({ token }: { token: string }) => {
    const { user } = ownerOf(token);
    return { user, loginToken: writeLoginToken(user.id) };
  },

  signup: mutation(({ password, ...person }: Signup, request) => {
    // The upper bound is exclusive, so ids have eight digits, from 50000000 to 99999999, and can't
    // meet those of the example travellers, which start with 41.
    const id = String(randomInt(50_000_000, 100_000_000));
    const user = checked({ ...person, id, isContactAllowed: false, isStudyAllowed: false, address: {} });
    const account = { user, password, isConfirmed: false };
    accounts.push(account);
    sendActivationMail(account, 'Welcome: activate your account', request);
  }),

  confirmAccount: mutation(({ id }: { id?: string }) => {
    found(accountWithId(id)).isConfirmed = true;
  }),

  resendActivationMail: mutation(({ email }: { email: string }, request) => {
    const account = found(accountWithEmail(email));
    if (!account.isConfirmed) sendActivationMail(account, 'Once more: activate your account', request);
    // A confirmed account gets no mail and answers `success: false`, without an error.
    return !account.isConfirmed;
  }),

  resetPassword: mutation(({ email }: { email: string }, request) =>
    sendResetMail(found(accountWithEmail(email)), request),
  ),

  changePassword: mutation(({ loginToken, currentPassword, newPassword }: PasswordChange) => {
    const account = ownerOf(loginToken);
    if (account.password !== currentPassword) throw serviceError('ORVELLOGIN_1', 'The password is wrong.');
    account.password = newPassword;
  }),

  updateUser: mutation(({ id, loginToken, patch }: Update) => {
    const account = ownerOf(loginToken, id);
    // A null in the patch means that the field stays as it is. The merge is shallow: an `address`
    // replaces the whole old one, not just the fields it names.
    const changes = Object.entries(patch).filter(([, value]) => value !== null);
    // Puts a new object in place instead of changing the old one, which for an example account is
    // the very object in `travellers`. `resetAccounts` relies on that staying as it was.
    account.user = checked({ ...account.user, ...Object.fromEntries(changes) });
  }),
};
