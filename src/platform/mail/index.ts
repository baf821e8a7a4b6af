import { composeAsync, isAvailableAsync, MailComposerStatus } from 'expo-mail-composer';
import { isIos } from '../device';
import { links } from '../links';
import { composeByLink, openMailApp } from './mailto';
import type { Mail } from './types';

export const mail: Mail = {
  compose: async (text) => {
    // An iPhone's own composer works only with an account in its own mail app.
    if (!(await isAvailableAsync())) return composeByLink(text);
    const { status } = await composeAsync({ subject: text.subject, body: text.message });
    // Android says "sent" whatever the traveller did.
    if (!isIos) return 'UNKNOWN';
    return status === MailComposerStatus.SENT ? 'SHARED' : 'NOT_SHARED';
  },
  openInbox: () => (isIos ? links.open('message://').catch(openMailApp) : openMailApp()),
};
