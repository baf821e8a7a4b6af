/*
 * Connects BasketButton to the store: it supplies the number of items and blocks the button while
 * the basket can't be relied on.
 */
import { useAppSelector } from '@/store/hooks';
import { getNumberOfBasketItems } from '../../state/basketSelectors';
import {
  getFetchingQuotesFailed,
  getIsFetchingStalloQuotes,
  isUpdatingBasketStatus,
  updateBasketErrorMessage,
} from '../../state/selectors';
import { BasketButton } from './BasketButton';

type Props = { onPress: () => void; disabled: boolean };

/** The way from the products to their basket, once that is settled. */
export function CheckoutButton({ onPress, disabled }: Props) {
  const amount = useAppSelector(getNumberOfBasketItems);
  // One true condition is enough: quotes being fetched, a basket update running, an update error
  // other than null, or a failed quote fetch.
  const isUnsettled = useAppSelector(
    (state) =>
      getIsFetchingStalloQuotes(state) ||
      isUpdatingBasketStatus(state) ||
      updateBasketErrorMessage(state) !== null ||
      getFetchingQuotesFailed(state),
  );
  return (
    <BasketButton amount={amount} disabled={disabled || isUnsettled || amount === 0} onPress={onPress} />
  );
}
