import type { ReactNode } from 'react';
import { Page } from '@/designSystem/headers/Page';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import { PurchasesRoutes } from '@/navigation/routeNames';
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

const LoginPage = (props: { onBack: () => void; children: ReactNode }) => (
  <Page title={translate('myorvel.account.accountLogin')} {...props} />
);

export function AccountLogin({ navigation }: ScreenProps<'AccountLogin'>) {
  // From there, one step back would be the products of a purchase that nobody began.
  const leave = () =>
    navigation.getParam('from') === PurchasesRoutes.PurchasesOverView
      ? navigation.navigate(PurchasesRoutes.PurchasesOverView)
      : navigation.goBack();

  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={leave}>
      <LoginPage onBack={leave}>
        <LoginSignupPanel
          onResetPassword={() => NewPurchaseNavigationActions.navigateToResetPassword(navigation)}
          onResendMail={() => NewPurchaseNavigationActions.navigateToResendConfirmation(navigation)}
        />
      </LoginPage>
    </AndroidBackButtonListener>
  );
}

/** Its title is English, whatever the app's language. */
export const AccountSignupConfirmation = ({ navigation }: ScreenProps) => (
  <Page title="Please confirm" onBack={() => navigation.goBack()}>
    <ThanksForSignUpContent
      email={useAppSelector(getTempEmail)}
      onOpenInbox={openInbox}
      onPressResendMail={() => NewPurchaseNavigationActions.navigateToResendConfirmation(navigation)}
    />
  </Page>
);

export const ResendConfirmation = ({ navigation }: ScreenProps) => (
  <LoginPage onBack={() => navigation.goBack()}>
    <ResendConfirmationContainer />
  </LoginPage>
);

export const ResetPassword = ({ navigation }: ScreenProps) => (
  <LoginPage onBack={() => navigation.goBack()}>
    <ResetPasswordContainer />
  </LoginPage>
);
