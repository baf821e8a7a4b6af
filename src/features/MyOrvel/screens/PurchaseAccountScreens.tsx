import type { ReactNode } from 'react';
import { Page } from '@/designSystem/headers/Page';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import { PurchasesRoutes, TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppSelector } from '@/store/hooks';
import { ThanksForSignUpContent } from '../components/confirmation/successContents';
import { ResendConfirmationContainer, ResetPasswordContainer } from '../components/forms/EmailForms';
import { LoginSignupPanel } from '../components/signup/LoginSignupPanel';
import { openInbox } from '../effects/openInbox';
import { getTempEmail } from '../state/profile/selectors';

/* To log in, sign up or repair an account without leaving the purchase. */

declare module '@/navigation/routes' {
  interface RouteParams {
    /** `from` is the route that opened it. */
    AccountLogin: { from?: string };
  }
}

type AccountPageProps = { title: string; onBack: () => void; children: ReactNode };

const AccountPage = (props: AccountPageProps) => (
  <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={props.onBack}>
    <Page {...props} />
  </AndroidBackButtonListener>
);

export function AccountLogin({ navigation }: ScreenProps<'AccountLogin'>) {
  // One step back can also be the checkout of vouchers that went with the session.
  const leave = () =>
    navigation.getParam('from') === PurchasesRoutes.PurchasesOverView
      ? navigation.navigate(PurchasesRoutes.PurchasesOverView)
      : navigation.goBack();

  return (
    <AccountPage title={translate('myorvel.account.accountLogin')} onBack={leave}>
      <LoginSignupPanel
        onResetPassword={() => navigation.navigate(TicketingRoutes.ResetPassword)}
        onResendMail={() => navigation.navigate(TicketingRoutes.ResendConfirmation)}
      />
    </AccountPage>
  );
}

export const AccountSignupConfirmation = ({ navigation }: ScreenProps) => (
  <AccountPage title={translate('myorvel.account.pleaseConfirm')} onBack={() => navigation.goBack()}>
    <ThanksForSignUpContent
      email={useAppSelector(getTempEmail)}
      onOpenInbox={openInbox}
      onPressResendMail={() => navigation.navigate(TicketingRoutes.ResendConfirmation)}
    />
  </AccountPage>
);

export const ResendConfirmation = ({ navigation }: ScreenProps) => (
  <AccountPage title={translate('myorvel.account.accountLogin')} onBack={() => navigation.goBack()}>
    <ResendConfirmationContainer />
  </AccountPage>
);

export const ResetPassword = ({ navigation }: ScreenProps) => (
  <AccountPage title={translate('myorvel.account.accountLogin')} onBack={() => navigation.goBack()}>
    <ResetPasswordContainer />
  </AccountPage>
);
