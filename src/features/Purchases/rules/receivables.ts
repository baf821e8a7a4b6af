import { isSame } from '@/utils/value';
import type { Receivable } from '../records';
import { isReceivablePending } from './orderStatus';

export const receivableTypeGuard = (receivable?: Receivable | null): boolean =>
  typeof receivable?.type === 'string';

export const isValidReceivable = ({
  product,
  trivoProduct,
}: Pick<Receivable, 'product' | 'trivoProduct'>): boolean => Boolean(product || trivoProduct);

/** One that names no order stands for itself. */
export const orderOf = ({ orderId, id }: Receivable) => orderId ?? id;

const filledFrom = <Fields extends object>(known: Fields | undefined, told: Fields) =>
  Object.fromEntries(
    Object.entries(told).map(([name, value]) => [name, value ?? known?.[name as keyof Fields]]),
  ) as Fields;

/** The answers differ in their fields, and any field can fail: what one is silent on stays as it is known. */
function completed(told: Receivable, known?: Receivable): Receivable {
  const product = told.product && filledFrom(known?.product, told.product);
  const knownTickets = known?.passTickets ?? [];
  const tickets = told.passTickets.map((ticket) => laterTicket(ticket, withId(knownTickets, ticket)));
  const passTickets = tickets.length > 0 ? tickets : knownTickets;
  return filledFrom(known, { ...told, product, passTickets });
}

/** Nothing brings a cancelled ticket back: an answer in which it still holds is older. */
const laterTicket = (told: Receivable, known?: Receivable) =>
  known?.status === 'CANCELED' ? known : completed(told, known);

const withId = (receivables: readonly Receivable[], { id }: Receivable) =>
  receivables.find((one) => one.id === id);

/** The tickets on a pass that another word about it does not have. */
const missingFrom = (told: Receivable, known?: Receivable) =>
  known ? known.passTickets.filter((ticket) => !withId(told.passTickets, ticket)) : [];

/** An answer about some passes takes no ticket away from them: it can be older than the ticket. */
function withAllTickets(told: Receivable, known?: Receivable): Receivable {
  const pass = completed(told, known);
  return { ...pass, passTickets: [...missingFrom(pass, known), ...pass.passTickets] };
}

/** The stored receivables with the passes of an activation. */
export function withActivated(stored: readonly Receivable[], told: readonly Receivable[]): Receivable[] {
  const activated = told.map((pass) => withAllTickets(pass, withId(stored, pass)));
  return [...stored.filter((receivable) => !withId(told, receivable)), ...activated];
}

/** The stored receivables, with those of the orders that an answer tells of replaced. */
export function withReceivablesOfOrders(stored: readonly Receivable[], told: readonly Receivable[]) {
  const orders = new Set(told.map(orderOf));
  return [
    ...stored.filter((receivable) => !orders.has(orderOf(receivable))),
    ...told.map((receivable) => withAllTickets(receivable, withId(stored, receivable))),
  ];
}

type Stored = {
  whenAsked: Readonly<Record<string, Receivable>>;
  now: Readonly<Record<string, Receivable>>;
  /** Those that the service's list may not show yet. */
  newOrderIds: readonly string[];
};

/**
 * The whole list in place of what is stored, but for the orders of which the app knows better: their tickets came
 * while the list was on its way, or the list does not have them yet.
 */
export function withWholeList(list: readonly Receivable[], { whenAsked, now, newOrderIds }: Stored) {
  const stored = Object.values(now);
  const listed = new Set(list.map(orderOf));
  const awaited = new Set(stored.filter(isReceivablePending).map(orderOf));
  const behind = new Set(
    list
      .filter((one) => newOrderIds.includes(orderOf(one)) && missingFrom(one, now[one.id]).length > 0)
      .map(orderOf),
  );
  const changed = new Set(stored.filter((one) => !isSame(one, whenAsked[one.id])).map(orderOf));

  function isKnownBetter(receivable: Receivable) {
    const order = orderOf(receivable);
    if (listed.has(order)) return behind.has(order) || (changed.has(order) && !awaited.has(order));
    return changed.has(order) || newOrderIds.includes(order);
  }
  const told = list.filter((one) => !isKnownBetter(one)).map((one) => completed(one, now[one.id]));
  return [...told, ...stored.filter(isKnownBetter)];
}
