import { useState } from 'react';
import type { BasketItem } from '@/features/Sales/records/products';
import { useAppStore } from '@/store/hooks';
import { bindBasket, changeItemsInBasket } from '../rules/basket';
import { isCarPark } from '../rules/quotes';
import { setBasket } from '../state/actions';
import { getFilteredBasket } from '../state/basketSelectors';
import { getBasket, getQuotes, getTicketsClass } from '../state/selectors';

type Names = Pick<BasketItem, 'firstname' | 'lastname'>;

/** Only once the typing is over: a blank at the end may be waiting for a second word. */
const trimmed = (item: BasketItem): BasketItem => ({
  ...item,
  firstname: item.firstname?.trim() ?? null,
  lastname: item.lastname?.trim() ?? null,
});

/** The names on the basket's tickets while they are edited. Nothing counts until they are submitted. */
export function usePassengerNames() {
  const { dispatch, getState } = useAppStore();
  const [opened] = useState(() => getFilteredBasket(getState()).filter(({ quote }) => !isCarPark(quote)));
  const [items, setItems] = useState(opened);

  const edit = (id: string, names: Partial<Names>) =>
    setItems((before) => before.map((item) => (item.id === id ? { ...item, ...names } : item)));

  // The others stay in the name of whoever buys them.
  const named = items.filter((item) => !opened.includes(item)).map(trimmed);
  const hasChanged = named.length > 0;
  const submit = () => {
    const state = getState();
    // The edited items hold the quotes from when they were copied, and newer ones may have come.
    const basket = changeItemsInBasket(getBasket(state), named);
    dispatch(setBasket(bindBasket(basket, getQuotes(state), getTicketsClass(state))));
  };

  const canSubmit =
    hasChanged && named.every(({ firstname, lastname }) => firstname !== '' && lastname !== '');
  return { items, hasChanged, canSubmit, edit, submit };
}
