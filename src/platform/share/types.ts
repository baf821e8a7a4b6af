export type SharedText = { title: string; subject: string; message: string };

/** "UNKNOWN": another app has taken over and does not tell what became of the text. */
export type ShareOutcome = 'SHARED' | 'NOT_SHARED' | 'COPIED' | 'UNKNOWN';

export type Share = {
  /** Lets the traveller choose an app for the text. Where there is none to choose from, it is copied. */
  send(text: SharedText): Promise<ShareOutcome>;
};
