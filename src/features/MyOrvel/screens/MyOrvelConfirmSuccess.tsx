import { useEffect } from 'react';
import { hasAccount } from '@/config/featuresOfThisRun';
import { ClosablePage } from '@/designSystem/headers/ClosablePage';
import { translate } from '@/i18n/translate';
import type { Route } from '@/navigation/router';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { screenReader } from '@/platform/screenReader';
import { useAppDispatch } from '@/store/hooks';
import { ConfirmEmailContent } from '../components/confirmation/ConfirmEmailContent';
import { closeConfirmation } from '../hooks/closeSuccess';
import { useAccountConfirmation } from '../hooks/useAccountConfirmation';
import { useLoginPage } from '../hooks/useLoginPage';
import { login } from '../state/profile/actions';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** The account's id from the mail's link, and the route that was open when the link came. */
    MyOrvelConfirmSuccess: { id?: string; route?: Route };
  }
}

/** Where the link of the activation mail leads: it confirms the account and offers the login. */
export function MyOrvelConfirmSuccess({ navigation }: ScreenProps<'MyOrvelConfirmSuccess'>) {
  const dispatch = useAppDispatch();
  const { confirmed, message } = useAccountConfirmation(navigation.state.params);
  const whereFrom = {
    arrivedOn: navigation.getParam('route')?.routeName,
    loginPage: useLoginPage(),
  };

  useEffect(() => {
    if (confirmed) screenReader.announce(translate('myorvel.account.confirmTitle'));
  }, [confirmed]);

  return (
    <ClosablePage
      title={translate(confirmed ? 'myorvel.account.confirmTitle' : 'myorvel.account.confirmTitlePending')}
      onClose={() => closeConfirmation(navigation, whereFrom)}
    >
      <ConfirmEmailContent
        confirmed={confirmed}
        message={message}
        onLogIn={hasAccount() ? () => dispatch(login()) : undefined}
      />
    </ClosablePage>
  );
}
