import { Base64 } from './base64';

const everyByte = String.fromCharCode(...Array(256).keys());

test.each([
  ['', ''],
  ['a', 'YQ=='],
  ['ab', 'YWI='],
  ['abc', 'YWJj'],
  ['é÷ÿ', '6ff/'],
  [everyByte, Buffer.from(everyByte, 'latin1').toString('base64')],
])('%j is encoded and comes back', (text, encoded) => {
  expect(Base64.btoa(text)).toBe(encoded);
  expect(Base64.atob(encoded)).toBe(text);
  expect(Base64.atob(encoded.replace(/=/g, ''))).toBe(text);
});

test('line breaks are skipped, and what can be no Base64 is refused', () => {
  expect(Base64.atob('YW\nJjZGVm')).toBe('abcdef');
  expect(() => Base64.atob('YWJjZ')).toThrow(
    "'atob' failed: The string to be decoded is not correctly encoded.",
  );
  expect(() => Base64.btoa('5 €')).toThrow(
    "'btoa' failed: The string to be encoded contains characters outside of the Latin1 range.",
  );
});
