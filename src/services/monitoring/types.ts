/** What the app needs of a monitoring service, which otherwise watches the screens by itself. */
export type Monitoring = {
  identifyUser(accountId: string): void;
};
