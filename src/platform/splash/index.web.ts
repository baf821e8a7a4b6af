import type { Splash } from './types';

// A browser shows no picture of its own.
export const splash: Splash = { keep: () => {}, hide: () => {} };
