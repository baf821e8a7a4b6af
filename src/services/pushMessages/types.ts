type BackgroundHandler = (message: unknown) => Promise<object>;

/** What the app needs of a push messaging service. */
export type PushMessages = {
  /** Called for messages that arrive while the app is in the background. */
  setBackgroundMessageHandler(handler: BackgroundHandler): void;
};
