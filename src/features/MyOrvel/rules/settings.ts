import { translate } from '@/i18n/translate';

/** What the phone has said about a permission, if anything. */
type Status = string | null | undefined;

export type SettingsItem = {
  title: string;
  subTitle?: string;
  hidden?: boolean;
  onPress: () => void;
  pressable: boolean;
  status?: Status;
  valueText?: string;
  /** A browser can't be led to its settings: the row says so in place of offering it. */
  isLeftToBrowser?: boolean;
};

export const getLocationPermissionText = (status: Status) =>
  translate(status === 'granted' ? 'settings.permissionGranted' : 'settings.permissionBlocked');

export const getContactsPermissionText = (status: Status) =>
  translate(status === 'granted' ? 'settings.settings_on' : 'settings.settings_off');

type Settings = {
  location: Status;
  isUpdatingLocationPermission: boolean;
  canOpenSettings: boolean;
} & Record<'onPressLocations' | 'onPressNotifications' | 'onPressLanguage' | 'onPressAnalytics', () => void>;

export const getSettingsItems = ({ location, ...settings }: Settings): Record<string, SettingsItem> => ({
  locations: {
    title: translate('settings.locations'),
    subTitle: translate('settings.locationsDescription'),
    status: location,
    valueText: getLocationPermissionText(location),
    pressable: !settings.isUpdatingLocationPermission,
    // Only "denied" may still be asked for.
    isLeftToBrowser: !settings.canOpenSettings && location !== 'denied',
    onPress: settings.onPressLocations,
  },
  notifications: {
    title: translate('settings.notifications.title'),
    subTitle: translate('settings.notificationsDescription'),
    pressable: true,
    onPress: settings.onPressNotifications,
  },
  language: {
    title: translate('settings.language'),
    subTitle: translate('settings.languageDescription'),
    pressable: true,
    onPress: settings.onPressLanguage,
  },
  analytics: {
    title: translate('settings.analytics.title'),
    subTitle: translate('settings.analyticsDescription'),
    pressable: true,
    onPress: settings.onPressAnalytics,
  },
});
