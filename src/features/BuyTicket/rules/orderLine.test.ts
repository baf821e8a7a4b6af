import { orderItem } from '@catalogue/examples/orders';
import { basketItem, euros, ticketQuote } from '@catalogue/examples/quotes';
import { describeLine, type LineItem } from './orderLine';

const cases: [string, LineItem, Partial<ReturnType<typeof describeLine>>][] = [
  [
    'a ticket in the basket',
    basketItem(ticketQuote('A', 1250), { lastname: 'Verlo' }),
    { traveller: 'Verlo', unitPrice: euros(1250), total: euros(2500), remaining: undefined },
  ],
  ['a product that knows no class', basketItem(ticketQuote('832')), { classAndTrip: null, traveller: '' }],
  [
    'an ordered ticket, of which a part is covered',
    orderItem({ price: euros(200), priceCovered: euros(1500) }),
    { classAndTrip: '2nd class, Single journey on 09/04/2031', total: euros(3400), remaining: euros(400) },
  ],
  ['an item without a price', orderItem({ price: undefined }), { total: undefined, unitPrice: undefined }],
  [
    'an ordered car park',
    orderItem({ product: { id: 'PARK', name: 'Garage', type: 'STALLO_TICKET' } }),
    { name: 'Quelmar, Garage' },
  ],
  [
    "a ticket between the partner's zones",
    orderItem({ departure: undefined, fromTecZone: { label: '12' } }),
    { departure: '12', destination: 'Zevrany' },
  ],
];

test.each(cases)('the line for two of %s', (_, item, line) => {
  expect(describeLine(item, 2)).toMatchObject(line);
});
