import { StyleSheet } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import type { TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { useAppSelector } from '@/store/hooks';
import { describeVoucher } from '../../rules/offerTexts';
import { isClaimingVoucher, isFetchingVoucher } from '../../state/selectors';
import { VoucherOfferCard } from '../offer/VoucherOfferCard';
import { ClaimVoucherSummary } from '../voucher/ClaimVoucherSummary';
import { OverviewLayout } from './OverviewLayout';

type Props = { voucher: TrivoVoucherRecord; claim: () => void; cancelRedeem: () => void };

/** What a zone-subscription voucher would add to the account. */
export function TrivoVoucherOverview({ voucher, claim, cancelRedeem }: Props) {
  const { operation_text_02 } = useTheme().colors;
  const isFetching = useAppSelector(isFetchingVoucher);
  const isClaiming = useAppSelector(isClaimingVoucher);
  return (
    <OverviewLayout
      title={translate('voucher.claim.title')}
      text={translate('voucher.claim.description')}
      redeem={{
        text: translate(isClaiming ? 'global.isLoading' : 'voucher.claim.addToMyAccount'),
        onPress: claim,
        disabled: isClaiming || isFetching,
      }}
      cancel={{ onPress: cancelRedeem, disabled: isFetching }}
    >
      <ClaimVoucherSummary {...describeVoucher(voucher)} />
      {voucher.offers.map((offer, position) => (
        <VoucherOfferCard
          // biome-ignore lint/suspicious/noArrayIndexKey: an offer that is not in an account yet has no id
          key={position}
          offer={offer}
          voucher={voucher}
          hideUseVoucher
          containerStyle={[styles.offer, { borderColor: operation_text_02 }]}
        />
      ))}
    </OverviewLayout>
  );
}

const styles = StyleSheet.create({
  // The card has the screen's own colour in one of the themes.
  offer: { marginTop: spacing['spacing-05'], borderWidth: StyleSheet.hairlineWidth },
});
