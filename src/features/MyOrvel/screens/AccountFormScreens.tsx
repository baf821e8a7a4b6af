import { Page } from '@/designSystem/headers/Page';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { ChangePasswordContainer } from '../components/forms/ChangePasswordContainer';
import { ResendConfirmationContainer, ResetPasswordContainer } from '../components/forms/EmailForms';
import { MyOrvelNavigationActions as moves } from '../hooks/navigation';
import { changePass } from '../state/profile/actions';
import { isAuthenticating } from '../state/profile/selectors';

export const MyOrvelActivationMail = ({ navigation }: ScreenProps) => (
  <Page
    title={translate('myorvel.account.activationTitle')}
    onBack={() => moves.navigateBackwards(navigation)}
  >
    <ResendConfirmationContainer />
  </Page>
);

export const MyOrvelResetPassword = ({ navigation }: ScreenProps) => (
  <Page title={translate('myorvel.account.forgotTitle')} onBack={() => moves.navigateBackwards(navigation)}>
    <ResetPasswordContainer />
  </Page>
);

export function MyOrvelChangePassword({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(isAuthenticating);
  return (
    <Page
      title={translate('myorvel.account.changePasswordTitle')}
      onBack={() => moves.navigateBackwards(navigation)}
    >
      <ChangePasswordContainer isLoading={isLoading} changePass={(change) => dispatch(changePass(change))} />
    </Page>
  );
}
