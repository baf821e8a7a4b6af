import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { links } from '@/platform/links';
import { toggleLocationPermission } from '@/store/app/actions';
import { getLocationStatus, isUpdatingLocationPermission } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { SettingsListBlock } from '../../components/settings/SettingsListBlock';
import { SettingsPage } from '../../components/settings/SettingsPage';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';
import { getSettingsItems } from '../../rules/settings';

function SettingsList({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const items = getSettingsItems({
    location: useAppSelector(getLocationStatus),
    isUpdatingLocationPermission: useAppSelector(isUpdatingLocationPermission),
    canOpenSettings: links.canOpenSettings,
    onPressLocations: () => dispatch(toggleLocationPermission()),
    onPressNotifications: () => moves.navigateToMyOrvelNotifications(navigation),
    onPressLanguage: () => moves.navigateToMyOrvelLanguage(navigation),
    onPressAnalytics: () => moves.navigateToMyOrvelAnalytics(navigation),
  });
  return <SettingsListBlock items={items} />;
}

export const MyOrvelSettings = ({ navigation }: ScreenProps) => (
  <SettingsPage title={translate('settings.settingTitle')} onBack={() => moves.navigateBackwards(navigation)}>
    <SettingsList navigation={navigation} />
  </SettingsPage>
);
