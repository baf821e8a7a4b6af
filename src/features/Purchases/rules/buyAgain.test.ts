/*
 * Checks whom getCompanion names as the traveller for a repeated purchase.
 */
import { getCompanion } from './buyAgain';

const buyer = { firstname: 'Zoé-Léna', lastname: 'Van Drèmel' };
const companion = { firstname: 'Zoé-Léna', lastname: 'Orst' };

// 'ZOE LENA' has to match 'Zoé-Léna', so case, accents and hyphens don't count. The companion
// shares the buyer's first name, which shows that one equal name isn't enough.
test.each([
  ['a companion', companion, buyer, companion],
  ['somebody, while nobody is signed in', companion, null, companion],
  ['the buyer in capitals', { id: '7', firstname: 'ZOE LENA', lastname: 'VAN DREMEL' }, buyer, undefined],
  ['half a name', { firstname: 'Ilo', lastname: '' }, buyer, undefined],
  ['nobody', undefined, buyer, undefined],
])('a ticket that names %s is bought again for them alone', (_, traveler, signedIn, expected) => {
  expect(getCompanion({ traveler }, signedIn)).toEqual(expected);
});
