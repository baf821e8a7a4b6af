import { memo, useCallback } from 'react';
import type { PurchaseTabID, Receivable } from '@/features/Sales/records/orders';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useAppSelector } from '@/store/hooks';
import { useOrderPayment } from '../../hooks/useOrderPayment';
import { getOrderByOrderId } from '../../state/purchases/selectors';
import { PurchaseCell } from '../cell/PurchaseCell';

/** What the overview does for its products. Each stays the same, so that one changed ticket draws one row. */
export type PurchaseActions = {
  navigateToActivatePassTicket: (pass: Receivable) => void;
  rebuyTicket: (receivable: Receivable) => void;
  contactSupport: (wantsRefundForm?: boolean) => void;
};

type Props = PurchaseActions & {
  receivable: Receivable;
  activeTab: PurchaseTabID;
  isFromExpandableList?: boolean;
};

/** A bought product with the payment of its order, and with what can be done with both. */
export const PurchaseRow = memo((props: Props) => {
  const { receivable, navigateToActivatePassTicket, rebuyTicket } = props;
  const payment = useOrderPayment(receivable.orderId);
  const orderedAt = useAppSelector((state) => getOrderByOrderId(state, receivable.orderId)?.orderedAt);

  const buyAgain = useCallback(() => {
    eventTracking(Events.Rebuy);
    rebuyTicket(receivable);
  }, [receivable, rebuyTicket]);
  const activate = useCallback(
    () => navigateToActivatePassTicket(receivable),
    [receivable, navigateToActivatePassTicket],
  );

  return (
    <PurchaseCell
      {...payment}
      receivable={receivable}
      activeTab={props.activeTab}
      isFromExpandableList={props.isFromExpandableList}
      orderedAt={orderedAt}
      rebuyTicket={buyAgain}
      navigateToActivatePassTicket={activate}
      contactSupport={props.contactSupport}
    />
  );
});
