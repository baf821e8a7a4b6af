import { useEffect } from 'react';
import { resetAddToOtherProductBasket } from '@/features/BuyTicket/state/actions';
import { getStalloQuote, isReadyToAddBasket } from '@/features/BuyTicket/state/selectors';
import type { Quote } from '@/features/Sales/records/products';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

/** Puts the quote that was chosen for a car park into the basket, once. */
export function useChosenStalloQuote(changeItemAmountInBasket: (quote: Quote, amount: number) => void) {
  const dispatch = useAppDispatch();
  const waiting = useAppSelector((state) => (isReadyToAddBasket(state) ? getStalloQuote(state) : null));

  useEffect(() => {
    if (!waiting) return;
    changeItemAmountInBasket(waiting, 1);
    dispatch(resetAddToOtherProductBasket());
  }, [waiting, changeItemAmountInBasket, dispatch]);
}
