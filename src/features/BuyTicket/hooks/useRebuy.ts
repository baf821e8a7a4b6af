import { useCallback, useEffect, useEffectEvent } from 'react';
import type { RebuyProduct } from '@/features/Sales/records/orders';
import type { Quote } from '@/features/Sales/records/products';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { toDateString } from '@/utils/dates/format';
import { basketFromRebuy } from '../rules/basket';
import { fetchStalloQuotes, setBasket } from '../state/actions';
import { getQuotes, getStalloQuote, getStalloQuotes, getTicketsClass } from '../state/selectors';

export type Rebuy = {
  /** What goes into the basket as soon as there are quotes. */
  rebuyProductIds?: readonly string[] | null;
  /** Takes those ids away: they are tried once, and what the traveller takes out again stays out. */
  onRebuyTried: () => void;
  rebuyProduct?: RebuyProduct;
  navigateToStalloQuote: (rebuyQuotes: { stalloQuotes: Quote[]; rebuyProduct: RebuyProduct }) => void;
};

/** Puts what is bought again into the basket. A car park's ticket has no route, and is chosen on its own screen. */
export function useRebuy(rebuy: Rebuy) {
  const { rebuyProductIds, onRebuyTried, rebuyProduct, navigateToStalloQuote } = rebuy;
  const { dispatch, getState } = useAppStore();

  const carPark = rebuyProduct?.type === 'STALLO_TICKET' ? rebuyProduct.departure : undefined;
  const askForCarPark = useCallback(() => {
    const locationId = carPark?.id;
    // A car park that was chosen since is bought only while its own quotes are held.
    if (locationId && !getStalloQuote(getState()))
      dispatch(fetchStalloQuotes({ locationId, startDate: toDateString() }));
  }, [carPark, dispatch, getState]);

  const begin = useEffectEvent((product: RebuyProduct) => {
    askForCarPark();
    if (rebuyProductIds && carPark)
      navigateToStalloQuote({ stalloQuotes: getStalloQuotes(getState()), rebuyProduct: product });
  });
  useEffect(() => {
    if (rebuyProduct) begin(rebuyProduct);
  }, [rebuyProduct]);

  const quotes = useAppSelector(getQuotes);
  const fillBasket = useEffectEvent((productIds: readonly string[]) => {
    const travelClass = getTicketsClass(getState());
    const basket = basketFromRebuy(productIds, quotes, travelClass, rebuyProduct?.companion);
    if (basket) dispatch(setBasket(basket));
    onRebuyTried();
  });
  const hasQuotes = quotes.length > 0;
  useEffect(() => {
    if (rebuyProductIds && hasQuotes) fillBasket(rebuyProductIds);
  }, [rebuyProductIds, hasQuotes]);

  return { askForCarPark };
}
