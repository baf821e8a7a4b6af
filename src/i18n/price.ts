import { decimalSeparator } from '@/platform/locale';

/** An amount of cents as the traveller writes it. The currency changes nothing; its symbol stands apart. */
export function priceToString(
  cents: number | null | undefined,
  _currency?: string | null,
  hideZeroCents = false,
): string {
  const [whole = '', fraction] = (Math.round(cents ?? Number.NaN) / 100).toFixed(2).split('.');
  const isWhole = fraction === undefined || (hideZeroCents && fraction === '00');
  return isWhole ? whole : `${whole}${decimalSeparator()}${fraction}`;
}

const symbols = new Map([
  ['EUR', '€'],
  ['DOLLAR', '$'],
  ['POUND', '£'],
]);

export const getCurrencySymbol = (currency: string | null | undefined): string =>
  symbols.get(currency ?? '') ?? '';

/** As in "€ 5.00". */
export const priceText = (
  { amount, currency }: { amount: number; currency?: string },
  hideZeroCents = false,
): string => `${getCurrencySymbol(currency)} ${priceToString(amount, currency, hideZeroCents)}`;
