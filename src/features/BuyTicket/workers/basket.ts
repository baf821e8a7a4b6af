import { put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { bindBasket } from '../rules/basket';
import { setBasket, updateBasket, updateBasketFailure, updateBasketSuccess } from '../state/actions';
import { getBasket, getQuotes, getTicketsClass } from '../state/selectors';

/** Binds the items to the quotes of the class that is chosen by now, whichever it was when they were asked for. */
export function* updateBasketSaga({ payload: quotes }: ReturnType<typeof updateBasket>) {
  try {
    yield* put(setBasket(bindBasket(yield* select(getBasket), quotes, yield* select(getTicketsClass))));
    yield* put(updateBasketSuccess());
  } catch (failure) {
    const error = toOrvelError(failure, ErrorTypes.SALES_UPDATE_BASKET_ERROR, ErrorCategories.UNKNOWN);
    yield* put(updateBasketFailure(error));
  }
}

/** The quotes hold both classes, so another class needs no request. Options that leave the class alone need nothing. */
export function* followClassSaga() {
  const basket = yield* select(getBasket);
  const quotes = yield* select(getQuotes);
  const bound = bindBasket(basket, quotes, yield* select(getTicketsClass));
  if (bound.some((item, position) => item !== basket[position])) yield* put(updateBasket(quotes));
}
