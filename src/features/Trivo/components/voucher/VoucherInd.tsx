import { StyleSheet, View } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import type { TrivoOffer } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { useTime } from '@/services/clock';
import { readDate } from '@/utils/dates/date';
import { expiryText } from '../../rules/offerTexts';
import { OfferSummary } from '../offer/OfferSummary';

const DAYS_BEFORE_EXPIRY = 15;

/** An offer by its own last day, on which it counts as expired. No screen shows it. */
export function VoucherInd({ offer, status }: { offer: TrivoOffer; status: string }) {
  const { voucherIndus_background, operation_text_02 } = useTheme().colors;
  const now = useTime('day');
  const end = offer.endValidityDate ? readDate(offer.endValidityDate).valueOf() : Infinity;
  const isCloseToExpiry = readDate(now).add(DAYS_BEFORE_EXPIRY, 'day').valueOf() >= end;
  const tag = now >= end ? translate('voucher.claimVoucher.expired') : isCloseToExpiry && expiryText(end);
  return (
    <View style={[styles.card, { backgroundColor: voucherIndus_background, borderColor: operation_text_02 }]}>
      <OfferSummary
        offer={offer}
        tags={status === 'ACTIVE' && tag ? [tag] : []}
        countLeft={offer.quantity.value}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // It has the screen's own colour in one of the themes.
  card: { padding: spacing['spacing-05'], borderRadius: 8, borderWidth: StyleSheet.hairlineWidth },
});
