import { order, orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import type { Receivable } from '@/features/Sales/records/orders';
import { withAnswer, withWholeList } from './receivables';

/*
 * "A" and "a" are two tickets of one order, and "P(1 2)" is a pass with two rides. A sign says more of them:
 *   ~ is pending      / is cancelled            - names no product      . is over      # is archived
 *   * is newly ordered, or newly used           ! came while the list was on its way
 * "?" is an entry of the service's that can't be read.
 */
type Tickets = string;

const read = (tickets: Tickets) =>
  [...tickets.matchAll(/(\w)([^\w\s(]*)(?:\((.*?)\))?/g)].map(([, id = '', signs = '', rides]) => ({
    id,
    orderId: id.toUpperCase(),
    has: (sign: string) => signs.includes(sign),
    rides,
  }));

const statusOf = (has: (sign: string) => boolean) => {
  if (has('~')) return 'PENDING';
  if (has('#')) return 'ARCHIVED';
  return has('/') ? 'CANCELED' : 'READY';
};

const parse = (tickets: Tickets): Receivable[] =>
  read(tickets).map(({ id, orderId, has, rides }) =>
    (rides === undefined ? receivable : passReceivable)(id, orderId, {
      status: statusOf(has),
      passTickets: parse(rides ?? ''),
      ...(has('-') && { product: undefined }),
      ...(has('.') && { endValidityDateTime: orderedAt - 1 }),
    }),
  );

const signs: Record<string, string> = { PENDING: '~', CANCELED: '/', ARCHIVED: '#' };

const write = (receivables: readonly Receivable[]): Tickets =>
  receivables
    .map(({ id, status, type, passTickets, product }) => {
      const rides = type === 'PASS' ? `(${write(passTickets)})` : '';
      return `${id}${signs[status] ?? ''}${product ? '' : '-'}${rides}`;
    })
    .sort()
    .join(' ');

const byId = (receivables: Receivable[]) => Object.fromEntries(receivables.map((one) => [one.id, one]));

beforeEach(() => jest.useFakeTimers({ now: orderedAt }));
afterEach(() => jest.useRealTimers());

// What is stored, what the service says, and what stays.
test.each<[string, Tickets, Tickets, Tickets]>([
  ['takes away what it no longer has', 'A B P(1 2)', 'A P(2)', 'A P(2)'],
  ['brings what is new', 'A P(1)', 'A B P(1 2)', 'A B P(1 2)'],
  ['tells what has become of a ticket', 'A B~', 'A/ B', 'A/ B'],
  ['can be older than a ticket that is ready', 'A P(1)', 'A~ P(1~)', 'A P(1)'],
  ['can be older than a cancelled ride', 'P(1/)', 'P(1)', 'P(1/)'],
  ['can name a cancelled ticket without its status', 'A/', 'A~', 'A/'],
  ['can name a ticket without its product', 'A P(1)', 'A- P-(1-)', 'A P(1)'],
  ['has to name the product of what is new', 'A P(1)', 'A B- P(1 2-)', 'A P(1)'],
  ['can leave out the rides of a pass', 'P(1 2)', 'P()', 'P(1 2)'],
  ['with a gap takes away only what is over', 'A B. P(1 2.) Q.(3)', 'A ? P(?)', 'A P(1 2) Q(3)'],
  ['with a gap still tells what it can read', 'A~ P(1 2.)', 'A B P(3 ?)', 'A B P(1 3)'],
  ['does not show a new order yet', 'A B~* C*', 'A', 'A B~ C'],
  ['does not show a new ride yet', 'P*(1 2)', 'P(1)', 'P(1 2)'],
  ['was asked for before a ticket came', 'A B!', 'A', 'A B'],
  ['was asked for before a ride was cancelled', 'P!(1/ 2)', 'P(1 2 3)', 'P(1/ 2)'],
  ['has under another id what was awaited', 'A~* B~', 'a B~', 'B~ a'],
])('the whole list %s: %s, then %s, leaves %s', (_, stored, says, stays) => {
  const all = read(stored);
  const ids = (sign: string) => all.filter(({ has }) => has(sign)).map(({ orderId }) => orderId);
  const receivables = byId(parse(stored));
  const whenAsked = Object.fromEntries(Object.entries(receivables).filter(([id]) => !ids('!').includes(id)));
  const orders = Object.fromEntries(ids('*').map((id) => [id, order(id, { status: 'READY' })]));
  const purchases = { receivables, orders, passChanges: [], orderIdsForReceivablesToSync: [] };
  const list = { receivables: parse(says), hasGaps: says.includes('?') };
  expect(write(withWholeList(purchases, whenAsked, list))).toBe(stays);
});

test.each<[string, Tickets, Tickets, Tickets]>([
  ['takes no ticket away', 'A a B P(1 2)', 'A P(2 3)', 'A B P(1 2 3) a'],
  ['tells what has become of a ticket', 'A~ P(1)', 'A P(1/)', 'A P(1/)'],
  ['can be older than what is stored', 'A P(1 2/)', 'A~ P(1~ 2)', 'A P(1 2/)'],
  ['has under another id what was awaited', 'A~ B~', 'a', 'B~ a'],
  ['has to name the product of what is new', 'A', 'A- B-', 'A'],
])('an answer about some orders %s: %s, then %s, leaves %s', (_, stored, says, stays) => {
  expect(write(withAnswer(parse(stored), parse(says)))).toBe(stays);
});

// The pass itself would hold for a year: it may be used up.
test.each<[string, Tickets, Tickets]>([
  ['archived is gone, but in that night only when the last trains are in', 'A# P#(1#)', 'A P(1)'],
  ['no longer listed is gone, but in that night only when the last trains are in', 'B', 'A B P(1)'],
  ['cancelled is gone at once', 'A/ P/(1/)', 'A/ P/(1/)'],
])('what ends with its day and is %s', (_, says, stays) => {
  const receivables = byId(parse('A P(1)'));
  const purchases = { receivables, orders: {}, passChanges: [], orderIdsForReceivablesToSync: [] };
  const left = [23, 24, 27, 28].map((hour) => {
    jest.setSystemTime(new Date(2031, 3, 9, hour, 30));
    return write(withWholeList(purchases, receivables, { receivables: parse(says), hasGaps: false }));
  });
  expect(left).toEqual([says, stays, stays, says]);
});

const due = { base64: undefined, isCodeDue: true };

// What is stored of a ticket, what is told of it without its code, and what stays: on its own, and on a pass.
test.each<[string, Partial<Receivable> | undefined, Partial<Receivable>, Partial<Receivable>]>([
  ['a stored one', { base64: 'code' }, {}, { base64: 'code' }],
  ['one with another number', { base64: 'code' }, { ticketNumber: '2' }, { base64: 'code', isCodeDue: true }],
  ['one that is ready now', { base64: undefined, status: 'PENDING' }, {}, due],
  ['one whose order has none', { base64: undefined }, {}, { base64: undefined }],
  ['one that is still due', due, {}, due],
  ['a new one', undefined, {}, due],
  ['one that is being made', undefined, { status: 'PENDING' }, { base64: undefined }],
])(
  'a list without codes takes none, and what it lacks of %s comes with its order',
  (_, stored, says, stays) => {
    const ticket = (changes: Partial<Receivable>) => receivable('A', 'A', changes);
    const withPass = (one?: Receivable) => [
      passReceivable('P', 'P', { passTickets: one ? [one] : [] }),
      ...(one ? [one] : []),
    ];
    const receivables = byId(withPass(stored && ticket(stored)));
    const purchases = { receivables, orders: {}, passChanges: [], orderIdsForReceivablesToSync: [] };
    const list = { receivables: withPass(ticket({ ...due, ...says })), hasGaps: false };
    const merged = withWholeList(purchases, receivables, list);
    const left = ticket({ ...says, isCodeDue: undefined, ...stays });
    expect(merged).toMatchObject([{ id: 'P', passTickets: [left] }, left]);

    const told = withPass(ticket({ ...says, base64: 'new code' }));
    const settled = ticket({ ...says, isCodeDue: undefined, base64: 'new code' });
    expect(withAnswer(merged, told)).toMatchObject([{ passTickets: [settled] }, settled]);
  },
);
