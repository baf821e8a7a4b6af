import type { ComponentProps } from 'react';
import { ClosablePage } from '@/designSystem/headers/ClosablePage';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import { MyOrvelRoutes, TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation, ScreenProps } from '@/navigation/screenNavigation';
import { isRouteOpen } from '@/navigation/selectors';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import {
  ActivationEmailSentContent,
  InfoSaveSuccessContent,
  PasswordChangeSuccessContent,
  PasswordResetSentContent,
  ThanksForSignUpContent,
} from '../components/confirmation/successContents';
import { openInbox } from '../effects/openInbox';
import { handleSuccessModalClose } from '../hooks/closeSuccess';
import { MyOrvelNavigationActions as moves } from '../hooks/navigation';
import { useLoginPage } from '../hooks/useLoginPage';
import { getTempEmail } from '../state/profile/selectors';

/** For what can also be asked for in the middle of a purchase. */
function useClose(navigation: ScreenNavigation) {
  const loginPage = useLoginPage();
  return () => handleSuccessModalClose(navigation, loginPage);
}

/** Back would uncover the form, with the passwords in it. */
const LastPage = (props: ComponentProps<typeof ClosablePage>) => (
  <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={props.onClose}>
    <ClosablePage {...props} />
  </AndroidBackButtonListener>
);

export const MyOrvelThanksForSignUp = ({ navigation }: ScreenProps) => (
  <LastPage
    title={translate('myorvel.account.signUpTitle')}
    onClose={() => moves.navigateToMyOrvelOverview(navigation)}
  >
    <ThanksForSignUpContent
      email={useAppSelector(getTempEmail)}
      onOpenInbox={openInbox}
      onPressResendMail={() => moves.navigateToMyOrvelResendMail(navigation)}
    />
  </LastPage>
);

export function MyOrvelActivationEmailSuccess({ navigation }: ScreenProps) {
  // The account tab's form would close the purchase or the voucher that the mail is for.
  const hasOwnForm = useAppSelector((state) => isRouteOpen(state, TicketingRoutes.ResendConfirmation));
  const form = hasOwnForm ? TicketingRoutes.ResendConfirmation : MyOrvelRoutes.MyOrvelActivationMail;
  return (
    <ClosablePage
      title={translate('myorvel.account.resendActivationSuccessTitle')}
      onClose={useClose(navigation)}
    >
      <ActivationEmailSentContent
        email={useAppSelector(getTempEmail)}
        onOpenInbox={openInbox}
        onPressResendMail={() => navigation.navigate(form)}
      />
    </ClosablePage>
  );
}

export const MyOrvelPassResetSuccess = ({ navigation }: ScreenProps) => (
  <ClosablePage title={translate('myorvel.account.resetTitle')} onClose={useClose(navigation)}>
    <PasswordResetSentContent
      email={useAppSelector(getTempEmail)}
      onOpenInbox={openInbox}
      language={useAppSelector(getCurrentLanguage)}
    />
  </ClosablePage>
);

export const MyOrvelPassChangeSuccess = ({ navigation }: ScreenProps) => (
  <LastPage
    title={translate('myorvel.account.changePassword')}
    onClose={() => moves.navigateToMyOrvelOverview(navigation)}
  >
    <PasswordChangeSuccessContent />
  </LastPage>
);

export const MyOrvelInfoSaveSuccess = ({ navigation }: ScreenProps) => (
  <ClosablePage
    title={translate('myorvel.account.accountUpdatedHeader')}
    onClose={() => moves.navigateToMyOrvelOverview(navigation)}
  >
    <InfoSaveSuccessContent />
  </ClosablePage>
);
