import type { CardInput } from './types';

/** Every second digit from the right counts twice, and the digits of it all add up to whole tens. */
function hasCheckDigit(number: string): boolean {
  const counted = [...number].reverse().map((digit, place) => Number(digit) * (place % 2 ? 2 : 1));
  return counted.reduce((sum, value) => sum + (value > 9 ? value - 9 : value), 0) % 10 === 0;
}

/** A card lasts to the end of its month. */
function isStillToCome(expiryDate: string): boolean {
  const [, month, year] = /^(0[1-9]|1[0-2])(\d\d)$/.exec(expiryDate) ?? [];
  return month !== undefined && new Date(2000 + Number(year), Number(month)).getTime() > Date.now();
}

const checks: Record<CardInput['inputType'], (value: string) => boolean> = {
  cardNumber: (value) => /^\d{12,19}$/.test(value) && hasCheckDigit(value),
  cardholderName: (value) => /\p{L}/u.test(value),
  expiryDate: isStillToCome,
  cvv: (value) => /^\d{3,4}$/.test(value),
};

export const isSoundInput = ({ inputType, inputValue }: CardInput): boolean => checks[inputType](inputValue);
