import { maskEdit, plainDigits } from './mask';

const card = '9999 9999 9999 9999';

/** A bar stands for the caret. */
test.each<[string, string, string | null, string, boolean?]>([
  ['a digit that opens a group', '97710|', card, '9771 0|'],
  ['deleting it again', '9771 |', card, '9771|'],
  ['a paste in another format', ' 9771-0000-0000-1113\n|', card, '9771 0000 0000 1113|'],
  ['a digit too many', '12/345|', '99/99', '12/34|'],
  ['a digit in the middle', '975|71 0000', card, '975|7 1000 0'],
  ['a digit before a separator', '97715| 0000', card, '9771 5|000 0'],
  ['deleting in the middle', '97|1 0000 0', card, '97|10 0000'],
  ['a letter in the middle', '97x|71 0', card, '97|71 0'],
  ['deleting back over a separator', '9771|0000', card, '9771| 0000'],
  ['deleting forward over a separator', '9771|0000', card, '9771 |0000', true],
  ['a field without a mask', '1 2a3|45', null, '123|45'],
])('%s', (_, typed, mask, expected, isForwardDelete = false) => {
  const edit = { text: typed.replace('|', ''), caret: typed.indexOf('|') };
  const { text, caret } = maskEdit(edit, mask, isForwardDelete);
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(expected);
});

test("the digits of the traveller's own script count as 0 to 9", () => {
  expect(plainDigits('Aé 09 ۱۲/٤٠ ९०')).toBe('Aé 09 12/40 90');
});
