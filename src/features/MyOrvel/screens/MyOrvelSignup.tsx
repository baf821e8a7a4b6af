import { Page } from '@/designSystem/headers/Page';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { Signup } from '../components/signup/Signup';
import { MyOrvelNavigationActions as moves } from '../hooks/navigation';
import { signup } from '../state/profile/actions';
import { getCreatedAccounts, isLoading } from '../state/profile/selectors';

function SignupContainer() {
  const dispatch = useAppDispatch();
  return (
    <Signup
      // "Back" can lead here after the account was created: the form is empty of its passwords then.
      key={useAppSelector(getCreatedAccounts)}
      onGoToSignUp={(values) => dispatch(signup(values))}
      isLoading={useAppSelector(isLoading)}
      appLanguage={useAppSelector(getCurrentLanguage)}
    />
  );
}

export const MyOrvelSignup = ({ navigation }: ScreenProps) => (
  <Page title={translate('myorvel.account.signup')} onBack={() => moves.navigateBackwards(navigation)}>
    <AboveKeyboard>
      <SignupContainer />
    </AboveKeyboard>
  </Page>
);
