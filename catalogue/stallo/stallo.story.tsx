/*
 * Shows a car park ticket in two places: as the only entry of a product list, and alone as a
 * quote. Both are made by `carParkQuote` from a price and the fields that are to differ, when the
 * module loads.
 */
import { operatorTexts } from '@/config/operator';
import { ProductList } from '@/features/BuyTicket/components/products/ProductList';
import { QuoteItem } from '@/features/BuyTicket/components/quote/QuoteItem';
import { carParkQuote, euros } from '../examples/quotes';
import { action, alertOn, Story, story, TryIt } from '../storyKit';

const title = 'Features/Stallo/Components';

/**
 * Shared by both quotes, so the two stories show the same product name.
 */
const name = 'STALLO one day preferential ticket';

/** It costs its lowest price. */
const offer = carParkQuote(500, {
  minPrice: euros(500),
  maxPrice: euros(1300),
  product: {
    id: 'DP5',
    name,
    description: 'One day parking. You need a valid Orvel ticket and a Kolvo card.',
    longDescription:
      'Under 26 and always on the move? With the youth card you make ten trips between any two stations of the country, alone or with friends, and each costs less than a single.',
  },
  labels: [
    {
      value: 'For you',
      backgroundColor: { light: '#F6E6B9', dark: '#6F5C4C' },
      textColor: { light: '#BB5506', dark: '#FFD8D8' },
    },
  ],
});

export const productList = story({
  title,
  name: 'Product List',
  // The list is at rest: active, not fetching, with an empty basket. The handler for amounts does
  // nothing, so the basket passed stays empty whatever is pressed.
  Example: ({ story }) => (
    <Story story={story}>
      <ProductList
        tab="TICKETS"
        quotes={[offer]}
        basket={[]}
        isActive
        isFetching={false}
        isFetchingMore={false}
        showFetchMore
        refresh={alertOn('Go to purchases')}
        changeItemAmountInBasket={() => {}}
        fetchMore={() => {}}
      />
    </Story>
  ),
});

const quote = carParkQuote(9999, {
  product: {
    id: '000',
    name,
    description: 'Product Description',
    longDescription: 'Product Long Description',
    moreInfoURL: `https://${operatorTexts.websiteEn}`,
  },
  labels: [
    {
      value: 'Quote Text',
      backgroundColor: { light: 'skyblue', dark: 'skyblue' },
      textColor: { light: 'green', dark: 'green' },
    },
  ],
});

export const quoteItem = story({
  title,
  name: 'Quote Item',
  // The amount passed stays 0, since no state here takes up a change.
  Example: ({ story }) => (
    <Story story={story}>
      <TryIt>
        <QuoteItem quote={quote} amount={0} onAmountChange={action('onAmountChange')} />
      </TryIt>
    </Story>
  ),
});
