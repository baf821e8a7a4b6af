import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import { getTicketIcon } from '@/features/BuyTicket/rules/ticketIcon';
import type { Instant } from '@/utils/dates/date';
import type { OrderPaymentStatus, PurchaseTabID, Receivable } from '../../records';
import { PurchaseCellTitle } from './PurchaseCellTitle';

export type PurchaseCellProps = {
  receivable: Receivable;
  activeTab: PurchaseTabID;
  paymentStatus?: OrderPaymentStatus;
  /** When it was ordered by the phone's clock; else its own issuing time counts. */
  orderedAt?: Instant;
  rebuyTicket?: () => void;
  continuePayment?: () => void;
  cancelPayment?: () => void;
  contactSupport?: (wantsRefundForm?: boolean) => void;
  navigateToActivatePassTicket?: () => void;
  /** Then it has neither a frame nor a title of its own. */
  isFromExpandableList?: boolean;
};

/** A bought product, with all that can be done with it. */
export const PurchaseCell = memo(({ receivable, activeTab }: PurchaseCellProps) => {
  const { cell_background_ui_01 } = useTheme().colors;
  const product = receivable.product ?? receivable.trivoProduct;
  return (
    <View style={[styles.card, { backgroundColor: cell_background_ui_01 }]}>
      <PurchaseCellTitle
        title={product?.name ?? ''}
        iconImg={getTicketIcon(product?.id)}
        isActive={activeTab === 'VALID'}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 20,
    marginTop: spacing['spacing-05'],
    padding: spacing['spacing-05'],
    borderRadius: 8,
  },
});
