/** Adds parameters to an address that has none yet. */
export function appendQueryString(
  address: string,
  parameters: Record<string, string | number | boolean>,
): string {
  const pairs = Object.entries(parameters).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return pairs.length > 0 ? `${address}?${pairs.join('&')}` : address;
}

/** The first value of an address's parameter: empty when it stands there without one, null when it does not. */
export function getParameterByName(name: string, address: string): string | null {
  const pattern = new RegExp(`[?&]${name.replace(/[[\]]/g, '\\$&')}(?:=([^&#]*)|&|#|$)`);
  const found = pattern.exec(address);
  return found && decodeURIComponent((found[1] ?? '').replace(/\+/g, ' '));
}
