import { FloatingButton } from '@/designSystem';
import { ColoredPage } from '@/designSystem/headers/ClosablePage';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { getCurrentOrderId } from '@/features/BuyTicket/state/selectors';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useTime } from '@/services/clock';
import { useAppSelector } from '@/store/hooks';
import { OrderLines, Receipt } from '../components/status/Receipt';
import { useVerdictReport } from '../hooks/useVerdictReport';
import { asExchange, getVerdict } from '../rules/verdict';
import {
  getOrderByOrderId,
  getOrderIdsForReceivablesToSync,
  getPaymentOfOrder,
  getReceivablesByOrderId,
} from '../state/purchases/selectors';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** Without an id it shows the current order. */
    PurchaseStatus: { purchaseId?: string; freeTicket?: boolean; isVoucherExchange?: boolean };
  }
}

/** The result of an order. It asks for nothing: it follows what the watching of the order brings in. */
export function PurchaseStatus({ navigation }: ScreenProps<'PurchaseStatus'>) {
  const orderId = useAppSelector((state) => navigation.getParam('purchaseId') ?? getCurrentOrderId(state));
  const user = useAppSelector(getUser);
  const order = useAppSelector((state) => user && getOrderByOrderId(state, orderId));
  const listed = useAppSelector((state) => (order ? getReceivablesByOrderId(state)[order.id] : undefined));
  // An order is ready before its tickets have been fetched.
  const isQueued = useAppSelector(
    (state) => order && getOrderIdsForReceivablesToSync(state).includes(order.id),
  );
  const receivables = listed ?? (isQueued ? [] : undefined);
  const payment = useAppSelector((state) => (order ? getPaymentOfOrder(state, order.id) : undefined));
  // An order that nobody has paid is given up after half an hour.
  useTime('minute');
  const outcome = getVerdict({ order, receivables, payment, freeTicket: navigation.getParam('freeTicket') });
  const isExchange = navigation.getParam('isVoucherExchange', false);
  const verdict = outcome && isExchange ? asExchange(outcome) : outcome;
  useVerdictReport(order, verdict, isExchange);

  const close = () => navigation.navigate('App');
  const tryAgain = () => {
    eventTracking(Events.PurchaseStatusRetry, { status: order?.status });
    // Left open below the checkout, it would come up again in place of the next order's status.
    navigation.goBack();
    NewPurchaseNavigationActions.navigateToCheckout(navigation);
  };

  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={close}>
      <ColoredPage title={verdict ? undefined : translate('tickets.ticketsNavTitle')} onClose={close}>
        {order && verdict && (
          <Receipt verdict={verdict} email={user?.email} total={order.price}>
            <OrderLines items={order.items} />
          </Receipt>
        )}
        <FloatingButton
          type="inverse"
          text={translate(`purchases.purchaseStatus.buttonTitle${verdict?.offersRetry ? 'TryAgain' : ''}`)}
          onPress={verdict?.offersRetry ? tryAgain : () => navigation.navigate('Purchases')}
        />
      </ColoredPage>
    </AndroidBackButtonListener>
  );
}
