import type { Share } from './types';

export const share: Share = {
  send: async ({ title, message }) => {
    if (!navigator.share) {
      await navigator.clipboard.writeText(message);
      return 'COPIED';
    }
    // A sheet that is closed without a choice rejects.
    await navigator.share({ title, text: message });
    return 'SHARED';
  },
};
