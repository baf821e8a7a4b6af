import { useMemo } from 'react';
import { clearOfFloatingButton, Spinner, useRefreshControl, withOfflineScreen } from '@/designSystem';
import { TicketsErrorView } from '@/features/BuyTicket/components/TicketsErrorView';
import type { PurchaseTabID, Receivable } from '@/features/Sales/records/orders';
import { useTime } from '@/services/clock';
import { useAppSelector } from '@/store/hooks';
import { orderPurchases } from '../../rules/listOrder';
import { filterByProductType, filterPurchasesForTab, type ProductGroup } from '../../rules/lists';
import {
  areReceivablesUnknown,
  getListedReceivables,
  getTimestampLastReceivableSync,
} from '../../state/purchases/selectors';
import { EmptyTabContent } from '../EmptyTabContent';
import { ProductList, type SoughtTicketProps } from '../TicketInSight';
import { ProductTypeReceivableGroup } from './ProductTypeReceivableGroup';
import { type PurchaseActions, PurchaseRow } from './PurchaseRow';

const ErrorOrOffline = withOfflineScreen(TicketsErrorView);

type Props = PurchaseActions &
  SoughtTicketProps & {
    activeTab: PurchaseTabID;
    isLoading: boolean;
    refresh: () => void;
  };

/** What stands alone needs no group: a valid product, and a pass, which has its tickets in itself. */
const aloneOrGroup = (receivables: Receivable[], activeTab: PurchaseTabID): (Receivable | ProductGroup)[] =>
  activeTab === 'VALID'
    ? receivables
    : filterByProductType(receivables).map((group) => {
        const [first] = group.receivables;
        return first?.type === 'PASS' ? first : group;
      });

/** The products of a tab. They stay while they are fetched again. */
export function ReceivableList({
  activeTab,
  isLoading,
  refresh,
  ticketId,
  onTicketShown,
  ...actions
}: Props) {
  // While nothing is known, "no tickets" could be wrong.
  const isFirstFetch = useAppSelector((state) => getTimestampLastReceivableSync(state) === null) && isLoading;
  const isUnknown = useAppSelector(areReceivablesUnknown);
  const refreshControl = useRefreshControl({ isRefreshing: isLoading, onRefresh: refresh });
  const stored = useAppSelector(getListedReceivables);
  const now = useTime('minute');
  const rows = useMemo(() => {
    const listed = filterPurchasesForTab(stored, activeTab, now);
    return aloneOrGroup(orderPurchases(activeTab, listed, now), activeTab);
  }, [stored, activeTab, now]);
  const { style, contentContainerStyle } = clearOfFloatingButton();
  const drawEmpty = () => {
    if (isFirstFetch) return <Spinner />;
    if (isUnknown) return <ErrorOrOffline showRefetchButton onPress={refresh} />;
    return <EmptyTabContent activeTab={activeTab} showLoginMessage={false} />;
  };
  return (
    <ProductList
      data={rows}
      ticketId={ticketId}
      onTicketShown={onTicketShown}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) =>
        'receivables' in item ? (
          <ProductTypeReceivableGroup {...actions} activeTab={activeTab} productTypeItem={item} />
        ) : (
          <PurchaseRow {...actions} activeTab={activeTab} receivable={item} />
        )
      }
      ListEmptyComponent={rows.length === 0 ? drawEmpty() : undefined}
      initialNumToRender={2}
      // A clock ticks beside each valid code. But a group that is left out closes.
      windowSize={activeTab === 'VALID' ? 5 : undefined}
      // The keyboard scrolls it also when it holds no control.
      tabIndex={0}
      refreshControl={refreshControl}
      showsVerticalScrollIndicator={false}
      style={style}
      contentContainerStyle={[{ paddingTop: 10 }, contentContainerStyle]}
    />
  );
}
