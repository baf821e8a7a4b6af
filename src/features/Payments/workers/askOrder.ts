import { call, delay, race, type SagaGenerator, select } from 'typed-redux-saga';
import { syncOrder } from '@/features/Purchases/state/purchases/actions';
import { getOrderByOrderId } from '@/features/Purchases/state/purchases/selectors';
import { syncOrderSaga } from '@/features/Purchases/workers/syncOrders';

/** The order as the sales service has it just now; null without an answer. */
export function* askOrder(orderId: string) {
  const isAnswered = yield* syncOrderSaga(syncOrder({ orderId }));
  return isAnswered ? yield* select(getOrderByOrderId, orderId) : null;
}

type Pace = { pauseMs: number; forMs: number };

/** Asks again and again, until there is news or the time is up. */
export function* askForNews(isThereNews: () => SagaGenerator<boolean>, { pauseMs, forMs }: Pace) {
  const untilNews = function* () {
    while (!(yield* isThereNews())) yield* delay(pauseMs);
  };
  yield* race([call(untilNews), delay(forMs)]);
}
