import type { Order, PassChange, Receivable, ReceivableList } from '@/features/Sales/records/orders';
import { getToldEnd } from '@/features/Sales/rules/validity';
import { isSame } from '@/utils/value';
import { canBeUsed, getCodeUse, isCodeAwaited } from './codes';
import { activeReceivableDateFilter, type ReceivableFilter } from './filters';
import { isOrderPending, isReceivablePending, orderOf } from './orderStatus';
import { ordersOfUsedPasses, recent, withPassTickets } from './watching';

/*
 * Which of two words about a ticket wins: what is stored, or what the service says now. Answers overtake each other,
 * show new tickets late, and can be damaged.
 *
 * A ticket that the service names is as it says, but keeps what that is silent on. One that it does not name stays:
 * only a whole list takes it away, unless that is older than the ticket, or has gaps while the ticket still holds. And
 * what ended at midnight stays until the last trains are in, though the service may archive it, or name it no more.
 */

export const receivableTypeGuard = (receivable?: Receivable | null): boolean =>
  typeof receivable?.type === 'string';

export const isValidReceivable = ({
  product,
  trivoProduct,
}: Pick<Receivable, 'product' | 'trivoProduct'>): boolean => Boolean(product || trivoProduct);

const withId = (receivables: readonly Receivable[], { id }: Receivable) =>
  receivables.find((one) => one.id === id);

const missingFrom = (told: readonly Receivable[], known: readonly Receivable[]) =>
  known.filter((one) => !withId(told, one));

const filledFrom = <Fields extends object>(known: Fields | undefined, told: Fields) =>
  Object.fromEntries(
    Object.entries(told).map(([name, value]) => [name, value ?? known?.[name as keyof Fields]]),
  ) as Fields;

/** It, or a ride on it, has ended with its day, and people are still on the train. */
const isInItsNight: ReceivableFilter = (known) =>
  withPassTickets(known).some((one) => canBeUsed(one) && getToldEnd(one) < Date.now());

/**
 * The answers differ in their fields, and any field can fail. Nothing that is settled becomes pending again. Whoever names
 * a ticket tells its code, too, but for the list of all.
 */
function later(told: Receivable, known: Receivable | undefined, staysOnPass: ReceivableFilter): Receivable {
  const product = told.product && filledFrom(known?.product, told.product);
  const isKept = known && (isReceivablePending(told) || (told.status === 'ARCHIVED' && isInItsNight(known)));
  const status = isKept ? known.status : told.status;
  const passTickets = ticketsOnPass(told.passTickets, known?.passTickets ?? [], staysOnPass);
  return { ...filledFrom(known, { ...told, product, status, passTickets }), isCodeDue: undefined };
}

/** What names no product is of use only where the ticket is known. */
const named = (
  told: readonly Receivable[],
  known: readonly Receivable[],
  choose: (told: Receivable, known?: Receivable) => Receivable,
) =>
  told
    .filter((one) => withId(known, one) || isValidReceivable(one))
    .map((one) => choose(one, withId(known, one)));

/** Nothing brings a cancelled one back: an answer in which it still holds is older. Some answers name none at all. */
function ticketsOnPass(
  told: readonly Receivable[],
  known: readonly Receivable[],
  stays: ReceivableFilter,
): Receivable[] {
  const unnamed = told.length > 0 ? missingFrom(told, known).filter(stays) : known;
  const choose = (one: Receivable, stored?: Receivable) =>
    stored?.status === 'CANCELED' ? stored : later(one, stored, stays);
  return [...unnamed, ...named(told, known, choose)];
}

/** Whether a ticket that was awaited has been issued under another id. */
function isReissuedIn(told: readonly Receivable[], stored: readonly Receivable[]): ReceivableFilter {
  const orders = new Set(missingFrom(stored, told).map(orderOf));
  return (one) => isReceivablePending(one) && orders.has(orderOf(one));
}

/** The stored receivables after an answer about some orders or passes. */
export function withAnswer(stored: readonly Receivable[], told: readonly Receivable[]): Receivable[] {
  const isReissued = isReissuedIn(told, stored);
  return [
    ...missingFrom(told, stored).filter((one) => !isReissued(one)),
    ...named(told, stored, (one, known) => later(one, known, () => true)),
  ];
}

