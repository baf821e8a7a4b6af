/*
 * Collects mails in a list instead of sending them: `send` adds the time and the recipient, and
 * the two exported senders supply the subject and the link.
 */
import { appOf } from '../browsers';
import type { Account } from './accounts';
import { giveResetKey } from './passwordReset';

export type Mail = { time: string; to: string; subject: string; action: string; link: string };

/** What the profile service would have sent, the oldest first. */
export const mails: Mail[] = [];

const send = ({ user }: Account, mail: Omit<Mail, 'time' | 'to'>) =>
  void mails.push({ time: new Date().toISOString(), to: user.email, ...mail });

export const sendActivationMail = (account: Account, subject: string, request: Request) =>
  send(account, {
    subject,
    action: 'Confirm the account',
    link: `${appOf(request)}api/MyAccount/ConfirmUserSubscription?clientId=${account.user.id}`,
  });

/**
 * Writing this mail puts a new reset key on the account, so the link in an earlier reset mail
 * stops working.
 */
export const sendResetMail = (account: Account, { url }: Request) =>
  send(account, {
    subject: 'Your password',
    action: 'Set a new password',
    link: `${new URL(url).origin}/profile/password/${giveResetKey(account)}`,
  });
