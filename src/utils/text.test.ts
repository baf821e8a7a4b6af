import { normalizeString, toCamelCase } from './text';

test('accents and hyphens don’t count in a search, letter case stays', () => {
  expect(normalizeString('Épinal-Été')).toBe('Epinal Ete');
});

test.each([
  ['ABC-DEF', 'Abc-Def'],
  ['ÉCOLE DE LIÈGE', 'École De Liège'],
  ["l'île 2A", "L'Île 2a"],
  ['LIÈGE'.normalize('NFD'), 'Liège'.normalize('NFD')],
  [undefined, undefined],
])('%s is shown as %s', (name, shown) => {
  expect(toCamelCase(name)).toBe(shown);
});
