import type { PaymentProductField } from '../records';
import { getMask, toShortExpiryDate, unMaskField, unmaskHolderName, validateField } from './cardFields';

const field = (dataRestrictions: PaymentProductField['dataRestrictions']) => ({
  id: 'cvv',
  dataRestrictions,
});
const ofLength = (minLength: number, maxLength: number) =>
  field({ isRequired: true, validators: { length: { minLength, maxLength } } });
const withPattern = (regularExpression: string) =>
  field({ isRequired: true, validators: { regularExpression: { regularExpression } } });

test.each([
  ['no field', undefined, '', true],
  ['not required', field({ validators: { length: { minLength: 3 } } }), '', true],
  ['required and empty', field({ isRequired: true }), '', false],
  ['too short', ofLength(3, 4), '12', false],
  ['shortest', ofLength(3, 4), '123', true],
  ['longest', ofLength(3, 4), '1234', true],
  ['too long', ofLength(3, 4), '12345', false],
  ['bounds of zero', ofLength(0, 0), '12345', true],
  ['a pattern is searched anywhere', withPattern('[0-9]{3}'), 'a123b', true],
  ['unless it is anchored', withPattern('^[0-9]{3}$'), 'a123b', false],
])('validateField: %s', (_, definition, value, isValid) => {
  expect(validateField(definition, value)).toBe(isValid);
});

test('masks are read and taken off', () => {
  expect(getMask({ id: 'expiryDate', displayHints: { mask: '{{99}}/{{99}}' } })).toBe('99/99');
  expect(getMask({ id: 'expiryDate' })).toBeNull();
  expect(unMaskField(' 9771 00/00 1113 ')).toBe('977100001113');
});

test.each([
  ["Zoë  O'Marrow", "Zoë O'Marrow"],
  ['J. R Marrow', 'J. Marrow'],
  ['J R', 'J R'],
  ['É Zoë Öz', 'Zoë Öz'],
  ['Ζωή Μάρω', 'Ζωή Μάρω'],
  ['明 李', '明 李'],
  ['李 明华', '李 明华'],
])('the holder "%s" is sent as "%s"', (typed, sent) => {
  expect(unmaskHolderName(typed)).toBe(sent);
});

test.each([
  ['2031-03', '03/31'],
  ['03/2031', '03/31'],
  ['3 / 2031', '03/31'],
  ['3/', '03/'],
  ['12/20', '12/20'],
  ['12/203', '12/203'],
])('the expiry date %s is taken as %s', (written, taken) => {
  expect(toShortExpiryDate(written)).toBe(taken);
});
