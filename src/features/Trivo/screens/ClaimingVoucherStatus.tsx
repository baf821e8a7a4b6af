import { FloatingButton, useTheme } from '@/designSystem';
import { ColoredPage } from '@/designSystem/headers/ClosablePage';
import { PurchasesNavigationActions } from '@/features/Purchases/hooks/navigation';
import { activateUsageAgreement } from '@/features/Purchases/state/purchases/voucherActions';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAnnouncementOfChange } from '@/services/accessibility';
import { showToast } from '@/store/app/actions';
import { useAppSelector } from '@/store/hooks';
import { ClaimOutcomeView } from '../components/ClaimOutcomeView';
import { claimIsRunning, getClaimOutcome } from '../rules/claimOutcome';
import { claimVoucher } from '../state/actions';
import { hasClaimedVoucher, isClaimingVoucher } from '../state/selectors';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** What became of a look-up, of a claim, or of the activation of a subscription's day. */
    VoucherClaimStatus: {
      status: string;
      voucherCode?: string;
      errorMessage?: string;
      /** The subscription and the day, to try again. */
      itemId?: string;
      travelDate?: string;
    };
  }
}

/** Tells what has become of a voucher or a day, and leads on. */
export function ClaimingVoucherStatus({ navigation }: ScreenProps<'VoucherClaimStatus'>) {
  const { voucherIndus_error } = useTheme().colors;
  const status = navigation.getParam('status');
  const isClaiming = useAppSelector(isClaimingVoucher);
  const told = getClaimOutcome(status);
  // Claimed at the second try: the new status follows in a moment.
  const isClaimed = useAppSelector(hasClaimedVoucher) && told.next?.step === 'claimAgain';
  const outcome = isClaiming || isClaimed ? claimIsRunning : told;
  useAnnouncementOfChange(translate(outcome.title));

  const goToPurchases = () =>
    PurchasesNavigationActions.navigateToPurchasesOverView(navigation, {
      opens: status === 'SUCCESS' ? 'VOUCHERS' : undefined,
    });
  const steps = {
    purchases: goToPurchases,
    anotherCode: () => PurchasesNavigationActions.navigateToExchangeVoucher(navigation),
    claimAgain: () => navigation.dispatch(claimVoucher()),
    activateAgain: () => {
      goToPurchases();
      navigation.dispatch(
        activateUsageAgreement({
          id: navigation.getParam('itemId', ''),
          travelDate: navigation.getParam('travelDate', ''),
          onError: (text) => text && navigation.dispatch(showToast({ text })),
        }),
      );
    },
  };

  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={goToPurchases}>
      <ColoredPage color={voucherIndus_error} onClose={goToPurchases}>
        <ClaimOutcomeView {...outcome} />
        {outcome.next && (
          <FloatingButton
            type="inverse"
            text={translate(outcome.next.buttonText)}
            onPress={steps[outcome.next.step]}
          />
        )}
      </ColoredPage>
    </AndroidBackButtonListener>
  );
}
