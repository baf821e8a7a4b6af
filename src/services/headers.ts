import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { isCorrelationIdHeaderPresent, useSessionHeader as sessionSwitch } from '@/config/settings';
import { randomId } from '@/utils/randomId';

export type RequestHeaders = Record<string, string>;
/** Whose session a request belongs to. */
export type Traveller = { id?: string | null } | null | undefined;

/** Tells the back ends which calls belong together without telling them whose they are. */
export const getSessionIdFromUser = (user?: Traveller): string =>
  user?.id ? bytesToHex(sha256(utf8ToBytes(user.id))) : '------NO_USER------';

// Both switches are on for any text, "FALSE" included.
export const setSessionHeader = (user?: Traveller): RequestHeaders =>
  sessionSwitch() ? { 'X-Session': getSessionIdFromUser(user) } : {};

export const setCorrelationId = (id = randomId()): RequestHeaders =>
  isCorrelationIdHeaderPresent() ? { 'X-Correlation-ID': id } : {};

/** Adds the session header to an operation that is on its way to a GraphQL service. */
export function setSessionHeaderForQraphql(
  operation: { context: { headers?: RequestHeaders } },
  user?: Traveller,
): void {
  if (!sessionSwitch()) return;
  operation.context = {
    ...operation.context,
    headers: { ...operation.context.headers, ...setSessionHeader(user) },
  };
}
