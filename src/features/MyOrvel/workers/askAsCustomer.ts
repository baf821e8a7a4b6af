import { select } from 'typed-redux-saga';
import { inTime, type Limit } from '@/store/inTime';
import type { User } from '../records';
import { getLoginToken, getSignedInUser } from '../state/profile/selectors';
import { getJWTSaga } from './getJWT';

/** Who asks, and what the services want to see of them. */
export type Customer = { jwt: string; user: User; loginToken: string | null };

/** Null when there is no token. For what the traveller is waiting for, an alert says why. */
export function* getCustomerSaga(showLoginNeededAlert: boolean) {
  const jwt = yield* getJWTSaga(showLoginNeededAlert);
  const user = yield* select(getSignedInUser);
  if (!jwt || !user) return null;
  return { jwt, user, loginToken: yield* select(getLoginToken) } satisfies Customer;
}

/** Fails as `inTime` does. Null leaves nothing to tell or to keep: the traveller has gone since. */
export function* answerFor<Answer>({ user }: Customer, ask: () => Promise<Answer>, limit: Limit) {
  const answer = yield* inTime(ask, limit);
  return (yield* select(getSignedInUser))?.id === user.id ? answer : null;
}

type Options = Limit & { showLoginNeededAlert: boolean };

/** The step of every call for the signed-in traveller: gets the token, then asks within the time-out. */
export function* askAsCustomer<Answer>(
  ask: (customer: Customer) => Promise<Answer>,
  { showLoginNeededAlert, ...limit }: Options,
) {
  const customer = yield* getCustomerSaga(showLoginNeededAlert);
  return customer && (yield* answerFor(customer, () => ask(customer), limit));
}
