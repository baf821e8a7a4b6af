import { createHash, randomUUID } from 'node:crypto';
import { minute } from '../clock';
import { readToken, type Session } from './tokens';

/** What a code is good for, and what must come with it. */
type Login = { session: Session; redirectUri: string; challenge: string; nonce?: string };

const codes = new Map<string, Login & { goodUntil: number }>();
const usedRefreshTokens = new Set<string>();
const endedSessions = new Set<string>();

export function giveCode(login: Login): string {
  const code = randomUUID();
  codes.set(code, { ...login, goodUntil: Date.now() + 10 * minute });
  return code;
}

/** A code has one try. */
export function redeemCode(code: string, redirectUri: string, verifier: string): Login | undefined {
  const login = codes.get(code);
  codes.delete(code);
  const challenge = createHash('sha256').update(verifier).digest('base64url');
  const fits = login?.challenge === challenge && login.redirectUri === redirectUri;
  return fits && Date.now() <= login.goodUntil ? login : undefined;
}

/** A refresh token serves once. */
export function redeemRefreshToken(token: string): { session: Session } | undefined {
  const session = readToken('refresh', token);
  if (!session || usedRefreshTokens.has(token) || endedSessions.has(session.sid)) return undefined;
  usedRefreshTokens.add(token);
  return { session };
}

export const endSession = (sid: string) => void endedSessions.add(sid);

export function resetSessions(): void {
  for (const remembered of [codes, usedRefreshTokens, endedSessions]) remembered.clear();
}
