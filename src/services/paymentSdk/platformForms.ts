import { isIos } from '@/platform/device';

/* The provider's SDKs for the two phones want and give some things in forms of their own. */

/** Whole cents: a number for iOS, a text for the others. */
export function convertAmountValue(amount: number): string | number {
  const text = amount.toFixed(0);
  return isIos ? Number(text) : text;
}

export const parseAccountsOnFiles = (accounts: unknown[]): unknown[] => (isIos ? accounts.flat() : accounts);
