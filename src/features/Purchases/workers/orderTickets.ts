import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { needsPayment, travelerCard } from '@/features/BuyTicket/rules/order';
import { getFilteredBasket } from '@/features/BuyTicket/state/basketSelectors';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { CreateOrderInput, Order, Receivable, UnansweredOrder } from '@/features/Sales/records/orders';
import { randomId } from '@/utils/randomId';
import { withNamesIn } from '../rules/basketNames';
import { findLostOrder } from '../rules/lostOrder';
import { isOrderPending, isOrderReady } from '../rules/orderStatus';
import { recent } from '../rules/watching';
import {
  cancelOrder,
  createOrderSuccess,
  setUnansweredOrder,
  syncOrderSuccess,
} from '../state/purchases/actions';
import { getOrderByOrderId, getOrders, getUnansweredOrder } from '../state/purchases/selectors';
import { askSales } from './askSales';
import { cancelOrderSaga } from './cancelOrder';
import { LATEST_ANSWER_MS } from './changeSales';
import { selectUnansweredOrder } from './pace';
import { mergeReceivablesSaga } from './receivables';
import { insistOnSaving, orderQuestion, sendOrder } from './sendOrder';

const type = ErrorTypes.SALES_CREATE_ORDER_ERROR;

/** Found on the list of orders, it comes without receivables. */
type Made = { order: Order; receivables?: readonly Receivable[] };

/** Only a car park's ticket goes on a travel card. */
const withoutCardsOnTickets = (input: CreateOrderInput): CreateOrderInput => ({
  ...input,
  items: input.items.map((item) =>
    item.travelerCard && !item.stalloType ? { ...item, travelerCard: travelerCard('') } : item,
  ),
});

const listOrders = () => askSales(salesApi.orders.getByCustomer, { type });

function* make(input: CreateOrderInput, listed: readonly Order[]) {
  const known = recent([...(yield* select(getOrders)), ...listed]);
  const press = { orderedAt: Date.now(), knownIds: known.map(({ id }) => id) };
  const correlationId = randomId();
  const ask: Parameters<typeof askSales<Made>>[0] = (_, { jwt }) =>
    salesApi.orders.create(withoutCardsOnTickets(input), input.language, jwt, correlationId);
  let looksInVain = 0;

  /** It costs nothing until it is paid. Should the first still arrive, the service knows both by their id. */
  function* sendAgain() {
    yield* insistOnSaving();
    // In another tab, the traveller may have ordered the same since, and paid it.
    const isLatest = (yield* select(getUnansweredOrder))?.orderedAt === press.orderedAt;
    return isLatest ? yield* askSales(ask, orderQuestion) : undefined;
  }

  /** Two looks in vain after the connection broke mean that the order is lost. */
  function* findOrSendAgain(isBroken: boolean) {
    const order = findLostOrder(yield* listOrders(), input, press);
    if (order) return { order };
    if (isBroken) looksInVain++;
    return looksInVain === 2 && needsPayment(input.price) ? yield* sendAgain() : undefined;
  }

  return yield* sendOrder<Made>({
    keep: setUnansweredOrder(press),
    forget: setUnansweredOrder(null),
    ask,
    settle: findOrSendAgain,
    mustBeKept: needsPayment(input.price),
  });
}

/**
 * Without a list, nobody can tell what an earlier press has made, and a free order has to wait for one. What is to be
 * paid is ordered all the same: a second order costs nothing, unless another tab still waits for the first, to pay it.
 */
function* listSince({ orderedAt }: UnansweredOrder, price: number) {
  try {
    return yield* listOrders();
  } catch (failure) {
    if (!needsPayment(price) || Date.now() - orderedAt < LATEST_ANSWER_MS) throw failure;
    return [];
  }
}

/** What an earlier press has made without an answer is not made again. */
function* makeOnce(input: CreateOrderInput): SagaGenerator<Made> {
  const earlier = yield* selectUnansweredOrder();
  const listed = earlier ? yield* listSince(earlier, input.price) : [];
  const order = earlier && findLostOrder(listed, input, earlier);
  return order ? { order } : yield* make(input, listed);
}

/** Nobody pays for an order that has ended, nor more than the button said. A ready one is bought. */
function* selectPayable(order: Order, price: number) {
  const isDearer = (order.price?.amount ?? 0) > price;
  if (isOrderReady(order) || (isOrderPending(order) && !isDearer)) return order;

  yield* put(setUnansweredOrder(null));
  if (isOrderPending(order)) {
    yield* put(syncOrderSuccess({ order }));
    yield* cancelOrderSaga(cancelOrder({ orderId: order.id }));
    const kept = yield* select(getOrderByOrderId, order.id);
    if (kept && isOrderReady(kept)) return kept;
  }
  const message = `The order came back as ${order.status}, for ${order.price?.amount} cents`;
  throw new OrvelError(type, { category: ErrorCategories.UNKNOWN, message });
}

/** Orders the tickets in the basket. It throws for an order that can't be paid, or of which nobody knows. */
export function* orderTicketsSaga(input: CreateOrderInput) {
  const named = withNamesIn(yield* select(getFilteredBasket));
  const made = yield* makeOnce(input);
  const order = yield* selectPayable(made.order, input.price);
  if (made.receivables) yield* mergeReceivablesSaga({ receivables: made.receivables.map(named) });
  // Without an answer, nobody can tell that it was made here.
  const orderedAt = made.receivables && Date.now();
  yield* put(createOrderSuccess({ order: { ...order, items: order.items.map(named), orderedAt } }));
}
