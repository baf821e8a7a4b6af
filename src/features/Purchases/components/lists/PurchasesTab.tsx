import { useMemo } from 'react';
import { ScrollView } from 'react-native';
import { isTicketingEnabled } from '@/config/settings';
import { OfflineScreen } from '@/designSystem';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { useTime } from '@/services/clock';
import { getNetworkState } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { PurchaseTabID } from '../../records';
import { orderPurchases } from '../../rules/listOrder';
import { filterPurchasesForTab } from '../../rules/lists';
import { getReceivables } from '../../state/purchases/selectors';
import { EmptyTabContent } from '../EmptyTabContent';
import type { PurchaseActions } from './PurchaseRow';
import { ReceivableList } from './ReceivableList';

type Props = PurchaseActions & { activeTab: PurchaseTabID; isLoading: boolean; refresh: () => void };

/** One list of the Purchases tab, or what stands in for it. */
export function PurchasesTab(props: Props) {
  const { activeTab } = props;
  const stored = useAppSelector(getReceivables);
  const now = useTime('minute');
  const receivables = useMemo(
    () => orderPurchases(activeTab, filterPurchasesForTab(stored, activeTab, now), now),
    [stored, activeTab, now],
  );
  const isSignedIn = useAppSelector(isAuthenticated);
  const isNetworkKnown = useAppSelector((state) => getNetworkState(state) !== null);

  if (!isNetworkKnown) return <OfflineScreen />;
  if (isSignedIn && isTicketingEnabled()) return <ReceivableList {...props} receivables={receivables} />;
  return (
    <ScrollView tabIndex={0}>
      <EmptyTabContent activeTab={activeTab} showLoginMessage={!isSignedIn} />
    </ScrollView>
  );
}
