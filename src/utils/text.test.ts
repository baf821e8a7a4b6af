import { normalizeString, toCamelCase } from './text';

test('accents and hyphens don’t count in a search, letter case stays', () => {
  expect(normalizeString('Lunèvra-Aéroport')).toBe('Lunevra Aeroport');
});

test.each([
  ['ABC-DEF', 'Abc-Def'],
  ['ÉCOLE DE PÉVARIN', 'École De Pévarin'],
  ["l'île 2A", "L'Île 2a"],
  ['LUNÈVRA'.normalize('NFD'), 'Lunèvra'.normalize('NFD')],
  [undefined, undefined],
])('%s is shown as %s', (name, shown) => {
  expect(toCamelCase(name)).toBe(shown);
});
