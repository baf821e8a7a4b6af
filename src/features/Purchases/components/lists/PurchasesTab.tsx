import type { PropsWithChildren } from 'react';
import { ScrollView } from 'react-native';
import { hasAccount, hasTicketing } from '@/config/featuresOfThisRun';
import { OfflineScreen } from '@/designSystem';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import type { PurchaseTabID } from '@/features/Sales/records/orders';
import { getNetworkState } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { getReceivables } from '../../state/purchases/selectors';
import { EmptyTabContent } from '../EmptyTabContent';

/** One list of the Purchases tab, or what stands in for it. */
export function PurchasesTab({ activeTab, children }: PropsWithChildren<{ activeTab: PurchaseTabID }>) {
  const isSignedIn = useAppSelector(isAuthenticated);
  const hasTickets = useAppSelector((state) => getReceivables(state).length > 0);
  const isConnectionKnown = useAppSelector((state) => getNetworkState(state) !== null);

  // Tickets of an earlier run are there before the phone has told of its connection.
  if (!isConnectionKnown && !hasTickets) return <OfflineScreen />;
  // They are the traveller's own, even when nothing is sold or the phone has lost the login: signing out removes them.
  const areVouchersOff = activeTab === 'VOUCHERS' && !hasTicketing();
  const canList = activeTab === 'VOUCHERS' ? isSignedIn && !areVouchersOff : isSignedIn || hasTickets;
  if (canList) return children;
  return (
    <ScrollView tabIndex={0}>
      <EmptyTabContent
        activeTab={activeTab}
        showLoginMessage={!isSignedIn && hasAccount()}
        areVouchersOff={areVouchersOff}
      />
    </ScrollView>
  );
}
