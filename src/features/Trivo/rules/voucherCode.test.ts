import { codeAfterEdit } from './voucherCode';

/** What the field shows after each of these edits. */
const after = (...texts: string[]) => texts.reduce((code, text) => codeAfterEdit(text, code), '');

test.each([
  ['a group', ['a', 'ab', 'ab1', 'ab1C'], 'ab1C-'],
  ['a code with blanks in it', ['ABCD 1234 EFGH 5678'], 'ABCD-1234-EFGH-5678'],
  ['more than a code', ['ABCD1234EFGH5678XYZ'], 'ABCD-1234-EFGH-5678'],
  ['a dash that is deleted', ['ABCD', 'ABCD'], 'ABCD'],
  ['a letter behind that', ['ABCD', 'ABCD', 'ABCDE'], 'ABCD-E'],
  [
    "the link of a mail, whose code is in another link's query",
    ['https://mail.example/?to=https%3A%2F%2Forvel.example%2F%3FvoucherId%3DABCD-1234-EFGH-5678&id=7'],
    'ABCD-1234-EFGH-5678',
  ],
  [
    'a link that ends with it',
    ['orvel.example/voucher?voucherId=ABCD-1234-EFGH-5678'],
    'ABCD-1234-EFGH-5678',
  ],
])('%s', (_, texts, code) => {
  expect(after(...texts)).toBe(code);
});
