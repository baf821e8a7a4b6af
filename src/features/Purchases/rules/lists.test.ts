/*
 * Checks which receivables a tab lists, which cells look active, how lists are ordered and how
 * tickets are grouped. Small builders lay a few changed fields over example records, so a case
 * spells out little more than what matters to it. Rules that depend on the time get it as an
 * argument, mostly counted from one fixed `now`, so list, cell and badge can be compared at the
 * same instant.
 */
import { orderedAt as now, passReceivable, receivable } from '@catalogue/examples/orders';
import type { PurchaseUIState, Receivable } from '@/features/Sales/records/orders';
import { getNumberOfActivePurchasesForNotificationDot } from './badge';
import { getPriorityLevel, orderPurchases } from './listOrder';
import {
  filterByProductType,
  filterPassTicketsForPass,
  filterPurchasesForTab,
  showAsActivePurchase,
} from './lists';

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

type Changes = Partial<Receivable>;
const ticket = (id: string, changes?: Changes) => receivable(id, 'order', changes);
const ride = (id: string, changes?: Changes) => ticket(id, { type: 'PASS_TICKET', ...changes });
const pass = (id: string, changes?: Changes) => passReceivable(id, 'order', changes);
const idsOf = (receivables: readonly Receivable[]) => receivables.map(({ id }) => id);

const yesterday = { issuingDateTime: now - day };
const running = [ride('running')];
const over = [ride('over', { endValidityDateTime: now - day })];
/**
 * Archived rides do not count as over: a pass that holds just these is listed as valid alone,
 * while the ride in `over` puts its pass in both tabs.
 */
const archived = [
  ride('archived', { status: 'ARCHIVED' }),
  ride('older', { status: 'ARCHIVED', ...yesterday }),
];
const city = { id: 'MIVB/STIB', name: 'City pass' };
const ended = { ...yesterday, endValidityDateTime: now - 1 };
/**
 * Zero is not the same as unknown: with `undefined` a pass still counts as having rides to give,
 * and stays out of the expired tab.
 */
const noRidesLeft = { amountOfActivationsLeft: 0 };

// The second column names the tabs, then whether the cell is active. For the last ride of a pass,
// the running ride gives VALID and the zero gives EXPIRED. When a ride outlasts its pass the cell
// is not active, since showAsActivePurchase looks at the pass's own dates before its rides.
test.each<[string, string, Receivable]>([
  ['a ticket in its last minute', 'VALID, active', ticket('a', { endValidityDateTime: now + minute })],
  ['one that has just ended', 'EXPIRED', ticket('a', { endValidityDateTime: now - minute })],
  ['one to come', 'VALID, active', ticket('a', { ...yesterday, beginValidityDateTime: now + hour })],
  ['a pending one of today', 'VALID, active', ticket('a', { status: 'PENDING' })],
  ['a pending one of yesterday', 'EXPIRED', ticket('a', { status: 'PENDING', ...yesterday })],
  ['one without dates', 'VALID, active', ticket('a', { status: 'PENDING', issuingDateTime: undefined })],
  ['one of a kind that the app does not know', 'VALID, active', ticket('a', { type: undefined })],
  ['a pass that is being made', 'VALID, active', pass('a', { ...noRidesLeft, status: 'PENDING' })],
  ['a pass without an end', 'VALID, active', pass('a', { ...yesterday, endValidityDateTime: undefined })],
  ['a pass whose old rides are archived', 'VALID, active', pass('a', { passTickets: archived })],
  ['a car park that was left', 'EXPIRED', ticket('a', { type: 'STALLO_TICKET', ...ended })],
  ['a pass in use', 'VALID, active', pass('a', { passTickets: running })],
  ['a pass with an old ride', 'VALID, EXPIRED, active', pass('a', { passTickets: over })],
  ['a used-up pass', 'EXPIRED', pass('a', { ...noRidesLeft, passTickets: over })],
  ['its last ride', 'VALID, EXPIRED, active', pass('a', { ...noRidesLeft, passTickets: running })],
  [
    'a ride on a pass that does not tell how many are left',
    'VALID, active',
    pass('a', { amountOfActivationsLeft: undefined, passTickets: running }),
  ],
  ['a ride that outlasts its pass', 'VALID, EXPIRED', pass('a', { ...ended, passTickets: running })],
  ['a pass that has ended', 'EXPIRED', pass('a', ended)],
  [
    "a partner's pass, whose rides nobody counts",
    'VALID, active',
    pass('a', { ...noRidesLeft, product: undefined, trivoProduct: city, passTickets: running }),
  ],
  [
    'an unlimited pass',
    'VALID, active',
    pass('a', { ...noRidesLeft, product: { id: 'M', name: 'Month', hasUnlimitedConsumptions: true } }),
  ],
])('%s: %s', (_, expected, product) => {
  // A tab adds its name once for each time it lists the product. A pass in use meets two
  // conditions of the valid tab, so without the removal of doubles this would give "VALID, VALID,
  // active".
  const tabs = (['VALID', 'EXPIRED'] as const).flatMap((tab) =>
    filterPurchasesForTab([product], tab, now).map(() => tab),
  );
  const isActive = showAsActivePurchase(product, 'TICKET_READY', now);
  expect([...tabs, ...(isActive ? ['active'] : [])].join(', ')).toBe(expected);
});

