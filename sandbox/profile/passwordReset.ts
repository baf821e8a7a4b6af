/*
 * Lets a traveller set a new password through a mailed link. `giveResetKey` puts a random key on
 * the account, and both page handlers find the account by the key from the link, so showing the
 * form and taking its answer rest on the same key.
 */
import { randomUUID } from 'node:crypto';
import { newPasswordPage, notice } from '../identity/pages';
import type { Asked } from '../service';
import { type Account, accounts } from './accounts';

/** For the link of a reset mail. It takes the place of an earlier one. */
export function giveResetKey(account: Account): string {
  account.resetKey = randomUUID();
  return account.resetKey;
}

function ownerOf({ parts }: Asked): Account {
  const account = accounts.find(({ resetKey }) => resetKey === parts.key);
  if (!account) throw notice('This link no longer works', 'Ask for a new mail in the app.', 404);
  return account;
}

export const showNewPassword = (_request: Request, asked: Asked) => newPasswordPage(ownerOf(asked).user);

export async function takeNewPassword(request: Request, asked: Asked): Promise<Response> {
  const account = ownerOf(asked);
  const password = new URLSearchParams(await request.text()).get('password');
  if (!password) return newPasswordPage(account.user);
  // Clearing the key makes the link work once. An empty password returns earlier, so the form can
  // be sent again with the same key.
  Object.assign(account, { password, resetKey: undefined });
  return notice('The password is changed', 'Log in with it in the app.');
}
