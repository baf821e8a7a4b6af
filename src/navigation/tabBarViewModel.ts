import type { ImageSourcePropType } from 'react-native';
import { type TextKey, translate } from '@/i18n/translate';
import type { TabRoute } from './routeNames';

export type TabBarViewModel = {
  title: string;
  imageSource: ImageSourcePropType;
  accessibilityLabel: string;
  accessibilityHint: string;
};

type Tab = {
  routeName: TabRoute;
  orvelEnabled: boolean;
  numberOfTabs: number;
  indexOfTab: number;
  numberOfNotifications?: number;
};

type Face = { title: TextKey; imageSource: ImageSourcePropType };

const faces: Record<TabRoute, Face> = {
  Journeys: { title: 'global.bottomNavigation.home', imageSource: require('@/assets/icons/home.png') },
  Favourites: {
    title: 'global.bottomNavigation.favourites',
    imageSource: require('@/assets/icons/favourites.png'),
  },
  Stations: {
    title: 'global.bottomNavigation.stations',
    imageSource: require('@/assets/icons/ico_menu_station.png'),
  },
  Purchases: {
    title: 'global.bottomNavigation.tickets',
    imageSource: require('@/assets/icons/purchases.png'),
  },
  MyORVEL: { title: 'global.bottomNavigation.myORVEL', imageSource: require('@/assets/icons/myOrvel.png') },
};

/** What the last tab is without an account. */
const settings: Face = {
  title: 'global.bottomNavigation.settings',
  imageSource: require('@/assets/icons/settings.png'),
};

function notificationsInWords(notifications: number): string {
  const key = notifications >= 2 ? 'tabLabelPlural' : 'tabLabel';
  return translate(`global.bottomNavigation.accessibility.${key}`, { notifications });
}

export function getTabBarViewModel(tab: Tab): TabBarViewModel {
  const { routeName, orvelEnabled, numberOfTabs, indexOfTab, numberOfNotifications = 0 } = tab;
  const face = routeName === 'MyORVEL' && !orvelEnabled ? settings : faces[routeName];
  const title = translate(face.title);
  return {
    title,
    imageSource: face.imageSource,
    accessibilityLabel:
      numberOfNotifications > 0 ? `${title} ${notificationsInWords(numberOfNotifications)}` : title,
    accessibilityHint: translate('global.bottomNavigation.accessibility.tabHintLabel', {
      tabIndex: indexOfTab + 1,
      numberOfTabs,
    }),
  };
}
