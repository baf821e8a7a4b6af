import type { BasketItem, OtherProductQuote, Quote } from '@/features/Sales/records/products';
import { useAppSelector } from '@/store/hooks';
import { getProductAmount } from '../../rules/basket';
import { getStalloQuote } from '../../state/selectors';
import { OtherProductQuoteItem } from '../quote/OtherProductQuoteItem';
import { type ListOfQuotes, QuoteList } from './QuoteList';

type Props = ListOfQuotes<OtherProductQuote> & {
  basket: readonly BasketItem[];
  changeItemAmountInBasket: (quote: Quote, amount: number) => void;
  navigateToSearchStallo: () => void;
};

/** A row's own quote has no price and never enters the basket: what counts is the car park's that was chosen. */
export function OtherProductList({
  basket,
  changeItemAmountInBasket,
  navigateToSearchStallo,
  ...list
}: Props) {
  const chosen = useAppSelector(getStalloQuote);
  return (
    <QuoteList
      {...list}
      renderQuote={(quote) => (
        <OtherProductQuoteItem
          quote={quote}
          amount={getProductAmount(basket, chosen ?? quote)}
          onAmountChange={changeItemAmountInBasket}
          onSearchStallo={navigateToSearchStallo}
        />
      )}
    />
  );
}
