import { decimalSeparator } from '@/platform/locale';
import { priceToString } from './price';

jest.mock('@/platform/locale', () => ({ decimalSeparator: jest.fn(() => ',') }));

test.each([
  [250, false, '2,50'],
  [200, false, '2,00'],
  [200, true, '2'],
  [250, true, '2,50'],
  [5, false, '0,05'],
  [1_234_500, true, '12345'],
  [-1050, false, '-10,50'],
  [100.5, false, '1,01'],
  [undefined, true, 'NaN'],
])('%s cents, zero cents hidden: %s, read %s', (cents, hideZeroCents, text) => {
  expect(priceToString(cents, 'EUR', hideZeroCents)).toBe(text);
});

test('the decimal separator is the phone’s at the moment', () => {
  jest.mocked(decimalSeparator).mockReturnValueOnce('.');
  expect(priceToString(250)).toBe('2.50');
});
