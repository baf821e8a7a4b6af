import type { Known } from './types';

/** What the device already knows saves the seconds that a new fix takes. */
export const goodEnough = { maxAge: 20_000, requiredAccuracy: 300 } satisfies Known;
