/*
 * A count is drawn in a small pill whose colour the caller picks.
 */
import { StyleSheet, View } from 'react-native';
import { fonts, H11, useTheme } from '@/designSystem';
import { badgeText } from '@/designSystem/tabs/NotificationsBadgeTabBar';

export const CountBadge = ({ count, color }: { count: number; color: string }) => (
  <View style={[styles.badge, { backgroundColor: color }]}>
    <H11 fontFamily={fonts.bold} color={useTheme().colors.operation_text_01} maxFontSizeMultiplier={1.7}>
      {badgeText(count)}
    </H11>
  </View>
);

/**
 * The radius is half the height, which makes the ends round. The size is fixed, so the text's
 * growth is capped at 1.7.
 */
const styles = StyleSheet.create({
  badge: { width: 30, height: 25, borderRadius: 12.5, alignItems: 'center', justifyContent: 'center' },
});