// A failed state outweighs valid dates; a payment that is still pending does not.
test.each<[PurchaseUIState, boolean]>([
  ['TICKET_FAILED', false],
  ['PAYMENT_FAILED', false],
  ['PAYMENT_PENDING', true],
])('a ticket of today that is %s is drawn as active: %s', (state, isActive) => {
  expect(showAsActivePurchase(ticket('a'), state, now)).toBe(isActive);
});

/**
 * A negative number lies ahead: begun(-24) begins a day from now, just as endsIn(-7) ended a week
 * ago.
 */
const begun = (hours: number) => ({ beginValidityDateTime: now - hours * hour });
const endsIn = (days: number) => ({ endValidityDateTime: now + days * day });
const unused = { ...yesterday, ...begun(50) };

test('what is valid begins with what can be used now, then what is late, then what is to come', () => {
  // Pairs of expected level and receivable, in the expected order. Inside level 1 the latest begin
  // leads (seven before six), inside level 3 the farthest begin (next week before tomorrow),
  // inside level 4 the nearest end (5 days before 10).
  const inOrder: [string, Receivable][] = [
    ['1', pass('a pass by its ride', { passTickets: [ride('bought last')] })],
    ['1', ticket('begun at seven', begun(1))],
    ['1', ticket('begun at six', begun(2))],
    ['2', ticket('pending', { status: 'PENDING' })],
    ['2', pass('ending today', { ...unused, endValidityDateTime: now + hour })],
    ['3', ticket('next week', { ...begun(-7 * 24), ...endsIn(8) })],
    ['3', ticket('tomorrow', { ...begun(-24), ...endsIn(3) })],
    ['4', pass('ends on the 14th', { ...unused, ...endsIn(5) })],
    ['4', pass('ends on the 19th', { ...unused, ...endsIn(10) })],
  ];
  const receivables = inOrder.map(([, receivable]) => receivable);
  // Sorting in place would throw on the frozen array, so the caller's list has to stay as it is.
  // The shuffle is fixed and uses each place from 0 to 8 once.
  const shuffled = Object.freeze([3, 8, 1, 6, 4, 0, 7, 2, 5].flatMap((place) => receivables[place] ?? []));
  expect(idsOf(orderPurchases('VALID', shuffled, now))).toEqual(idsOf(receivables));
  expect(receivables.map((one) => getPriorityLevel(one, now))).toEqual(inOrder.map(([level]) => level));
});

