import { decimalSeparator } from '@/platform/locale';

/** A figure with the traveller's own decimal sign. */
export const decimalText = (figure: number | string): string =>
  String(figure).replace('.', decimalSeparator());

/** An amount of cents as the traveller writes it. The currency changes nothing; its symbol stands apart. */
export function priceToString(
  cents: number | null | undefined,
  _currency?: string | null,
  hideZeroCents = false,
): string {
  const amount = (Math.round(cents ?? Number.NaN) / 100).toFixed(2);
  return decimalText(hideZeroCents ? amount.replace('.00', '') : amount);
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
