import type { BasketItem, OtherProductQuote, Quote } from '@/features/Sales/records/products';
import { getProductAmount } from '../../rules/basket';
import { isCarPark } from '../../rules/quotes';
import { OtherProductQuoteItem } from '../quote/OtherProductQuoteItem';
import { type ListOfQuotes, QuoteList } from './QuoteList';

type Props = ListOfQuotes<OtherProductQuote> & {
  basket: readonly BasketItem[];
  changeItemAmountInBasket: (quote: Quote, amount: number) => void;
  navigateToSearchStallo: () => void;
};

/** A row's own quote has no price and never enters the basket: what counts is the car park that is in there. */
export function OtherProductList({
  basket,
  changeItemAmountInBasket,
  navigateToSearchStallo,
  ...list
}: Props) {
  const held = basket.find(({ quote }) => isCarPark(quote))?.quote;
  return (
    <QuoteList
      {...list}
      renderQuote={(quote) => (
        <OtherProductQuoteItem
          quote={quote}
          held={held}
          amount={held ? getProductAmount(basket, held) : 0}
          onAmountChange={changeItemAmountInBasket}
          onSearchStallo={navigateToSearchStallo}
        />
      )}
    />
  );
}
