import type { TimeZone } from './types';

export const timeZone: TimeZone = {
  isFixed: false,
  hasOtherClock: () => false,
  startAppAnew: async () => {},
};
