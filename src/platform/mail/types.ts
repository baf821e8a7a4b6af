import type { SharedText, ShareOutcome } from '../share/types';

export type Mail = {
  /** Opens a new mail with the text; the traveller says to whom it goes. */
  compose(text: Pick<SharedText, 'subject' | 'message'>): Promise<ShareOutcome>;
  /** Opens the mail app: at its inbox where the system has a link for that, else at a new mail. */
  openInbox(): Promise<void>;
};
