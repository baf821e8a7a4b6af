import { memo } from 'react';
import type { ProductTab, Quote } from '@/features/Sales/records/products';
import { isTrivo } from '@/features/Trivo/rules/isTrivo';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { useAppSelector } from '@/store/hooks';
import { useQuoteDetails } from '../../hooks/useQuoteDetails';
import { getTicketIcon } from '../../rules/ticketIcon';
import { getDepartureLocation, getDestinationLocation } from '../../state/selectors';
import { QuoteDetails } from './QuoteDetails';
import { QuoteFrame } from './QuoteFrame';
import { counterActions, QuoteSummary } from './QuoteSummary';

const MOST_OF_A_PRODUCT = 20;

const shownPrice = ({ price, minPrice, maxPrice }: Quote) =>
  minPrice && maxPrice && minPrice.amount > 0 && maxPrice.amount > 0
    ? `${priceText(minPrice)} - ${priceText(maxPrice)}`
    : priceText(price);

type Props = {
  quote: Quote;
  amount: number;
  /** Must stay the same function, so that a press redraws its own row alone. */
  onAmountChange: (quote: Quote, amount: number) => void;
  tab?: ProductTab;
};

/** A ticket or a pass, and how many of it are in the basket. */
export const QuoteItem = memo(({ quote, amount, onAmountChange }: Props) => {
  const { product, labels } = quote;
  const details = useQuoteDetails();
  const lacksItsRoute = useAppSelector(
    (state) => isTrivo(product.id) && !(getDepartureLocation(state) && getDestinationLocation(state)),
  );
  const link = product.moreInfoURL?.startsWith('http') ? product.moreInfoURL : undefined;
  const hasDetails = Boolean(product.longDescription || link);

  const counter = {
    amount,
    most: MOST_OF_A_PRODUCT,
    addOne: () => onAmountChange(quote, amount + 1),
    removeOne: () => onAmountChange(quote, amount - 1),
  };
  const toggleDetails = {
    name: 'toggleDetails',
    label: translate(`purchases.accessibility.ticket${details.isExpanded ? 'Close' : 'Open'}Description`),
    act: details.toggle,
  };
  const spokenPrice = translate('purchases.accessibility.ticketAmount', { price: priceText(quote.price) });
  const spokenLabels = translate('purchases.accessibility.ticketLabels', {
    labels: labels.map(({ value }) => value).join(', '),
  });

  return (
    <QuoteFrame>
      <QuoteSummary
        product={product}
        icon={getTicketIcon(product.id)}
        price={shownPrice(quote)}
        labels={labels}
        details={hasDetails ? details : undefined}
        counter={counter}
        isDisabled={lacksItsRoute}
        spoken={{
          label: `${product.name}. ${spokenPrice}`,
          hint: `${product.description ?? ''}. ${spokenLabels}`,
          most: MOST_OF_A_PRODUCT,
          actions: [toggleDetails, ...(lacksItsRoute ? [] : counterActions(counter))],
        }}
      />
      {hasDetails && details.isExpanded && <QuoteDetails text={product.longDescription} link={link} />}
    </QuoteFrame>
  );
});
