/** Fragments of the addresses that a payment passes. */
export const PAYMENT_MERCHANT_ACTION_URL_REGEXP = {
  REDIRECT: 'redirect',
  REDIRECTOR: 'redirector',
  REDIRECTOR_RETURN: 'redirector/return',
  HTTP: 'http',
} as const;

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
  /** By which links reach this app, as "app". */
  ownSchemes: readonly string[];
  bankAppPrefix?: string;
  cancelPage?: string;
};

type AddressKind = 'returnLink' | 'knownBankApp' | 'cancelPage' | 'web' | 'otherApp' | 'nowhere';

/**
 * Android's own form of a link could also start any part of another app, with anything. Only its address and scheme are
 * taken, as in "intent://confirm/1#Intent;scheme=bank;end".
 */
export function withoutIntent(address: string): string {
  const [, place = '', words = ''] = /^intent:(.*)#Intent;(.*)/i.exec(address) ?? [];
  const [, scheme] = /(?:^|;)scheme=([^;]+)/i.exec(words) ?? [];
  return scheme ? `${scheme}:${place}` : address;
}

/** What a page makes for itself, and what the phone keeps, is no link into an app. */
const noApps = ['about', 'blob', 'content', 'data', 'file', 'intent', 'javascript'];

function isAppLink(address: string, ownSchemes: readonly string[]): boolean {
  const scheme = /^([a-z][a-z\d+.-]*):\/\//i.exec(address)?.[1]?.toLowerCase();
  return scheme !== undefined && ![...noApps, ...ownSchemes].includes(scheme);
}

/** Where the provider's page wants to go. Its beginning tells: the rest may hold any other address. */
export function kindOfAddress(address: string, known: KnownAddresses): AddressKind {
  const begins = (part?: string) =>
    Boolean(part) && address.toLowerCase().startsWith(String(part).toLowerCase());
  if (begins(known.returnLink)) return 'returnLink';
  if (begins(known.cancelPage)) return 'cancelPage';
  if (isPageAddress(address)) return 'web';
  if (!isAppLink(address, known.ownSchemes)) return 'nowhere';
  return begins(known.bankAppPrefix) ? 'knownBankApp' : 'otherApp';
}
