import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { clearOfFloatingButton, spacing } from '@/designSystem';
import { OrderLine } from '@/features/BuyTicket/components/orderLine/OrderLine';
import type { OrderItem } from '@/features/Sales/records/orders';
import type { Price } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { filterOrderItemsByUserAndType } from '../../rules/orderItems';
import type { Verdict } from '../../rules/verdict';
import { PurchaseStatusConfirmation, PurchaseStatusIcon, PurchaseStatusTitle } from './outcome';
import { PurchaseStatusSummary } from './PurchaseStatusSummary';
import { PurchaseStatusSupport } from './PurchaseStatusSupport';

type ReceiptProps = PropsWithChildren<{ verdict: Verdict; email?: string; total?: Price }>;

/** What has become of an order, and what is in it: its children are its lines. */
export const Receipt = ({ verdict, email, total, children }: ReceiptProps) => (
  // The keyboard scrolls it also when it holds no control.
  <ScrollView {...clearOfFloatingButton()} tabIndex={0}>
    <View style={styles.content}>
      <PurchaseStatusIcon iconToShow={verdict.icon} />
      <PurchaseStatusTitle text={translate(verdict.title)} />
      <PurchaseStatusConfirmation
        message={translate(verdict.message)}
        email={email?.toLowerCase()}
        showEmail={verdict.showsEmail}
      />
      {children}
      {total && <PurchaseStatusSummary currency={total.currency} price={total.amount} />}
      {verdict.offersSupport && <PurchaseStatusSupport />}
    </View>
  </ScrollView>
);

export const OrderLines = ({ items }: { items: readonly OrderItem[] }) =>
  filterOrderItemsByUserAndType(items).map(({ orderItem, amount }) => (
    <OrderLine key={items.indexOf(orderItem)} item={orderItem} amount={amount} />
  ));

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing['spacing-05'], paddingBottom: spacing['spacing-06'] },
});
