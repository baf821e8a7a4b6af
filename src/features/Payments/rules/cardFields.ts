import type { PaymentProductField } from '../records';

/** The provider writes "{{99}}/{{99}}" for "99/99". */
export const getMask = (field?: PaymentProductField): string | null =>
  field?.displayHints?.mask?.replace(/[{}]/g, '') ?? null;

export const unMaskField = (value: string): string => value.trim().replace(/[ /]/g, '');

/**
 * Drops what the provider takes for no word, such as an initial without its dot, unless nothing else is there. Where
 * letters have no capitals, one alone can be a name.
 */
export const unmaskHolderName = (name: string): string =>
  name
    .split(' ')
    .filter((word) => /[\p{L}'.-].|\p{Lo}/u.test(word))
    .map(unMaskField)
    .join(' ') || name.trim();

/** Whether a value without its mask fits what the product asks of the field. */
export function validateField(field: PaymentProductField | undefined, value: string): boolean {
  if (!field?.dataRestrictions?.isRequired) return true;
  const { length, regularExpression } = field.dataRestrictions.validators ?? {};
  return (
    value.length >= (length?.minLength || 1) &&
    value.length <= (length?.maxLength || Number.POSITIVE_INFINITY) &&
    new RegExp(regularExpression?.regularExpression ?? '').test(value)
  );
}

/** Password managers and people also write "2031-03", "03/2031" and "3/31". */
export const toShortExpiryDate = (text: string): string =>
  text
    .trim()
    .replace(/^20(\d\d)-(\d\d)$/, '$2/$1')
    .replace(/^(\d\d?)\D+20(\d\d)$/, '$1/$2')
    .replace(/^\d\D/, '0$&');
