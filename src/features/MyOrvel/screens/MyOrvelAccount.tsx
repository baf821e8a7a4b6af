import { Page } from '@/designSystem/headers/Page';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { UserInfo } from '../components/account/UserInfo';
import { MyOrvelNavigationActions as moves } from '../hooks/navigation';
import { getSignedInUser } from '../state/profile/selectors';

/** Empty while the screen closes after the end of the session. */
function AccountContainer({ handleChangePassword }: { handleChangePassword: () => void }) {
  const user = useAppSelector(getSignedInUser);
  const language = useAppSelector(getCurrentLanguage);
  return user && <UserInfo user={user} language={language} handleChangePassword={handleChangePassword} />;
}

export const MyOrvelAccount = ({ navigation }: ScreenProps) => (
  <Page title={translate('myorvel.account.accountTitle')} onBack={() => moves.navigateBackwards(navigation)}>
    <AccountContainer handleChangePassword={() => moves.navigateToMyOrvelChangePassword(navigation)} />
  </Page>
);
