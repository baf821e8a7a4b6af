import { Pressable, StyleSheet, View } from 'react-native';
import { hasAccount } from '@/config/featuresOfThisRun';
import type { TabRoute } from '@/navigation/routeNames';
import { getTabBarViewModel } from '@/navigation/tabBarViewModel';
import { isWeb, windowSize } from '@/platform/device';
import { TintedImage } from '../icons/TintedImage';
import { onKeys } from '../inputs/onKeys';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { Text } from '../typography/text';
import { NotificationsBadgeTabBar } from './NotificationsBadgeTabBar';

export type TabBarButtonProps = {
  routeName: TabRoute;
  focused: boolean;
  onPress: () => void;
  numberOfNotifications?: number;
  numberOfTabs: number;
  tabIndex: number;
};

/** Five titles side by side grow with the system's letters as far as the screen has room. */
const largestTitleScale = Math.min(1.3, windowSize().width / 280);

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    share: { flex: 1, marginTop: 4 },
    // Not `flex`: on phones it has no height where the bar has none of its own.
    button: { flexGrow: 1, alignItems: 'center' },
    iconBox: { width: 21, height: 21, marginTop: 12, alignItems: 'center', justifyContent: 'center' },
    badge: { backgroundColor: colors.interactive_03 },
    title: { marginTop: 6, textAlign: 'center' },
  });

export const TabBarButtonComponent = withTheme(
  createStyles,
  (props: TabBarButtonProps & Themed<typeof createStyles>) => {
    const { routeName, focused, onPress, numberOfNotifications = 0, numberOfTabs, tabIndex } = props;
    const { styles, theme } = props;
    const tab = getTabBarViewModel({
      routeName,
      orvelEnabled: hasAccount(),
      numberOfTabs,
      indexOfTab: tabIndex,
      numberOfNotifications,
    });
    const color = focused ? theme.colors.primary_01 : theme.colors.text_03;
    return (
      <View style={styles.share}>
        <Pressable
          role="tab"
          aria-label={tab.accessibilityLabel}
          accessibilityHint={tab.accessibilityHint}
          aria-selected={focused}
          onPress={onPress}
          {...onKeys({ ' ': onPress })}
          style={styles.button}
        >
          {/* Browsers would read it out after the label. */}
          <View style={styles.iconBox} aria-hidden={isWeb}>
            <TintedImage source={tab.imageSource} size={20} color={color} />
            {numberOfNotifications > 0 && (
              <NotificationsBadgeTabBar numberOfNotifications={numberOfNotifications} style={styles.badge} />
            )}
          </View>
          <Text
            numberOfLines={1}
            fontSize={11}
            color={color}
            maxFontSizeMultiplier={largestTitleScale}
            style={styles.title}
            aria-hidden={isWeb}
          >
            {tab.title}
          </Text>
        </Pressable>
      </View>
    );
  },
);
