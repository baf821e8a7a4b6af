import type { TimeZone } from './types';

export const timeZone: TimeZone = { hasOtherClock: () => false, startAppAnew: async () => {} };
