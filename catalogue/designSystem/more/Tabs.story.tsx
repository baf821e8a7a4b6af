/*
 * Shows the top tabs, the bottom tab bar and the notification badge. The top tabs are only told
 * what to show and report index changes as an action. The bottom bar is assembled here from
 * separate buttons, with one focused index in the Example deciding which of them is active.
 */
import { View } from 'react-native';
import {
  NoDataAvailable,
  NotificationsBadgeTabBar,
  TabBarButtonComponent,
  TopTabNavigation,
  useTheme,
} from '@/designSystem';
import { translate } from '@/i18n/translate';
import { action, flag, number, Story, story, useControlled } from '../../storyKit';

const title = 'Design System/Tabs';

export const topTabNavigation = story({
  title,
  name: 'TopTabNavigation',
  controls: { showDotFirstTab: flag(false), showDotSecondTab: flag(true), showDotThirdTab: flag(false) },
  // Routes and scenes are matched by order: the three titles belong to first, second and third, so
  // a change in one list has to be made in the other.
  Example: ({ controls }) => (
    <TopTabNavigation
      {...controls}
      routes={[translate('tickets.tickets'), translate('tickets.passes'), translate('tickets.others')]}
      scenes={{
        first: <NoDataAvailable text={translate('tickets.noValidProducts')} />,
        second: <NoDataAvailable text={translate('tickets.noExpiredProducts')} />,
        third: <NoDataAvailable text={translate('tickets.noActiveVouchers')} />,
      }}
      indexChanged={action('indexChanged')}
    />
  ),
});

/**
 * The order here sets each button's tabIndex, and the length becomes numberOfTabs. The names also
 * serve as React keys, so they have to differ.
 */
const tabs = ['Journeys', 'Favourites', 'Stations', 'Purchases', 'MyORVEL'] as const;

export const tabBar = story({
  title,
  name: 'TabBarButtonComponent',
  controls: { focused: number(0), numberOfNotifications: number(3) },
  Example: ({ controls, story }) => {
    // The focused control is an index: 0 marks Journeys and 3 marks Purchases. A number outside 0
    // to 4 matches no button, so none is focused until one is pressed.
    const [focused, setFocused] = useControlled(controls.focused);
    return (
      <Story story={story}>
        <View
          role="tablist"
          style={{
            flexDirection: 'row',
            paddingBottom: 8,
            backgroundColor: useTheme().colors.bottom_navigation_ui,
          }}
        >
          {tabs.map((routeName, tabIndex) => (
            <TabBarButtonComponent
              key={routeName}
              routeName={routeName}
              tabIndex={tabIndex}
              numberOfTabs={tabs.length}
              numberOfNotifications={routeName === 'Purchases' ? controls.numberOfNotifications : 0}
              focused={tabIndex === focused}
              onPress={() => setFocused(tabIndex)}
            />
          ))}
        </View>
      </Story>
    );
  },
});

export const badge = story({
  title,
  name: 'NotificationsBadgeTabBar',
  // The counts cover none, the step from one digit to two at 9 and 10, and a number of three
  // digits. Each count is also the key, so a repeated one would clash.
  Example: ({ story }) => (
    <Story story={story}>
      <View style={{ flexDirection: 'row', gap: 48, paddingHorizontal: 16 }}>
        {[0, 9, 10, 250].map((count) => (
          <View key={count}>
            <NotificationsBadgeTabBar numberOfNotifications={count} />
          </View>
        ))}
      </View>
    </Story>
  ),
});
