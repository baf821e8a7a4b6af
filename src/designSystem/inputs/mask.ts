/* In a mask a 9 stands for a digit, and every other character for itself. */

/** A text in a field, and where the caret stands in it. */
export type Edit = { text: string; caret: number };

const isDigit = (code: number) => /\p{Nd}/u.test(String.fromCodePoint(code));

/** The digits of any script as 0 to 9, as a number pad types the traveller's own. In each script they begin with 0. */
export const plainDigits = (text: string): string =>
  text.replace(/\p{Nd}/gu, (digit) => {
    const code = digit.codePointAt(0) ?? 0;
    let value = 0;
    while (isDigit(code - value - 1)) value += 1;
    return String(value % 10);
  });

const digitsOf = (text: string) => text.replace(/\D/g, '');

/** A separator comes only with the digit behind it, so that deleting from the end never sticks. */
function applyMask(text: string, mask?: string | null): string {
  const digits = [...digitsOf(text)];
  if (!mask) return digits.join('');
  let masked = '';
  for (const place of mask) {
    if (digits.length === 0) break;
    masked += place === '9' ? digits.shift() : place;
  }
  return masked.replace(/\D+$/, '');
}

/**
 * What a field shows after an edit: the caret stays behind the same digit. A separator can't be deleted, so the
 * caret steps over it in the direction of the key.
 */
export function maskEdit({ text, caret }: Edit, mask?: string | null, isForwardDelete = false): Edit {
  const masked = applyMask(text, mask);
  const behindDigit = applyMask(text.slice(0, caret), mask).length;
  const step = isForwardDelete ? Math.max(0, masked.slice(behindDigit).search(/\d/)) : 0;
  return { text: masked, caret: behindDigit + step };
}
