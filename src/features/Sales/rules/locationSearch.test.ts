import { filterAndSortTicketingLocations } from './locationSearch';

const station = (name: string, ...synonyms: string[]) => ({
  name,
  synonyms,
  type: 'STATION',
  isChoosable: true,
});

const locations = [
  station('Brask-Ondre', 'Brask-Ondre', ''),
  station('Ondervael', 'Ondervael', 'Ondreval'),
  station('Lunèvra', 'Lunèvra'),
  station("Cour d'Ambrel", "Cour d'Ambrel"),
  station('Aldondre', 'Aldondre', 'Aldondre'),
  station('Ondrelle'),
  { ...station('Zone Ondre', 'Zone Ondre'), type: 'ZONE' },
  { ...station('Ondre-Depot', 'Ondre-Depot'), isChoosable: false },
];

test.each([
  ['ondre', ['Ondreval', 'Aldondre', 'Brask-Ondre']],
  ['LUNEV', ['Lunèvra']],
  ['brask ón', ['Brask-Ondre']],
  ['cour d’amb', ["Cour d'Ambrel"]],
  ['brask  ondre', ['Brask-Ondre']],
  ['brask\u00a0–\u202fondre', ['Brask-Ondre']],
  [' Lunèvra –', ['Lunèvra']],
  ['', ['Aldondre', 'Brask-Ondre', "Cour d'Ambrel", 'Lunèvra', 'Ondervael', 'Ondreval']],
])('"%s" finds %j', (query, names) => {
  const found = filterAndSortTicketingLocations('en', [], locations, query);
  expect(found.map(({ name }) => name)).toEqual(names);
});
