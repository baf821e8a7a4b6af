/*
 * Puts the shared login and signup panel on a page with a text about the voucher above it. The
 * panel gets handlers for a forgotten password and a confirmation mail, both leading into the
 * ticket purchase's screens; nothing here reacts to a completed login. Back names the voucher
 * overview as its target and hands it no voucher code.
 */
import { fonts, H14, useTheme } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { LoginSignupPanel } from '@/features/MyOrvel/components/signup/LoginSignupPanel';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { VoucherNavigationActions } from '../hooks/navigation';

/** For whom a voucher waits until they are signed in. */
export function VoucherLogin({ navigation }: ScreenProps) {
  const { text_01 } = useTheme().colors;
  return (
    <Page
      title={translate('settings.redeemVoucher.title')}
      onBack={() => VoucherNavigationActions.navigateToVoucherOverview(navigation)}
    >
      <LoginSignupPanel
        loginDescription={
          <H14 fontFamily={fonts.book} color={text_01}>
            {translate('voucher.login.description')}
          </H14>
        }
        onResetPassword={() => NewPurchaseNavigationActions.navigateToResetPassword(navigation)}
        onResendMail={() => NewPurchaseNavigationActions.navigateToResendConfirmation(navigation)}
      />
    </Page>
  );
}
