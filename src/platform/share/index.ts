import { Share as ShareSheet } from 'react-native';
import { isIos } from '../device';
import type { Share } from './types';

export const share: Share = {
  send: async ({ title, subject, message }) => {
    const { action } = await ShareSheet.share({ title, message }, { subject, dialogTitle: title });
    // Android says "shared" as soon as its sheet opens.
    if (!isIos) return 'UNKNOWN';
    return action === ShareSheet.sharedAction ? 'SHARED' : 'NOT_SHARED';
  },
};
