/**
 * For a request whose address holds a secret, so that no cache writes it down. The phones' `fetch` knows no
 * `cache` option: it leaves that to the system, which heeds the header.
 */
export const uncached: RequestInit = { headers: { 'Cache-Control': 'no-store' } };
