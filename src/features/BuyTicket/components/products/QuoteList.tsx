import type { ReactElement } from 'react';
import { FlatList } from 'react-native';
import { clearOfFloatingButton, Spinner, useRefreshControl } from '@/designSystem';
import type { OtherProductQuote } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { useReasonAnnouncement, useResultsAnnouncement } from '@/services/accessibility';
import { EmptyListWithRefresh } from './EmptyListWithRefresh';

export type ListOfQuotes<Offer> = {
  quotes: readonly Offer[];
  isFetching: boolean;
  /** Only the list of the tab on show tells how many it has found. */
  isActive: boolean;
  refresh: () => void;
};

type Props<Offer> = ListOfQuotes<Offer> & {
  renderQuote: (quote: Offer) => ReactElement;
  footer?: ReactElement;
};

/** What the lists of all tabs share. While new quotes are on their way, the old ones are out of sight. */
export function QuoteList<Offer extends OtherProductQuote>(props: Props<Offer>) {
  const { quotes, isFetching, isActive, refresh, renderQuote, footer } = props;
  const refreshControl = useRefreshControl({ isRefreshing: false, onRefresh: refresh });
  const found = isActive && !isFetching ? quotes : null;
  const noneText = translate('purchases.noProductsFound');
  useResultsAnnouncement(found);
  useReasonAnnouncement(found?.length === 0 ? noneText : undefined);

  if (isFetching) return <Spinner />;
  if (quotes.length === 0) return <EmptyListWithRefresh text={noneText} onRefresh={refresh} />;
  return (
    <FlatList
      data={quotes}
      keyExtractor={({ product }, position) => `${product.id}_${position}`}
      renderItem={({ item }) => renderQuote(item)}
      ListFooterComponent={footer}
      refreshControl={refreshControl}
      showsVerticalScrollIndicator={false}
      {...clearOfFloatingButton(130)}
    />
  );
}
