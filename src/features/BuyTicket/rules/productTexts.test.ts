import { basketItem, carParkQuote, passQuote, ticketQuote } from '@catalogue/examples/quotes';
import { stringLowerCase, travelClassAndTripTypeText } from './productTexts';

const untilFriday = {
  itineraryType: 'ROUNDTRIP',
  endValidityDateTime: new Date(2031, 3, 11).getTime(),
} as const;
const openReturn = { productValidityBehavior: 'ON_DATE_RANGE_WITH_SELECTABLE_RETURNDATE' } as const;

test.each([
  ['1st class, Single journey on 09/04/2031', { travelClass: 'CLASS_UPGRADE' }],
  ['2nd class, Two way journey on 09/04/2031', { itineraryType: 'ROUNDTRIP' }],
  ['2nd class, Leaving on 09/04/2031 - Returning on 11/04/2031', untilFriday],
  ['2nd class, Leaving on 09/04/2031 - Returning until 11/04/2031', { ...untilFriday, product: openReturn }],
  ['1st class', { travelClass: 'FIRST', product: { type: 'PASS' } }],
  ['2nd class', { beginValidityDateTime: undefined }],
  ['2nd class', { ...untilFriday, endValidityDateTime: undefined }],
] as const)('a ticket reads "%s"', (text, changes) => {
  expect(travelClassAndTripTypeText(basketItem(ticketQuote('000', 1000, changes)))).toBe(text);
});

test('given days stand in for the validity, and a car park has no such text', () => {
  const pass = passQuote('DP1', 9000, { travelClass: 'NONE' });
  expect(travelClassAndTripTypeText(pass, '2031-05-01')).toBe('Valid from 01/05/2031 until 08/04/2032');
  expect(travelClassAndTripTypeText(carParkQuote())).toBeNull();
});

test('only a blank begins a word of a title', () => {
  expect(stringLowerCase(' ÉTÉ  BRASK-ONDRE')).toBe(' Été  Brask-ondre');
});
