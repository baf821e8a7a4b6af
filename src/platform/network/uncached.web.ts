/** No header here: another origin would have to allow it first. */
export const uncached: RequestInit = { cache: 'no-store' };
