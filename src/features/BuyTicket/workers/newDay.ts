import type { Action } from '@reduxjs/toolkit';
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import type { BasketItem } from '@/features/Sales/records/products';
import { type DateInput, msUntilTomorrow, readDate, startOfToday } from '@/utils/dates/date';
import { isCarPark, isForPastDay } from '../rules/quotes';
import { fetchQuotesStart, setBasket, startsAnew } from '../state/actions';
import { getBasket, getDate, isPurchasing } from '../state/selectors';

/*
 * A purchase may stay open over midnight. Yesterday's items are not bought from that moment on; these workers
 * then set the basket right, on whichever screen the traveller is.
 */

/** The first action after that day, such as the return to the app. A timer would stand still while the phone sleeps. */
function* firstActionAfter(day: DateInput) {
  const end = readDate(day).endOf('day').valueOf();
  return yield* take<Action>(() => Date.now() > end);
}

/** When the day of a list has passed, asks for today's, as short or as long. */
export function* renewQuotesSaga(asked: Action) {
  const useSelection = fetchQuotesStart.match(asked) && asked.payload.useSelection;
  const next = yield* firstActionAfter(yield* select(getDate));
  if (fetchQuotesStart.match(next) || startsAnew(next)) return;
  if (yield* select(isPurchasing)) yield* put(fetchQuotesStart({ useSelection }));
}

const isPastCarPark = ({ quote }: BasketItem) => isCarPark(quote) && isForPastDay(quote, startOfToday());

/** A car park was chosen for one day, and may be full on the next: it leaves the basket with its day. */
export function* dropPastCarParksSaga({ payload: items }: ReturnType<typeof setBasket>) {
  if (!items.some(({ quote }) => isCarPark(quote))) return;
  // With tickets for a later day, midnight brings no action by itself.
  if (!items.some(isPastCarPark)) yield* race([call(firstActionAfter, Date.now()), delay(msUntilTomorrow())]);
  const basket = yield* select(getBasket);
  yield* put(setBasket(basket.filter((item) => !isPastCarPark(item))));
}
