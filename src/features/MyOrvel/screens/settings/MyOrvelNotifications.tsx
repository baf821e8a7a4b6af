import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { links } from '@/platform/links';
import { showsNotificationStatus } from '@/services/permissions';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { ConsentRow } from '../../components/settings/ConsentRow';
import { SettingsListItem } from '../../components/settings/SettingsListBlock';
import { Caption, SettingsPage } from '../../components/settings/SettingsPage';
import { quietly } from '../../effects/links/open';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';
import { useNotificationStatus } from '../../hooks/useNotificationStatus';
import { getLocationPermissionText } from '../../rules/settings';
import { toggleUserPromoPermission } from '../../state/profile/actions';
import { isOptInPromo } from '../../state/profile/selectors';

export function NotificationsPage() {
  const dispatch = useAppDispatch();
  const status = useNotificationStatus();
  const wantsOffers = useAppSelector(isOptInPromo);
  const aboutOffers = translate('settings.commercialNotificationsDescription');

  return (
    <>
      {status !== 'unavailable' && (
        <SettingsListItem
          title={translate('settings.notifications.title')}
          subTitle={translate('settings.pushNotificationsDescription')}
          status={status}
          valueText={showsNotificationStatus ? getLocationPermissionText(status) : undefined}
          isLeftToBrowser={!links.canOpenSettings}
          pressable
          onPress={() => quietly(links.openSettings())}
        />
      )}
      <ConsentRow
        text={translate('settings.commercialNotifications')}
        hint={aboutOffers}
        accessibilityRole="checkbox"
        isOn={wantsOffers}
        onChange={(isOn) =>
          dispatch(toggleUserPromoPermission({ isOptInPromo: isOn, skipAnalyticsRequest: false }))
        }
      />
      <Caption text={aboutOffers} isHint />
    </>
  );
}

export const MyOrvelNotifications = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.notifications.title')}
    onBack={() => moves.navigateBackwards(navigation)}
  >
    <NotificationsPage />
  </SettingsPage>
);

const NotificationsContainer = () => <NotificationsPage />;

/** No screen leads here. */
export const MyOrvelLocations = ({ navigation }: ScreenProps) => (
  <SettingsPage title={translate('settings.locations')} onBack={() => moves.navigateBackwards(navigation)}>
    <NotificationsContainer />
  </SettingsPage>
);
