/** The app's own files on this device. */
export type Installation = {
  /** Has a browser keep them, so that the app starts without a connection. */
  keep(): void;
  /** On the way to the newest version: a browser starts it, a phone shows the app's page in its store. */
  update(storePage?: string): Promise<void>;
};
