import { View } from 'react-native';
import { spacing } from '@/designSystem';
import { ColoredPage } from '@/designSystem/headers/ClosablePage';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useRedemption, type WaysOut } from '../../hooks/useRedemption';
import { describeVoucher } from '../../rules/offerTexts';
import { claimVoucher } from '../../state/actions';
import { getTrivoVoucher, isClaimingVoucher, isFetchingVoucher } from '../../state/selectors';
import { ClaimVoucherSummary } from '../voucher/ClaimVoucherSummary';
import { VoucherInd } from '../voucher/VoucherInd';
import { OverviewLayout } from './OverviewLayout';

/** Claims the voucher that was looked up where it stands. No route shows it. */
export function VoucherClaimContainer(waysOut: WaysOut) {
  const dispatch = useAppDispatch();
  const { cancelRedeem, whenSignedIn } = useRedemption(waysOut);
  const voucher = useAppSelector(getTrivoVoucher);
  const isFetching = useAppSelector(isFetchingVoucher);
  const isClaiming = useAppSelector(isClaimingVoucher);
  return (
    <ColoredPage onClose={cancelRedeem}>
      <OverviewLayout
        title={translate('voucher.claimVoucher.title')}
        text={translate('voucher.claimVoucher.intro')}
        redeem={{
          text: translate(isClaiming ? 'global.isLoading' : 'voucher.claimVoucher.buttonToAddClaim'),
          onPress: whenSignedIn(() => dispatch(claimVoucher())),
          disabled: isClaiming || isFetching,
        }}
        cancel={{ onPress: cancelRedeem, disabled: isFetching }}
      >
        {voucher && (
          <View style={{ gap: spacing['spacing-05'] }}>
            <ClaimVoucherSummary {...describeVoucher(voucher)} />
            {voucher.offers.map((offer, position) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: an offer that is not in an account yet has no id
              <VoucherInd key={position} offer={offer} status={voucher.status} />
            ))}
          </View>
        )}
      </OverviewLayout>
    </ColoredPage>
  );
}
