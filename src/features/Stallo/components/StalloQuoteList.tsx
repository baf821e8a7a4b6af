import { useCallback, useLayoutEffect } from 'react';
import { NoDataAvailable, Spinner } from '@/designSystem';
import { QuoteFrame } from '@/features/BuyTicket/components/quote/QuoteFrame';
import { TicketsErrorView } from '@/features/BuyTicket/components/TicketsErrorView';
import { fetchStalloQuotes } from '@/features/BuyTicket/state/actions';
import {
  getFetchingStalloQuotesFailed,
  getIsFetchingStalloQuotes,
  getStalloQuotes,
} from '@/features/BuyTicket/state/selectors';
import { translate } from '@/i18n/translate';
import { useResultsAnnouncement } from '@/services/accessibility';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { sortStalloQuotesByName } from '../rules/carParks';
import { StalloHeading } from './StalloHeading';
import { type StalloChoice, StalloQuoteItem } from './StalloQuoteItem';

type Props = StalloChoice & { id: string; startDate: Instant };

/** What a car park offers on a day. */
export function StalloQuoteList({ id, startDate, ...choice }: Props) {
  const dispatch = useAppDispatch();
  const quotes = useAppSelector(getStalloQuotes);
  const isLoading = useAppSelector(getIsFetchingStalloQuotes);
  const hasFailed = useAppSelector(getFetchingStalloQuotesFailed);

  const day = toDateString(startDate);
  const load = useCallback(() => {
    dispatch(fetchStalloQuotes({ locationId: id, startDate: day }));
  }, [dispatch, id, day]);
  // Before anything is drawn: what is held is for another car park or another day.
  useLayoutEffect(load, [load]);
  useResultsAnnouncement(isLoading ? null : quotes);

  if (isLoading) return <Spinner />;
  if (hasFailed) return <TicketsErrorView showRefetchButton onPress={load} />;
  if (quotes.length === 0) return <NoDataAvailable text={translate('purchases.noProductsFound')} />;
  return (
    <>
      <StalloHeading text={translate('purchases.parking.selectParking')} />
      {sortStalloQuotesByName(quotes).map((quote, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nothing forbids the service to quote a product twice.
        <QuoteFrame key={`${quote.product.id}_${position}`}>
          <StalloQuoteItem quote={quote} {...choice} />
        </QuoteFrame>
      ))}
    </>
  );
}
