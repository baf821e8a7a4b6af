import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { type CreateOrderInput, travelerCard } from '@/features/BuyTicket/rules/order';
import { saveIfLasting } from '@/store/saveNow';
import type { Order, Receivable } from '../records';
import { findLostOrder } from '../rules/lostOrder';
import { isOrderPending, isOrderReady } from '../rules/orderStatus';
import { recent } from '../rules/watching';
import {
  cancelOrder,
  createOrderSuccess,
  setUnansweredOrder,
  syncOrderSuccess,
} from '../state/purchases/actions';
import { getOrderByOrderId, getOrders } from '../state/purchases/selectors';
import { askSales } from './askSales';
import { cancelOrderSaga } from './cancelOrder';
import { changeSales } from './changeSales';
import { selectUnansweredOrder } from './pace';
import { mergeReceivablesSaga } from './receivables';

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
  yield* put(setUnansweredOrder(press));
  // After a kill, the next press has to know that there may be an order. Without money, no more depends on it.
  yield* saveIfLasting();
  try {
    return yield* changeSales<Made>(
      function* () {
        const order = findLostOrder(yield* listOrders(), input, press);
        return order && { order };
      },
      (_, { jwt }) => salesApi.orders.create(withoutCardsOnTickets(input), input.language, jwt),
      { type, ifLate: 'Timeout error', ifEmpty: 'No data in response', showLoginNeededAlert: true },
    );
  } catch (failure) {
    if (!isUnanswered(toOrvelError(failure, type))) yield* put(setUnansweredOrder(null));
    throw failure;
  }
}

/** What an earlier press has made without an answer is not made again, so nobody orders before its list is here. */
function* makeOnce(input: CreateOrderInput): SagaGenerator<Made> {
  const earlier = yield* selectUnansweredOrder();
  const listed = earlier ? yield* listOrders() : [];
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
  const made = yield* makeOnce(input);
  const order = yield* selectPayable(made.order, input.price);
  if (made.receivables) yield* mergeReceivablesSaga({ receivables: made.receivables });
  // Without an answer, nobody can tell that it was made here.
  const orderedAt = made.receivables && Date.now();
  yield* put(createOrderSuccess({ order: { ...order, orderedAt } }));
}
