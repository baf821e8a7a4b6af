/*
 * Feeds sample receivables to the row builders and compares the outcome as plain text, one string
 * for each row with its entries joined by ' | '. The helpers make a ticket, a pass or a car park,
 * and the constants hold changes and expected rows that the cases share. The order of the strings
 * is part of what is expected, so moving a row in the builders breaks cases here.
 */
import { passReceivable, receivable } from '@catalogue/examples/orders';
import type { Receivable } from '@/features/Sales/records/orders';
import { getOtherProductCellBodyVM, getPurchaseBodyVM } from './body';

type Changes = Partial<Receivable>;
const ticket = (changes?: Changes) => receivable('a', 'order', changes);
const pass = (changes?: Changes) => passReceivable('a', 'order', changes);
/**
 * The changes are spread last, so a case can override what makes this a car park.
 */
const carPark = (changes?: Changes) =>
  ticket({
    type: 'STALLO_TICKET',
    product: { id: 'PAV', name: 'Parking' },
    destination: undefined,
    ...changes,
  });

/**
 * The id doubles as the name, which no expected row shows.
 */
const product = (id: string, changes?: Partial<Receivable['product']>) => ({
  product: { id, name: id, ...changes },
});
const stations = { departure: { name: 'Quelmar' }, destination: { name: 'Zevrany' } };
/**
 * The trajectType makes journey() write a single "Quelmar - Zevrany" entry, and hasFixedJourney
 * makes passRows put it first as well as last. The case that uses this therefore proves that the
 * repeated row is dropped.
 */
const route = { ...stations, ...product('R', { trajectType: 'TRAJECT' }), hasFixedJourney: true };
const withCard = { travelerCard: { cardNumber: '123' } };
const zones = { fromTecZone: { label: 'North' }, toTecZone: { label: 'South' }, journey: 'North - South' };
/**
 * The cast lets two names pass for a whole user, as the builder reads nothing else of it.
 */
const user = { firstname: 'Bo', lastname: 'Orst' } as Parameters<typeof getPurchaseBodyVM>[1];

const fromTo = 'From: Quelmar | To: Zevrany';
const ada = 'First Name: Ada | Last Name: Verlo';
const bo = 'First Name: Bo | Last Name: Orst';
/**
 * Partner products show both dates even if they are equal, where a single ticket says 'Valid on'
 * once.
 */
const oneDay = 'Valid from: 09/04/2031 | Valid until: 09/04/2031';
const oneYear = 'Valid from: 09/04/2031 | Valid until: 08/04/2032';

// The 'NEXT' case has a journey text but expects no entry for it, and its stations come last
// because partner rows precede ticket rows. In the case of which little is known, half a name, an
// empty departure and a missing class each take their entry away, which leaves one row.
test.each<[string, Receivable, string[]]>([
  ['a single', ticket(), [fromTo, ada, 'Class: 2nd Class | Valid on: 09/04/2031']],
  ['one without classes', ticket(product('832')), [fromTo, ada, 'Valid on: 09/04/2031']],
  [
    'a single for any day until then',
    ticket({ endValidityDate: '2031-05-09' }),
    [fromTo, ada, 'Class: 2nd Class', 'Valid from: 09/04/2031 | Valid until: 09/05/2031'],
  ],
  [
    'a return in first class on one route',
    ticket({
      ...product('R', { trajectType: 'TRAJECT', productValidityBehavior: 'ON_DATE' }),
      inputDeparture: { name: 'Quelmar Harbour' },
      travelClass: 'FIRST',
      itineraryType: 'ROUNDTRIP',
      endValidityDate: '2031-04-11',
    }),
    [
      'Journey: Quelmar Harbour - Zevrany',
      ada,
      'Class: 1st Class | Journey: Return ticket',
      'Travel date: 09/04/2031 | Return date: 11/04/2031',
    ],
  ],
  [
    'a car park on a travel card',
    carPark(withCard),
    ['Date: 09/04/2031 | Parking: Parking', ada, 'Station name: Quelmar', 'Kolvo card: 123'],
  ],
  ['a pass', pass(), [ada, oneYear, 'Class: 2nd Class']],
  [
    'a pass for one journey, named once',
    pass(route),
    ['Journey: Quelmar - Zevrany', ada, oneYear, 'Class: 2nd Class'],
  ],
  [
    'a day on a zone subscription',
    ticket({ type: 'PASS_TICKET', isTrivo: true, itineraryType: undefined }),
    ['Date of the trip: 09/04/2031'],
  ],
  [
    "a partner's pass, which its owner carries",
    pass({ ...product('HORIZON'), ...zones, ...withCard, traveler: undefined, itineraryType: undefined }),
    ['Journey:  North - South', 'From: North | To: South', oneYear, bo, 'Kolvo card: 123'],
  ],
  [
    'a partner product that names its zones alone',
    ticket({ ...product('NEXT'), ...zones, ...stations, itineraryType: undefined }),
    ['From: North | To: South', oneDay, ada, fromTo],
  ],
  [
    'a ticket of which little is known',
    ticket({
      product: undefined,
      traveler: { firstname: 'Ada' },
      departure: { name: '' },
      travelClass: undefined,
      endValidityDateTime: undefined,
    }),
    ['Valid on: 09/04/2031'],
  ],
  [
    'a pass without an end',
    pass({ endValidityDateTime: undefined }),
    [ada, 'Valid from: 09/04/2031', 'Class: 2nd Class'],
  ],
])('%s', (_, bought, expected) => {
  // The user goes into every case, yet Bo appears only on the partner's pass without a traveller.
  // The ticket with half a name shows no names, since only partner rows fall back to the user.
  const rows = getPurchaseBodyVM(bought, user);
  expect(rows.map((row) => row.map(({ title, value }) => `${title} ${value}`).join(' | '))).toEqual(expected);
});

test('of the other products, a car park is told in one row', () => {
  // The three entries are the date, the product's name and the example card number.
  expect(getOtherProductCellBodyVM(carPark())[0]).toHaveLength(3);
  expect(getOtherProductCellBodyVM(ticket())).toEqual([]);
});
