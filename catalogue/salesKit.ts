import { call, race, take } from 'typed-redux-saga';
import { profileSaga } from '@/features/MyOrvel/workers';
import {
  createOrderSuccess,
  setReceivables,
  syncReceivablesSuccess,
} from '@/features/Purchases/state/purchases/actions';
import { purchasesSaga } from '@/features/Purchases/workers';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Order, Receivable } from '@/features/Sales/records/orders';
import { voucherSaga } from '@/features/Trivo/workers';
import { setAppState } from '@/store/app/actions';
import { superviseAll } from '@/store/root/supervise';
import { delayPromise } from '@/utils/delay';
import { order, orderedAt, receivable } from './examples/orders';
import { hourMs, logIn, openTab, pass, type Tab, tokens } from './sessionKit';

/* For tests of orders and tickets: the real store and workers, and a sales service that says what it is told to. */

const untouched = () => ({
  orders: {} as Record<string, Order>,
  receivables: {} as Record<string, Receivable>,
  /** The orders that its two whole lists don't show yet. */
  unlisted: [] as string[],
  /** The orders whose tickets it tells only with those of all. */
  unknown: [] as string[],
  /** Whether the list of all tickets is damaged. */
  hasGaps: false,
  /** An answer is what held when the question came. */
  answerMs: 0,
  isDown: false,
  asked: [] as string[],
});

export const service = untouched();

async function answer<Data>(question: string, data: Data | undefined) {
  service.asked.push(question);
  const result = service.isDown || !data ? { success: false as const } : { success: true as const, data };
  if (service.answerMs) await delayPromise(service.answerMs);
  return result;
}

/** As the list of all tells it. */
const withoutCode = (one: Receivable): Receivable => ({
  ...one,
  base64: undefined,
  passTickets: one.passTickets.map(withoutCode),
});

const isListed = (orderId = '') => !service.unlisted.includes(orderId);
const ticketsOf = (id: string) => Object.values(service.receivables).filter(({ orderId }) => orderId === id);

export function orderWithTickets(id: string) {
  const known = service.orders[id];
  return known && { order: known, receivables: ticketsOf(id) };
}

beforeEach(() => {
  jest.setSystemTime(orderedAt);
  Object.assign(service, untouched());
  jest
    .spyOn(salesApi.orders, 'getById')
    .mockImplementation((_, id) => answer(`order ${id}`, orderWithTickets(id)));
  jest
    .spyOn(salesApi.receivables, 'getByOrder')
    .mockImplementation((id) => answer(`tickets ${id}`, service.unknown.includes(id) ? [] : ticketsOf(id)));
  jest.spyOn(salesApi.orders, 'getByCustomer').mockImplementation(() => {
    const listed = Object.values(service.orders).filter(({ id }) => isListed(id));
    return answer('orders', listed);
  });
  const listed = () => Object.values(service.receivables).filter(({ orderId }) => isListed(orderId));
  jest
    .spyOn(salesApi.receivables, 'getByCustomer')
    .mockImplementation(() =>
      answer('tickets', { receivables: listed().map(withoutCode), hasGaps: service.hasGaps }),
    );
  jest
    .spyOn(salesApi.receivables, 'getWithCodes')
    .mockImplementation(() => answer('codes', { receivables: listed(), hasGaps: service.hasGaps }));
});

/** The service's one ticket for an order. It is known by the order's id. */
export function setTicket(orderId: string, status: string) {
  const base64 = status === 'READY' ? `picture of ${orderId}` : undefined;
  service.receivables[orderId] = receivable(orderId, orderId, { status, base64 });
}

/** The service moves an order on, and its ticket with it unless told otherwise. */
export function settle(id: string, status = 'READY', ticket = status) {
  service.orders[id] = order(id, { ...service.orders[id], status, lastUpdateDateTime: Date.now() });
  setTicket(id, ticket);
}

/** A pending order, at the service and in the app. */
export function place(tab: Tab, id: string, changes?: Partial<Order>) {
  const placed = order(id, { creationDateTime: Date.now(), lastUpdateDateTime: Date.now(), ...changes });
  service.orders[id] = placed;
  setTicket(id, 'PENDING');
  const stored = Object.values(tab.getState().purchases.receivables);
  tab.dispatch(setReceivables({ receivables: [...stored, ...ticketsOf(id)] }));
  tab.dispatch(createOrderSuccess({ order: { ...placed, orderedAt: Date.now() } }));
}

export async function startApp() {
  const tab = await openTab(function* () {
    yield* race([call(() => superviseAll({ profileSaga, purchasesSaga, voucherSaga })), take('kill')]);
  });
  tab.dispatch(setAppState('active'));
  return tab;
}

/** Signed in, and with all that a start and a login ask behind it. */
export async function startSignedIn(lifeMs = 72 * hourMs) {
  const tab = await logIn(await startApp(), tokens(0, lifeMs));
  await pass(5000);
  // The app would go on asking for the list of somebody who has bought nothing.
  const receivables = Object.values(tab.getState().purchases.receivables);
  if (receivables.length === 0 && !service.isDown)
    tab.dispatch(syncReceivablesSuccess({ receivables, timestampLastReceivableSync: Date.now() }));
  service.asked = [];
  return tab;
}

export async function kill(tab: Tab) {
  await pass();
  tab.restoreAndKeepSaving().stop();
  tab.dispatch({ type: 'kill' });
}

const statuses = (entries: Record<string, { status: string }>) =>
  Object.fromEntries(Object.entries(entries).map(([id, { status }]) => [id, status]));

export const ordersIn = (tab: Tab) => statuses(tab.getState().purchases.orders);
export const ticketsIn = (tab: Tab) => statuses(tab.getState().purchases.receivables);
export const queueIn = (tab: Tab) => tab.getState().purchases.orderIdsForReceivablesToSync;
