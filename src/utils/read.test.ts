import { readFields, readFlag, readList, readNumber, readRecords, readText } from './read';

test.each<[unknown, string?, number?, boolean?]>([
  ['5', '5', 5, undefined],
  [0, '0', 0, undefined],
  ['5b', '5b', undefined, undefined],
  [' ', ' ', undefined, undefined],
  ['Infinity', 'Infinity', undefined, undefined],
  [false, undefined, undefined, false],
  [Number.NaN, undefined, undefined, undefined],
  [null, undefined, undefined, undefined],
  [[5], undefined, undefined, undefined],
])('%p is the text %p, the number %p and the flag %p', (value, ...read) => {
  expect([readText(value), readNumber(value), readFlag(value)]).toEqual(read);
});

test('a list loses only the entries that cannot be read', () => {
  expect(readList([0, 'none', null, '2'], readNumber)).toEqual([0, 2]);
  expect(readRecords([{ id: 'a' }, null, ['b'], {}], ({ id }) => readText(id))).toEqual(['a']);
  expect(readList('abc', readText)).toEqual([]);
  expect(readFields('abc').length).toBeUndefined();
});
