import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { ConsentRow } from '../../components/settings/ConsentRow';
import { Caption, SettingsPage } from '../../components/settings/SettingsPage';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';
import { toggleUserAnalyticsPermission } from '../../state/profile/actions';
import { isOptInAnalytics } from '../../state/profile/selectors';

function AnalyticsPage() {
  const dispatch = useAppDispatch();
  const isShared = useAppSelector(isOptInAnalytics);
  return (
    <>
      <ConsentRow
        text={translate('settings.analytics.sendData')}
        isOn={isShared}
        onChange={(isOn) =>
          dispatch(toggleUserAnalyticsPermission({ isOptInAnalytics: isOn, requestValidation: true }))
        }
      />
      <Caption text={translate('settings.analytics.description')} maxFontSizeMultiplier={2.5} />
    </>
  );
}

export const MyOrvelAnalytics = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.analytics.title')}
    onBack={() => moves.navigateBackwards(navigation)}
  >
    <AnalyticsPage />
  </SettingsPage>
);
