import { memo, useState } from 'react';
import { View } from 'react-native';
import { isKolvoEnabled } from '@/config/settings';
import { getTravelCardsStatus, isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import type { OtherProductQuote, Quote } from '@/features/Sales/records/products';
import { StalloNotice } from '@/features/Stallo/components/StalloNotice';
import { useStalloNotice } from '@/features/Stallo/hooks/useStalloNotice';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useQuoteDetails } from '../../hooks/useQuoteDetails';
import { getTicketIcon } from '../../rules/ticketIcon';
import { addToOtherProductBasketPending } from '../../state/actions';
import { QuoteDetails } from './QuoteDetails';
import { QuoteFrame } from './QuoteFrame';
import { counterActions, QuoteSummary } from './QuoteSummary';

type Props = {
  quote: OtherProductQuote;
  /** What the row counts: the quote of the car park in the basket. */
  held?: Quote;
  amount: number;
  onAmountChange: (quote: Quote, amount: number) => void;
  /** Opens the search for a car park. */
  onSearchStallo: () => void;
};

/** A car park's ticket. Its "+" sets out to choose one, and the row counts what comes back. */
export const OtherProductQuoteItem = memo(
  ({ quote, held, amount, onAmountChange, onSearchStallo }: Props) => {
    const { product, minPrice, maxPrice } = quote;
    const dispatch = useAppDispatch();
    const details = useQuoteDetails();
    const [usesKolvo] = useState(isKolvoEnabled);
    const isSignedIn = useAppSelector(isAuthenticated);
    const hasCard = useAppSelector(getTravelCardsStatus);
    const notice = useStalloNotice(usesKolvo);
    const [noticeHeight, setNoticeHeight] = useState(0);

    const counter = {
      amount,
      most: usesKolvo || isSignedIn ? 1 : 0,
      addOne: () => {
        onSearchStallo();
        dispatch(addToOtherProductBasketPending());
      },
      removeOne: () => held && onAmountChange(held, amount - 1),
    };

    const prices = [minPrice, maxPrice].flatMap((price) => (price ? [priceText(price)] : []));
    const [startPrice, endPrice] = prices;
    const spokenPrice =
      startPrice && endPrice
        ? translate('purchases.parking.accessibility.priceRange', { startPrice, endPrice })
        : (startPrice ?? '');
    const label = translate('kolvo.signInRequired.label');
    const descriptions = [product.description, product.longDescription].filter(Boolean).join(' ');

    return (
      <QuoteFrame>
        <QuoteSummary
          product={product}
          icon={getTicketIcon(product.type === 'STALLO_TICKET' ? product.type : product.id)}
          price={prices.join(' - ')}
          labels={[{ value: label }]}
          details={product.longDescription ? details : undefined}
          counter={counter}
          spoken={{
            label: `${product.name}. ${spokenPrice}`,
            hint: `${descriptions}. ${translate('purchases.accessibility.ticketLabel', { label })}`,
            most: 1,
            // A ticket that comes as a QR code needs no card.
            actions: hasCard || !usesKolvo ? counterActions(counter) : [],
          }}
        />
        {details.isExpanded && <QuoteDetails text={product.longDescription} />}
        {/* Keeps its height between two notices, or the list would jump. */}
        <View
          style={!notice && { height: noticeHeight }}
          onLayout={({ nativeEvent }) => setNoticeHeight(nativeEvent.layout.height)}
        >
          {notice && <StalloNotice {...notice} />}
        </View>
      </QuoteFrame>
    );
  },
);
