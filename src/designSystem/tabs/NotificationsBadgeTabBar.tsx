import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H11 } from '../typography/text';

type BadgeProps = { numberOfNotifications: number; style?: StyleProp<ViewStyle> };

export const badgeText = (count: number) => (count >= 10 ? '9+' : String(count));

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    badge: {
      position: 'absolute',
      left: 9,
      top: -4,
      width: 22,
      height: 22,
      borderRadius: 11,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.primary_01,
      elevation: 2,
      shadowColor: colors.black,
      shadowOpacity: 0.2,
      shadowRadius: 1,
      shadowOffset: { width: 0, height: 1 },
    },
  });

function Badge({ numberOfNotifications, style, styles, theme }: BadgeProps & Themed<typeof createStyles>) {
  return (
    <View style={[styles.badge, style]}>
      <H11 fontFamily={fonts.book} color={theme.colors.ui_01} allowFontScaling={false}>
        {badgeText(numberOfNotifications)}
      </H11>
    </View>
  );
}

export const NotificationsBadgeTabBar = memo(withTheme(createStyles, Badge));
