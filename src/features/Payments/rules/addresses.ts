/** Fragments of the addresses that a payment passes. They are plain texts, and may stand anywhere. */
export const PAYMENT_MERCHANT_ACTION_URL_REGEXP = {
  REDIRECT: 'redirect',
  REDIRECTOR: 'redirector',
  REDIRECTOR_RETURN: 'redirector/return',
  HTTP: 'http',
} as const;

/** It is never handed to a bank app. */
export const isWebAddress = (address: string) => address.includes(PAYMENT_MERCHANT_ACTION_URL_REGEXP.HTTP);

/** Only such an address is shown: another one could run a script, or read the phone's files. */
export const isPageAddress = (address = '') => /^https?:\/\//i.test(address);

/** A page may also fill a frame by itself, as banks do to confirm a payment. */
export const mayPageLoad = (address: string) =>
  isPageAddress(address) || /^about:(blank|srcdoc)\b/i.test(address);

/** By which the provider knows the payment of a hosted page that has led back to the app. */
export const returnMacOf = (address: string): string | undefined =>
  /RETURNMAC=([^&]*)/.exec(address)?.[1] || undefined;

/** Those that are not set stand for nothing. */
type KnownAddresses = {
  returnLink: string;
  ownScheme: string;
  bankAppPrefix?: string;
  cancelPage?: string;
};

type AddressKind = 'returnLink' | 'knownBankApp' | 'cancelPage' | 'web' | 'otherApp' | 'nowhere';

/** What a page makes for itself is no link into an app. */
const isOfPage = (address: string) =>
  address.includes('about:') || /^(blob|data|file|javascript):/i.test(address);

/** Where the provider's page wants to go. */
export function kindOfAddress(address: string, known: KnownAddresses): AddressKind {
  const holds = (part?: string) => Boolean(part && address.includes(part));
  if (address.startsWith(known.returnLink)) return 'returnLink';
  if (holds(known.bankAppPrefix)) return 'knownBankApp';
  if (holds(known.cancelPage)) return 'cancelPage';
  if (isWebAddress(address)) return 'web';
  return !address || address.startsWith(known.ownScheme) || isOfPage(address) ? 'nowhere' : 'otherApp';
}
