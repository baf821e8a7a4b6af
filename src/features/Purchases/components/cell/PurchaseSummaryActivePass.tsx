import { StyleSheet, View } from 'react-native';
import { colorMap, fonts, H16, spacing } from '@/designSystem';
import { stringLowerCase } from '@/features/BuyTicket/rules/productTexts';
import { getTicketIcon } from '@/features/BuyTicket/rules/ticketIcon';
import type { Receivable } from '@/features/Sales/records/orders';
import { getBoughtProduct } from '../../rules/product';
import { ProductBadge } from './ProductBadge';

type Props = { receivable: Receivable; isValid: boolean };

/** A pass in one line. No screen shows it. */
export function PurchaseSummaryActivePass({ receivable, isValid }: Props) {
  const product = getBoughtProduct(receivable);
  const color = isValid ? colorMap.endeavour : colorMap.doveGray1;
  return (
    <View style={styles.row}>
      <ProductBadge icon={getTicketIcon(product?.id)} size={28} color={color} />
      <H16 style={styles.name} fontFamily={fonts.bold} color={color}>
        {stringLowerCase(product?.name ?? '')}
      </H16>
      <H16 fontFamily={fonts.bold} color={isValid ? colorMap.orange : color}>
        1 active
      </H16>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  name: { flex: 1 },
});
