import { delayPromise } from './delay';

/** The answer once all of it has arrived: a connection can break half way. */
async function fetchWhole(address: string, options: RequestInit) {
  const response = await fetch(address, options);
  const text = await response.text();
  const { ok, status, statusText } = response;
  return { ok, status, statusText, json: async (): Promise<unknown> => JSON.parse(text) };
}

/**
 * For a question, which changes nothing: when its connection breaks, it goes out once more. On a train that happens all
 * the time, and is often over in a second. The pause is left to chance, since a service that is down breaks the
 * connections of all who ask, and should not hear them again at one moment. Any answer counts, also one that it is busy.
 */
export async function fetchAgain(address: string, options: RequestInit) {
  try {
    return await fetchWhole(address, options);
  } catch (failure) {
    await delayPromise(500 + Math.random() * 1000);
    if (options.signal?.aborted) throw failure;
    return fetchWhole(address, options);
  }
}
