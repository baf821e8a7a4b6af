import type { Instant } from '@/utils/dates/date';

const marginMs = 10 * 60_000;
const newForMs = 60_000;

type Age = { expiry: string | undefined; gotAt: Instant | null };

/**
 * A token is refreshed before it ends, so that it lasts through what the traveller is doing. But a new one is
 * the best there is: with a short life, or none given, one refresh would otherwise call for the next.
 */
export function needsRefresh({ expiry, gotAt }: Age, now: Instant): boolean {
  // The clock has been put back, and the expiry was counted by the old one.
  if (gotAt !== null && now < gotAt) return true;
  const isNew = gotAt !== null && now - gotAt < newForMs;
  const isLasting = expiry !== undefined && now + marginMs <= Date.parse(expiry);
  return !isNew && !isLasting;
}
