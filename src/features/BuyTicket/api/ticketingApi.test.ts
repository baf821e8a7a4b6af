/*
 * Runs the station request against a replaced `fetch` and checks what is left of a damaged answer.
 */
import { ticketingApi } from './ticketingApi';

function stationsFor(body: object) {
  globalThis.fetch = jest.fn(async () => Response.json(body));
  return ticketingApi.getStations({ language: 'nl' });
}

test('an odd field of a location costs only itself', async () => {
  // The one entry that is kept: null and the entry without an id are dropped, 7 becomes '7', and
  // coordinates without a `lon` become null.
  const odd = { id: 7, name: 'Quelmar', synonyms: ['Quelmar', null], coordinates: { lat: 45, lon: null } };
  expect(await stationsFor({ data: { locations: [null, { name: 'No id' }, odd] } })).toMatchObject([
    { id: '7', extId: null, synonyms: ['Quelmar'], isChoosable: false, coordinates: null },
  ]);
});

test('an answer without the list is an empty one, unless it names an error', async () => {
  expect(await stationsFor({ data: {} })).toEqual([]);
  await expect(stationsFor({ data: { locations: [] }, errors: [{ message: 'm' }] })).rejects.toThrow(
    'SALES_CHECKOUT_ERROR',
  );
});
