import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { ConsentRow } from '../../components/settings/ConsentRow';
import { Caption, SettingsPage } from '../../components/settings/SettingsPage';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';
import { toggleUserAnalyticsPermission } from '../../state/profile/actions';
import { isOptInAnalytics } from '../../state/profile/selectors';

export const AnalyticsPage = ({
  isShared,
  onChange,
}: {
  isShared: boolean;
  onChange: (isOn: boolean) => void;
}) => (
  <>
    <ConsentRow text={translate('settings.analytics.sendData')} isOn={isShared} onChange={onChange} />
    <Caption text={translate('settings.analytics.description')} maxFontSizeMultiplier={2.5} />
  </>
);

function AnalyticsContainer() {
  const dispatch = useAppDispatch();
  const change = (isOn: boolean) =>
    dispatch(toggleUserAnalyticsPermission({ isOptInAnalytics: isOn, requestValidation: true }));
  return <AnalyticsPage isShared={useAppSelector(isOptInAnalytics)} onChange={change} />;
}

export const MyOrvelAnalytics = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.analytics.title')}
    onBack={() => moves.navigateBackwards(navigation)}
  >
    <AnalyticsContainer />
  </SettingsPage>
);
