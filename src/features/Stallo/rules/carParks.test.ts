import { carPark, salesLocation } from '@catalogue/examples/quotes';
import { getStalloAvailabilityText, suggestCarParks } from './carParks';

const fresh = [carPark('Quelmar', 12), carPark('Torvimel', 0), carPark('Zevrany', 3)];

test('the car park at the departure is suggested first, and once', () => {
  const stored = [carPark('Torvimel'), carPark('zevrany')];
  const suggested = suggestCarParks(fresh, stored, salesLocation('ZEVRANY'));
  expect(suggested.map(({ name }) => name)).toEqual(['Zevrany', 'Torvimel']);
});

test("a suggestion is full only when today's list says so", () => {
  const stored = [carPark('Quelmar', 0), carPark('Torvimel', 40), carPark('Closed since', 0)];
  const texts = suggestCarParks(fresh, stored, null).map((one) =>
    getStalloAvailabilityText(one, '2031-04-09'),
  );
  expect(texts).toEqual([undefined, 'No more spots available for 09/04/2031', undefined]);
});
