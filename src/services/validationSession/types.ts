/** What the app needs of the service that checks its analytics during a session with a tester. */
export type ValidationSessions = {
  startSession(address: string): void;
};
