import { place } from '@catalogue/examples/places';
import { sortByKind, withoutRepeats } from './placeLists';

test('a place is suggested once, and one address does not hide another', () => {
  const [a, b, c] = [place('A'), place('B'), place('C')];
  const [street, lane] = [place('Street', 'ADR'), place('Lane', 'ADR')];
  expect(withoutRepeats({ favorites: [a, a, street], recent: [lane, a, b, b], popular: [a, b, c] })).toEqual({
    favorites: [a, a, street],
    recent: [lane, b],
    popular: [c],
  });
});

test('found places go from stations to addresses, otherwise in the order of the answer', () => {
  const found = [place('5', 'ADR'), place('4', 'POI'), place('2'), place('3', 'BUS-STOP'), place('1')];
  expect(sortByKind(found).map(({ name }) => name)).toEqual(['2', '1', '3', '4', '5']);
});
