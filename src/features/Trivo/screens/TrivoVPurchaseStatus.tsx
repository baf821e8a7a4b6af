/*
 * Shows what became of a voucher order: a verdict, the total and a line for each ordered use. The
 * verdict is judged from the order, from whether its receivables are still awaited, and from the
 * route's flags, and it is worked out again whenever the store brings news. The lines and the
 * total come from the basket in the route parameters, so they stay put while the verdict changes.
 * Without a signed-in user there is only a title and the button to the purchases.
 */
import { FloatingButton } from '@/designSystem';
import { ColoredPage } from '@/designSystem/headers/ClosablePage';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import { PurchaseStatusTitle } from '@/features/Purchases/components/status/outcome';
import { Receipt } from '@/features/Purchases/components/status/Receipt';
import { useVerdictReport } from '@/features/Purchases/hooks/useVerdictReport';
import { areReceivablesAwaited } from '@/features/Purchases/rules/orderStatus';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import { asExchange, judgeOrder } from '@/features/Purchases/rules/verdict';
import { fetchReceivables } from '@/features/Purchases/state/purchases/actions';
import { getOrderByOrderId, getReceivablesByOrderId } from '@/features/Purchases/state/purchases/selectors';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppSelector } from '@/store/hooks';
import { TrivoOrderLine } from '../components/TrivoOrderLine';
import { totalOfTrivoBasket } from '../rules/classChange';

declare module '@/navigation/routes' {
  interface RouteParams {
    TrivoVPurchaseStatus: {
      /** What the order has become; nothing as long as the service has not carried it out. */
      purchaseOrder?: UsageAgreements;
      /** Whether nothing is left to pay. */
      freeTicket?: boolean;
      isVoucherExchange?: boolean;
      /** What was ordered. The basket itself is empty by now. */
      basket: readonly TrivoVoucherBasketItem[];
    };
  }
}

/** The result of a voucher basket's order. What the watching of its usage agreements brings in, it shows. */
export function TrivoVPurchaseStatus({ navigation }: ScreenProps<'TrivoVPurchaseStatus'>) {
  const { purchaseOrder, freeTicket, isVoucherExchange, basket = [] } = navigation.state.params ?? {};
  const user = useAppSelector(getUser);
  // A `purchaseOrder`, when given, must hold at least one agreement, since the id of the first is
  // read without a further test.
  const stored = useAppSelector((state) => getOrderByOrderId(state, purchaseOrder?.[0].id));
  // Gathers the receivables of all the agreements, counting one that has none yet as an empty
  // list. Only the result of the check leaves the selector, so the array built on each run does
  // not by itself cause a render.
  const isAwaited = useAppSelector((state) =>
    areReceivablesAwaited(purchaseOrder?.flatMap(({ id }) => getReceivablesByOrderId(state)[id] ?? []) ?? []),
  );
  // The stored order goes first because it can change while the screen is open; the route
  // parameter stays as it was and serves until the order is in the store.
  const order = stored ?? purchaseOrder?.[0];
  // The receivables themselves are not handed over: an empty list says that they are awaited,
  // undefined that they are not.
  const judged = judgeOrder({ order, receivables: isAwaited ? [] : undefined, freeTicket });
  const verdict = isVoucherExchange ? asExchange(judged) : judged;
  useVerdictReport(order, verdict, isVoucherExchange);

  // Serves the header and the Android back button alike, so neither returns to the screens that
  // placed the order.
  const close = () => navigation.navigate('App');
  const goToPurchases = () => {
    navigation.dispatch(fetchReceivables());
    navigation.navigate('Purchases');
  };

  // The first item's currency stands for the whole total, so a basket is expected to hold one
  // currency.
  const currency = basket[0]?.quote.price.b2c.currency ?? '';
  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={close}>
      <ColoredPage onClose={close}>
        {user ? (
          <Receipt
            verdict={verdict}
            email={user.email}
            total={{ amount: totalOfTrivoBasket(basket), currency }}
          >
            {basket.map((item, position) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a use has no identity, and its line no state
              <TrivoOrderLine key={position} trivoBasket={item} amount={1} />
            ))}
          </Receipt>
        ) : (
          <PurchaseStatusTitle text={translate('tickets.ticketsNavTitle')} />
        )}
        <FloatingButton
          type="inverse"
          text={translate('purchases.purchaseStatus.buttonTitle')}
          onPress={goToPurchases}
        />
      </ColoredPage>
    </AndroidBackButtonListener>
  );
}
