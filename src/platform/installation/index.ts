import { links } from '../links';
import type { Installation } from './types';

export const installation: Installation = {
  keep: () => {},
  update: async (storePage) => {
    if (storePage && (await links.canOpen(storePage))) await links.open(storePage);
  },
};
