import { memo, type ReactNode, useCallback, useEffect, useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { clearOfFloatingButton, Spinner } from '@/designSystem';
import type { BasketItem, ProductTab, Quote, TicketingLocation } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { filterQuotesByFilters } from '../../rules/quotes';
import { fetchQuotesForOtherProducts } from '../../state/actions';
import {
  getFetchingQuotesForOtherProductsFailed,
  getIsFetchingQuotesForOtherProducts,
  getQuotesForOtherProducts,
} from '../../state/selectors';
import { EmptySearchFields } from '../EmptySearchFields';
import { TicketsErrorView } from '../TicketsErrorView';
import { OtherProductList } from './OtherProductList';
import { ProductList } from './ProductList';
import { ProductOptionsSummary, type ShownOptions } from './ProductOptionsSummary';

/** What all tabs are given alike. */
export type Offers = ShownOptions & {
  departure: TicketingLocation | null;
  destination: TicketingLocation | null;
  locationsMatch: boolean;
  quotes: readonly Quote[];
  isFetchingQuotes: boolean;
  showErrorView: boolean;
  refetch: () => void;
  showFetchMore: boolean;
  isFetchingMoreQuotes: boolean;
  fetchMore: () => void;
  basket: readonly BasketItem[];
  changeItemAmountInBasket: (quote: Quote, amount: number) => void;
  openProductFilter: (tab: ProductTab) => void;
  navigateToSearchStallo: () => void;
};

type TabProps = Offers & { tab: ProductTab; activeView: ProductTab };

function UnderSummary({ children, openProductFilter, ...props }: TabProps & { children: ReactNode }) {
  const { tab, travelClass, itinerary, date, returnDate } = props;
  const openOptions = () => {
    triggerHaptic(HapticEvents.SALES_OPEN_PURCHASE_SETTINGS);
    eventTracking(Events.ProductSelectionOptions);
    openProductFilter(tab);
  };
  return (
    <View style={styles.page}>
      <ProductOptionsSummary {...{ tab, travelClass, itinerary, date, returnDate }} onPress={openOptions} />
      {children}
    </View>
  );
}

/** What is said in place of a list. In large letters it is longer than the page. */
const Notice = ({ children }: { children: ReactNode }) => (
  <ScrollView {...clearOfFloatingButton()} tabIndex={0}>
    {children}
  </ScrollView>
);

const FailedQuotes = ({ refetch }: Pick<Offers, 'refetch'>) => (
  <Notice>
    <TicketsErrorView showRefetchButton onPress={refetch} />
  </Notice>
);

function QuotesOfTab(props: TabProps) {
  const { tab, quotes, travelClass, itinerary, refetch } = props;
  const ofTab = useMemo(
    () => filterQuotesByFilters(quotes, travelClass, itinerary, tab),
    [quotes, travelClass, itinerary, tab],
  );

  if (props.locationsMatch)
    return (
      <Notice>
        <TicketsErrorView message={translate('tickets.errors.locationsCannotBeEqual')} />
      </Notice>
    );
  if (props.showErrorView) return <FailedQuotes refetch={refetch} />;
  return (
    <ProductList
      tab={tab}
      quotes={ofTab}
      isActive={tab === props.activeView}
      isFetching={props.isFetchingQuotes}
      refresh={refetch}
      basket={props.basket}
      changeItemAmountInBasket={props.changeItemAmountInBasket}
      showFetchMore={props.showFetchMore}
      isFetchingMore={props.isFetchingMoreQuotes}
      fetchMore={props.fetchMore}
    />
  );
}

export const TicketsTab = memo((props: TabProps) => {
  const { departure, destination, showErrorView } = props;
  // The pages scroll, so the keyboard needs a stop in each.
  if (props.isFetchingQuotes) return <Spinner tabIndex={0} />;
  const asksForStations = showErrorView ? !departure && !destination : !departure || !destination;
  return (
    <UnderSummary {...props}>
      {asksForStations ? <EmptySearchFields /> : <QuotesOfTab {...props} />}
    </UnderSummary>
  );
});

/** Passes need no route. */
export const PassesTab = memo((props: TabProps) => (
  <UnderSummary {...props}>
    <QuotesOfTab {...props} />
  </UnderSummary>
));

export const OtherProductsTab = memo((props: TabProps) => {
  const dispatch = useAppDispatch();
  const quotes = useAppSelector(getQuotesForOtherProducts);
  const isFetching = useAppSelector(getIsFetchingQuotesForOtherProducts);
  const hasFailed = useAppSelector(getFetchingQuotesForOtherProductsFailed);
  const refresh = useCallback(() => void dispatch(fetchQuotesForOtherProducts()), [dispatch]);
  useEffect(refresh, [refresh]);

  return (
    <UnderSummary {...props}>
      {hasFailed ? (
        <FailedQuotes refetch={refresh} />
      ) : (
        <OtherProductList
          quotes={quotes}
          isActive={props.tab === props.activeView}
          isFetching={isFetching}
          refresh={refresh}
          basket={props.basket}
          changeItemAmountInBasket={props.changeItemAmountInBasket}
          navigateToSearchStallo={props.navigateToSearchStallo}
        />
      )}
    </UnderSummary>
  );
});

const styles = StyleSheet.create({ page: { flex: 1 } });
