import { codeAfterEdit } from './voucherCode';

/** What the field shows after each of these edits. */
const after = (...texts: string[]) => texts.reduce((code, text) => codeAfterEdit(text, code), '');

test.each([
  ['a group', ['a', 'ab', 'ab1', 'ab1C'], 'AB1C-'],
  ['a code with blanks in it', ['ABCD 1234 EFGH 5678'], 'ABCD-1234-EFGH-5678'],
  [
    'a code that is pasted over another',
    ['ABCD-1234-EFGH-5678', 'abcd-1234-efgh-5679'],
    'ABCD-1234-EFGH-5679',
  ],
  [
    'one without dashes that is pasted over another',
    ['ABCD-1234-EFGH-5678', 'ABCD1234EFGH5679'],
    'ABCD-1234-EFGH-5679',
  ],
  ['more than a code', ['ABCD1234EFGH5678XYZ'], 'ABCD-1234-EFGH-5678'],
  ['a dash that is deleted', ['ABCD', 'ABCD'], 'ABCD'],
  ['a letter behind that', ['ABCD', 'ABCD', 'ABCDE'], 'ABCD-E'],
])('%s', (_, texts, code) => {
  expect(after(...texts)).toBe(code);
});

test.each([
  'orvel.example/voucher?voucherId=ABcd-1234-EFGH-5678',
  'https://orvel.example/voucher?voucherId=ABcd-1234-EFGH-5678&campaign=spring',
  'https://orvel.example/voucher?lang=nl&voucherId=ABcd-1234-EFGH-5678#top',
  'https://mail.example/?to=https%3A%2F%2Forvel.example%2F%3FvoucherId%3DABcd-1234-EFGH-5678&id=7',
  'https://mail.example/?to=orvel.example%2F%3FvoucherId%3DABcd-1234-EFGH-5678%26campaign%3Dspring&id=7',
  'https://safe.example/?url=https%3A%2F%2Fmail.example%2F%3Fto%3Dorvel.example%252F%253FvoucherId%253DABcd-1234-EFGH-5678%2526campaign%253Dspring&id=7',
])('the link %s gives its code', (link) => {
  expect(after(link)).toBe('ABcd-1234-EFGH-5678');
});
