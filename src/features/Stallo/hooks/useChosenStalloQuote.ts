import { useEffect, useEffectEvent } from 'react';
import type { Quote } from '@/features/BuyTicket/records';
import { resetAddToOtherProductBasket } from '@/features/BuyTicket/state/actions';
import { getStalloQuote, isReadyToAddBasket } from '@/features/BuyTicket/state/selectors';
import { useAppSelector, useAppStore } from '@/store/hooks';

/** The quote that was chosen for a car park. A new one is handed to `onArrival` of one row alone. */
export function useChosenStalloQuote(onArrival: (quote: Quote) => void): Quote | null {
  const { dispatch, getState } = useAppStore();
  const quote = useAppSelector(getStalloQuote);
  const isWaiting = useAppSelector(isReadyToAddBasket);

  const take = useEffectEvent((waiting: Quote) => {
    // Another row may have taken it since this one was drawn.
    if (!isReadyToAddBasket(getState())) return;
    onArrival(waiting);
    dispatch(resetAddToOtherProductBasket());
  });
  useEffect(() => {
    if (isWaiting && quote) take(quote);
  }, [isWaiting, quote]);

  return quote;
}