type Purchases = {
  receivables: Readonly<Record<string, Receivable>>;
  orders: Readonly<Record<string, Order>>;
  passChanges: readonly PassChange[];
  orderIdsForReceivablesToSync: readonly string[];
};

/** The orders that a whole list of the service may not show yet, or not all of. */
export function getNewOrderIds(purchases: Omit<Purchases, 'receivables'>): string[] {
  const orders = Object.values(purchases.orders);
  const fresh = [
    ...orders.filter(isOrderPending),
    ...recent(orders),
    ...ordersOfUsedPasses(purchases.passChanges),
  ];
  return [...fresh.map(({ id }) => id), ...purchases.orderIdsForReceivablesToSync];
}

/** A code that was replaced has another of these, whatever the language. */
const marksOfCode = [
  'status',
  'ticketNumber',
  'controlNumber',
  'issuingDateTime',
  'beginValidityDateTime',
  'endValidityDateTime',
] as const;

/** The list of all comes without codes: what is new on it, or has changed, has one due from its order. */
const withCodesDue = (next: readonly Receivable[], stored: readonly Receivable[]): Receivable[] =>
  next.map((one) => {
    const known = withId(stored, one);
    const isCodeKnown = known && !known.isCodeDue && marksOfCode.every((name) => known[name] === one[name]);
    const passTickets = withCodesDue(one.passTickets, known?.passTickets ?? []);
    return { ...one, passTickets, isCodeDue: (one.status === 'READY' && !isCodeKnown) || undefined };
  });

/** The stored receivables after the service's list of all. `whenAsked` are those that were stored when it was asked. */
export function withWholeList(
  purchases: Purchases,
  whenAsked: Purchases['receivables'],
  { receivables: told, hasGaps }: ReceivableList,
): Receivable[] {
  const stored = Object.values(purchases.receivables);
  const newOrderIds = getNewOrderIds(purchases);
  const isNew: ReceivableFilter = (one) => newOrderIds.includes(orderOf(one));
  const hasChanged: ReceivableFilter = (one) => !isSame(one, whenAsked[one.id]);
  const isActive = activeReceivableDateFilter(Date.now());
  const stays: ReceivableFilter = (one) =>
    hasGaps ? withPassTickets(one).some(isActive) : isInItsNight(one);
  const isReissued = isReissuedIn(told, stored);

  const isOlder = (one: Receivable, known: Receivable) =>
    (hasChanged(known) && !isReceivablePending(known)) ||
    (isNew(known) && missingFrom(one.passTickets, known.passTickets).length > 0);

  const next = [
    ...named(told, stored, (one, known) => (known && isOlder(one, known) ? known : later(one, known, stays))),
    ...missingFrom(told, stored).filter(
      (one) => !isReissued(one) && (isNew(one) || hasChanged(one) || stays(one)),
    ),
  ];
  return withCodesDue(next, stored);
}

const withCodeSettled = (one: Receivable): Receivable => ({
  ...one,
  passTickets: one.passTickets.map(withCodeSettled),
  isCodeDue: getCodeUse(one) === 'always' ? one.isCodeDue : undefined,
});

/** The stored receivables once that order has answered. What lies on a travel card has no code that it doesn't tell. */
export const withOrderAsked = (stored: readonly Receivable[], orderId: string): Receivable[] =>
  stored.map((one) => (orderOf(one) === orderId ? withCodeSettled(one) : one));

/**
 * The stored receivables with those codes of a list of all that are awaited. On a poor line that list takes minutes, and
 * all else on it may be older than what is stored.
 */
export function withCodes(stored: readonly Receivable[], told: readonly Receivable[]): Receivable[] {
  const codes = new Map(told.flatMap(withPassTickets).map(({ id, base64 }) => [id, base64]));
  const withCode = (one: Receivable): Receivable => {
    const base64 = isCodeAwaited(one) && codes.get(one.id);
    const passTickets = one.passTickets.map(withCode);
    return base64 ? { ...one, base64, passTickets, isCodeDue: undefined } : { ...one, passTickets };
  };
  return stored.map(withCode);
}
