import type { Brightness } from './types';

/** A page has no say in it. */
export const brightness: Brightness = { keepFull: () => () => {} };
