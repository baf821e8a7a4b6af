import { serviceError } from '../graphql';
import { readToken } from '../identity/tokens';
import { accountWithId } from '../profile/accounts';
import type { User } from '../profile/travellers';

/** Whose valid ID token stands in the header `jwt`. An operation that names a customer must name that one. */
export function customerOf(request: Request, customerId?: string): User {
  const claims = readToken('id', request.headers.get('jwt'));
  const account = claims && Date.now() < claims.exp * 1000 ? accountWithId(claims.sub) : undefined;
  if (!account) throw serviceError('UNAUTHENTICATED', 'The token is missing, false or expired.');
  if (customerId !== undefined && customerId !== account.user.id) {
    throw serviceError('FORBIDDEN', "The token is not that customer's.");
  }
  return account.user;
}
