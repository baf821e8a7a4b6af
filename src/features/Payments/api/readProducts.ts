import { type Fields, readFields, readFlag, readNumber, readRecords, readText } from '@/utils/read';
import type { PaymentProduct, PaymentProductField } from '../records';

/** One that this engine can't compile would fail the card form at every check. */
function readPattern(value: unknown): string | undefined {
  const pattern = readText(value);
  try {
    return pattern && new RegExp(pattern) && pattern;
  } catch {
    return undefined;
  }
}

function readField(field: Fields): PaymentProductField | undefined {
  const id = readText(field.id);
  if (!id) return undefined;
  const { isRequired, validators } = readFields(field.dataRestrictions);
  const { length, regularExpression } = readFields(validators);
  const { minLength, maxLength } = readFields(length);
  return {
    id,
    dataRestrictions: {
      isRequired: readFlag(isRequired),
      validators: {
        length: { minLength: readNumber(minLength), maxLength: readNumber(maxLength) },
        regularExpression: {
          regularExpression: readPattern(readFields(regularExpression).regularExpression),
        },
      },
    },
    displayHints: { mask: readText(readFields(field.displayHints).mask) },
  };
}

/** Nothing for a product that the app could not pay with. `assetUrl` is put before the logo. */
export function readProduct(value: unknown, assetUrl = ''): PaymentProduct | undefined {
  const { paymentMethod, displayHints, fields, ...product } = readFields(value);
  const id = readNumber(product.id);
  if (id === undefined || (paymentMethod !== 'card' && paymentMethod !== 'redirect')) return undefined;
  const hints = readFields(displayHints);
  const logo = readText(hints.logo);
  return {
    id,
    paymentMethod,
    displayHints: {
      label: readText(hints.label) || String(id),
      logo: logo ? assetUrl + logo : undefined,
      displayOrder: readNumber(hints.displayOrder) ?? Number.MAX_SAFE_INTEGER,
    },
    fields: readRecords(fields, readField),
  };
}
