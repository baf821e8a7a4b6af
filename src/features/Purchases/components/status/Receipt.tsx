import { ScrollView, StyleSheet, View } from 'react-native';
import { clearOfFloatingButton, spacing } from '@/designSystem';
import { OrderLine } from '@/features/BuyTicket/components/orderLine/OrderLine';
import { translate } from '@/i18n/translate';
import type { Order } from '../../records';
import { filterOrderItemsByUserAndType } from '../../rules/orderItems';
import type { Verdict } from '../../rules/verdict';
import { PurchaseStatusConfirmation, PurchaseStatusIcon, PurchaseStatusTitle } from './outcome';
import { PurchaseStatusSummary } from './PurchaseStatusSummary';
import { PurchaseStatusSupport } from './PurchaseStatusSupport';

type ReceiptProps = { order: Order; verdict: Verdict; email?: string };

/** What has become of an order, and what is in it. */
export const Receipt = ({ order: { items, price }, verdict, email }: ReceiptProps) => (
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
      {filterOrderItemsByUserAndType(items).map(({ orderItem, amount }) => (
        <OrderLine key={items.indexOf(orderItem)} item={orderItem} amount={amount} />
      ))}
      {price && <PurchaseStatusSummary currency={price.currency} price={price.amount} />}
      {verdict.offersSupport && <PurchaseStatusSupport />}
    </View>
  </ScrollView>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing['spacing-05'], paddingBottom: spacing['spacing-06'] },
});
