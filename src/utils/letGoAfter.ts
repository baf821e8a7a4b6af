/**
 * Breaks a request off when its time is up. To stop waiting is not enough: a phone has room for five requests to a
 * host, and with as many that have stalled it would ask nothing any more. A worker with a time-out of its own needs
 * a second less, since only that one tells the traveller what is wrong.
 *
 * It rejects by itself: when an answer breaks off half way, an iPhone's `fetch` never ends reading it.
 */
export async function letGoAfter<Answer>(
  timeoutMs: number,
  request: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  const limit = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      limit.abort();
      reject(new Error('No answer in time'));
    }, timeoutMs);
  });
  try {
    return await Promise.race([request(limit.signal), late]);
  } finally {
    clearTimeout(timer);
  }
}