test('a ticket of the next day counts as soon as that begins', () => {
  const begin = now + 16 * hour;
  const tomorrows = ticket('a', { beginValidityDateTime: begin, endValidityDateTime: begin + day });
  // One millisecond before the begin gives level 3 and a count of 0; the begin itself already
  // belongs to the ticket and gives level 1 and a count of 1.
  const at = (time: number) => [
    getPriorityLevel(tomorrows, time),
    getNumberOfActivePurchasesForNotificationDot([tomorrows], time),
  ];
  // Lists and badge look at the clock once a minute, often in its very first millisecond.
  expect([at(begin - 1), at(begin)]).toEqual([
    ['3', 0],
    ['1', 1],
  ]);
});

test('a ticket for a day alone is shown until the last trains are in, in list, cell and badge alike', () => {
  // The times are cleared so that the calendar days decide alone.
  const ofToday = ticket('a', { beginValidityDateTime: undefined, endValidityDateTime: undefined });
  const days = { beginValidityDate: '2031-04-09', endValidityDate: '2031-04-09' };
  const bought = { ...ofToday, ...days, ...yesterday };
  const at = (hours: number) => {
    // Local time, with months counted from 0. Hours outside 0 to 23 roll over: -1 is 23:00 on the
    // 8th, 27 is 03:00 and 29 is 05:00 on the 10th.
    const time = new Date(2031, 3, 9, hours).getTime();
    return [
      filterPurchasesForTab([bought], 'VALID', time).length,
      showAsActivePurchase(bought, 'TICKET_READY', time),
      getPriorityLevel(bought, time),
      getNumberOfActivePurchasesForNotificationDot([bought], time),
    ].join(' ');
  };
  // The ticket outlives midnight: still level 1 at 03:00, gone by 05:00. The evening before, it is
  // listed and drawn as active, yet the badge does not count it.
  expect([-1, 0, 23, 27, 29].map(at)).toEqual([
    '1 true 3 0',
    '1 true 1 1',
    '1 true 1 1',
    '1 true 1 1',
    '0 false 4 0',
  ]);
});

test('what has expired runs backwards from what ended last, a living pass by its last old ride', () => {
  // The living pass goes by its newest ride that is over, 3 days ago, not by the one of 9 days
  // ago. The old pass goes by its own end, 5 days ago, not by its ride's 6.
  const receivables = Object.freeze([
    ticket('last week', endsIn(-7)),
    ticket('yesterday', endsIn(-1)),
    pass('the pass', { passTickets: [ride('older', endsIn(-9)), ride('newer', endsIn(-3)), ride('now')] }),
    pass('an old pass', { ...endsIn(-5), passTickets: [ride('its ride', endsIn(-6))] }),
  ]);
  expect(idsOf(orderPurchases('EXPIRED', receivables, now))).toEqual([
    'yesterday',
    'the pass',
    'an old pass',
    'last week',
  ]);
});

test('a pass shows in each tab the rides that belong there', () => {
  const used = pass('a', { passTickets: [...running, ...over] });
  expect(idsOf(filterPassTicketsForPass('VALID', used, now))).toEqual(['running']);
  expect(idsOf(filterPassTicketsForPass('EXPIRED', used, now))).toEqual(['over']);
  expect(filterPassTicketsForPass('VALID', undefined, now)).toEqual([]);
});

test('tickets of one name share a group, and none disappears behind a pass of that name', () => {
  const named = (name: string) => ({ product: { id: name, name } });
  const groups = filterByProductType([
    pass('pass', named('A')),
    ticket('1', named('A')),
    ticket('2', named('B')),
    ticket('3', named('A')),
    pass('other pass', named('A')),
  ]);
  // Passes are keyed by their own id, so the two named A stay apart. A group keeps the place of
  // its first ticket, which is why 3 comes ahead of 2.
  expect(groups.map(({ id, product, receivables }) => [id, product?.name, idsOf(receivables)])).toEqual([
    ['pass', 'A', ['pass']],
    ['group A', 'A', ['1', '3']],
    ['group B', 'B', ['2']],
    ['other pass', 'A', ['other pass']],
  ]);
});
