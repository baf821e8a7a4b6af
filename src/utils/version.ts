/**
 * Compares dotted versions as lists of integers; the first differing part gives an order, which a
 * symbol turns into true or false.
 */
const partsOf = (version: string | number) =>
  String(version)
    .split('.')
    .map((part) => Number.parseInt(part, 10));

/** -1, 0 or 1 as the first version is older than, the same as or newer than the second; 14 is 14.0. */
export function osVersionComparer(first: string | number, second: string | number): -1 | 0 | 1 {
  const ours = partsOf(first);
  const theirs = partsOf(second);
  for (let index = 0; index < Math.max(ours.length, theirs.length); index++) {
    // A missing part counts as 0, so 14.0.1 against 14 is decided at the third part, 1 against 0.
    const difference = (ours[index] ?? 0) - (theirs[index] ?? 0);
    if (difference) return difference < 0 ? -1 : 1;
  }
  return 0;
}

export function compareOSVersion(first: string | number, symbol: string, second: string | number): boolean {
  const order = osVersionComparer(first, second);
  switch (symbol) {
    case '<':
      return order < 0;
    case '<=':
      return order <= 0;
    case '>':
      return order > 0;
    case '>=':
      return order >= 0;
    case '==':
      return order === 0;
    default:
      // The symbol is typed as any string, so '=' compiles and fails only here.
      throw new Error(`Compare symbol not supported: ${symbol}`);
  }
}
