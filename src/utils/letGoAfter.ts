/**
 * Breaks a request off when its time is up. To stop waiting is not enough: a phone has room for five requests to a
 * host, and with as many that have stalled it would ask nothing any more. A worker with a time-out of its own needs
 * a second less, since only that one tells the traveller what is wrong.
 */
export async function letGoAfter<Answer>(
  timeoutMs: number,
  request: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), timeoutMs);
  try {
    return await request(limit.signal);
  } finally {
    clearTimeout(timer);
  }
}
