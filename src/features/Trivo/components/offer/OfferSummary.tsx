import { Image, StyleSheet, View } from 'react-native';
import { fonts, H17, H20, spacing, TagLabel, useTheme } from '@/designSystem';
import type { TrivoOffer } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { discountLabel } from '../../rules/offerTexts';
import { VoucherRow } from '../voucher/VoucherRow';

type Props = {
  offer: TrivoOffer;
  /** How the voucher stands, beside that it is one. */
  tags: readonly string[];
  countLeft?: number;
  /** Nothing is saved with it any more. */
  isSpent?: boolean;
};

/** What an offer is worth, for the voucher's colour. */
export function OfferSummary({ offer, tags, countLeft, isSpent }: Props) {
  const { colors } = useTheme();
  const { operation_text_01: color, operation_text_02, voucherIndus_percentage } = colors;
  const { product, departure, destination, quantity } = offer;
  const icon = offer.icon ?? product.icon;
  const isUnlimited = quantity.type === 'UNLIMITED';
  const discount = discountLabel(offer.split);

  return (
    <View style={styles.summary}>
      <View style={styles.tags}>
        {[translate('voucher.claimVoucher.voucher'), ...tags].map((text) => (
          <TagLabel
            key={text}
            text={text}
            backgroundColor={colors.voucherIndus_background_tag_label}
            textColor={colors.voucherIndus_background_tag_text}
          />
        ))}
      </View>
      <View style={styles.row}>
        {icon ? (
          <Image
            source={{ uri: `data:image/png;base64,${icon}` }}
            style={[styles.icon, { backgroundColor: color }]}
            accessible={false}
            aria-hidden
          />
        ) : null}
        <H17 fontFamily={fonts.bold} color={color} style={[styles.capitals, styles.name]}>
          {product.name}
        </H17>
      </View>
      <View style={styles.row}>
        <VoucherRow
          title={translate('voucher.claimVoucher.quantity')}
          text={isUnlimited ? translate('voucher.claimVoucher.unlimited') : countLeft?.toString()}
          color={color}
          style={styles.quantity}
        />
        {discount ? (
          <H20 fontFamily={fonts.bold} color={isSpent ? operation_text_02 : voucherIndus_percentage}>
            {discount}
          </H20>
        ) : null}
      </View>
      {departure && destination ? (
        <VoucherRow
          title={translate('voucher.claimVoucher.journey')}
          text={`${departure.name} - ${destination.name}`}
          color={color}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { gap: spacing['spacing-04'] },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing['spacing-03'] },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing['spacing-04'] },
  icon: { width: 40, height: 40, borderRadius: 8 },
  capitals: { textTransform: 'uppercase' },
  name: { flex: 1 },
  quantity: { flex: 1 },
});
