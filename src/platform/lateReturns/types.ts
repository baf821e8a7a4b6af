/**
 * Payments that come back from their window once the app's tab has been loaded anew, so that nobody hears of them. On
 * phones a payment's page ends with the app.
 */
export type LateReturns = {
  /** To which the payments of this run come back. It is random, and only their providers know it. */
  tab?: string;
  /** From now on, payments that come back to these tabs are kept, and no others. */
  awaitFor(tabs: readonly string[]): void;
  /** By which the provider knows the payment that has come back to that tab. */
  idFor(tab: string): string | undefined;
};
