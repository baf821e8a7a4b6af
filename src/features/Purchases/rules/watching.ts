import { getOrderMaxPendingTime } from '@/config/settings';
import type { Order, PassChange, Receivable, UnansweredUses } from '@/features/Sales/records/orders';
import { getBegin, getEnd } from '@/features/Sales/rules/validity';
import type { Instant } from '@/utils/dates/date';
import { unique } from '@/utils/list';
import { isCodeAwaited } from './codes';
import { isOrderReady, isReceivablePending, orderOf } from './orderStatus';

/*
 * How long and how often an order is asked about. The phone's clock may be off by hours: where the order says
 * when it was made by that clock, the service's times are moved by the difference. A time that still lies ahead
 * counts by its distance, so that no clock makes the watching endless.
 */

export type OrderTimes = Pick<Order, 'orderedAt' | 'creationDateTime' | 'lastUpdateDateTime'>;

const createdAt = ({ orderedAt, creationDateTime }: OrderTimes) => orderedAt ?? creationDateTime;

function changedAt(order: OrderTimes) {
  const { orderedAt, creationDateTime, lastUpdateDateTime } = order;
  if (!orderedAt || !creationDateTime || !lastUpdateDateTime) return lastUpdateDateTime ?? createdAt(order);
  return orderedAt + lastUpdateDateTime - creationDateTime;
}

export const isWithin = (seconds: number, time: Instant | undefined, now = Date.now()) =>
  time !== undefined && Math.abs(now - time) < seconds * 1000;

export const filterOrdersBeforeMaxSyncTime = <Timed extends OrderTimes>(
  orders: readonly Timed[],
  maxSeconds: number,
  now = Date.now(),
): Timed[] => orders.filter((order) => isWithin(maxSeconds, createdAt(order), now));

/** Those that are young enough to be watched. */
export const recent = <Timed extends OrderTimes>(orders: readonly Timed[]) =>
  filterOrdersBeforeMaxSyncTime(orders, getOrderMaxPendingTime());

/** The passes that were used a moment ago count with the order that they came from, the last one at the end. */
export const ordersOfUsedPasses = (changes: readonly PassChange[]) =>
  recent(changes.map(({ orderId, sentAt }) => ({ id: orderId, orderedAt: sentAt })));

/** All of them as long as there are fewer new passes than uses: none tells for which of several it has come. */
export function awaitedUses(orders: readonly UnansweredUses[], receivables: readonly Receivable[]) {
  const isNew = ({ orderId = '' }: Receivable) => !orders.every(({ knownIds }) => knownIds.includes(orderId));
  const passes = receivables.filter((one) => one.trivoProduct && one.status === 'READY' && isNew(one));
  const uses = orders.flatMap((order) => order.uses).map((use) => JSON.stringify(use));
  return passes.length < uses.filter(unique).length ? orders : [];
}

/** The first interval while one of the orders has changed lately, else the second. */
export const getIntervalForOrders = (
  orders: readonly OrderTimes[],
  eagerSeconds: number,
  interval1: number,
  interval2: number,
): number =>
  orders.some((order) => isWithin(eagerSeconds, changedAt(order), Date.now())) ? interval1 : interval2;

/** With the rides or days on it: they can be pending when their pass has long been ready. */
export const withPassTickets = (receivable: Receivable): Receivable[] => [
  receivable,
  ...receivable.passTickets,
];

const isLate = (order: Order | undefined) => (one: Receivable) =>
  isCodeAwaited(one) ||
  (isReceivablePending(one) && (!order || isOrderReady(order)) && getEnd(one) > Date.now());

/**
 * A ticket can be awaited while its order is not. One that is ready lacks its code, whatever the app last heard of the
 * order. One that is pending counts when its order is ready, or not stored, since it was made elsewhere or a kill came
 * between the two writes. Nobody waits for what has run out. What holds first comes first.
 */
export const ordersOfLateTickets = (
  receivables: readonly Receivable[],
  orders: Readonly<Record<string, Order>>,
): string[] =>
  receivables
    .flatMap((bought) =>
      withPassTickets(bought)
        .filter(isLate(orders[orderOf(bought)]))
        .map((one) => ({ orderId: orderOf(bought), from: getBegin(one) ?? 0 })),
    )
    .sort((one, other) => one.from - other.from)
    .map(({ orderId }) => orderId);

export const differenceById = <Entry extends { id: string }>(
  before: readonly Entry[],
  after: readonly { id: string }[],
): Entry[] => before.filter(({ id }) => !after.some((other) => other.id === id));
