/*
 * Keeps the sandbox's accounts in memory, filled from the example travellers, and finds them by id
 * or e-mail address.
 */
import { examplePassword, travellers, type User } from './travellers';

export type Account = { user: User; password: string; isConfirmed: boolean; resetKey?: string };

const exampleAccounts = (): Account[] =>
  Object.values(travellers).map((user) => ({ user, password: examplePassword, isConfirmed: true }));

/** The identity provider, the profile service and the sales service all know these. */
export const accounts = exampleAccounts();

/**
 * Refills the same array in place, because other modules hold on to it. Accounts signed up in the
 * meantime are dropped.
 */
export const resetAccounts = () => void accounts.splice(0, accounts.length, ...exampleAccounts());

export const accountWithId = (id: unknown) => accounts.find(({ user }) => user.id === id);

export const accountWithEmail = (email: string) =>
  accounts.find(({ user }) => user.email.toLowerCase() === email.toLowerCase());
