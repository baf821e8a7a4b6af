import { debugLog } from '@/utils/debugLog';
import { links } from '../links';
import type { Installation } from './types';

export const installation: Installation = {
  keep: () => {},
  update: async (storePage) => {
    // Opened unasked: an iPhone says no to `itms-apps:`, as to all that app.json does not list, and opens it.
    if (storePage)
      await links.open(storePage).catch((failure) => debugLog.warn('The store did not open.', failure));
  },
};
