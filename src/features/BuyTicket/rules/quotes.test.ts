import { passQuote, ticketQuote } from '@catalogue/examples/quotes';
import { filterQuotesByFilters } from './quotes';

const quotes = Object.freeze([
  ticketQuote('early'),
  ticketQuote('first', 1500, { travelClass: 'FIRST' }),
  ticketQuote('late'),
  ticketQuote('favoured', 1000, { priority: 5 }),
  ticketQuote('upgrade', 500, { travelClass: 'CLASS_UPGRADE', priority: 1 }),
  ticketQuote('of no known type', 1000, { product: { type: undefined } }),
  passQuote('pass'),
]);

test.each([
  ['TICKETS', 'SECOND', ['favoured', 'early', 'late']],
  ['TICKETS', 'FIRST', ['upgrade', 'first']],
  ['PASSES', 'SECOND', ['pass']],
  ['PASSES', 'FIRST', []],
  ['OTHERS', 'SECOND', []],
] as const)('the tab %s lists in %s class %j', (tab, travelClass, ids) => {
  const listed = filterQuotesByFilters(quotes, travelClass, 'SINGLE', tab);
  expect(listed.map(({ product }) => product.id)).toEqual(ids);
});
