import { select } from 'typed-redux-saga';
import { inTime, type Limit } from '@/store/inTime';
import type { User } from '../records';
import { getLoginToken, getSignedInUser } from '../state/profile/selectors';
import { getJWTSaga } from './getJWT';

/** Who asks, and what the services want to see of them. */
export type Customer = { jwt: string; user: User; loginToken: string | null };

type Options = Limit & {
  /** For what the traveller is waiting for: an alert says why there is no token. Background work stays silent. */
  showLoginNeededAlert: boolean;
};

/**
 * The step of every call for the signed-in traveller: gets the token, then asks within the time-out. It fails
 * as `inTime` does. Null leaves nothing to tell or to keep: there was no token, or the traveller has gone since.
 */
export function* askAsCustomer<Answer>(
  ask: (customer: Customer) => Promise<Answer>,
  { showLoginNeededAlert, ...limit }: Options,
) {
  const jwt = yield* getJWTSaga(showLoginNeededAlert);
  const user = yield* select(getSignedInUser);
  if (!jwt || !user) return null;

  const loginToken = yield* select(getLoginToken);
  const answer = yield* inTime(() => ask({ jwt, user, loginToken }), limit);
  return (yield* select(getSignedInUser))?.id === user.id ? answer : null;
}
