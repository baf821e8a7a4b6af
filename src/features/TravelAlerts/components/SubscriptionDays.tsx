/*
 * Draws one line with a calendar icon and the planned days of a subscription, or nothing at all
 * when there is no text for them.
 */
import { StyleSheet, View } from 'react-native';
import { fonts, H12, spacing, TintedImage, useTheme } from '@/designSystem';
import type { TravelAlertSubscription } from '../records';
import { getSubscriptionDaysText } from '../rules/subscriptions';

/** The weekdays of a favourite, under its row. */
export function SubscriptionDays({ subscription }: { subscription: TravelAlertSubscription }) {
  const { text_03 } = useTheme().colors;
  const text = getSubscriptionDaysText(subscription);
  // Returning null also leaves out the icon and the top margin, so no gap remains.
  if (!text) return null;
  return (
    <View style={styles.line}>
      <TintedImage source={require('@/assets/icons/calendar.png')} size={15} color={text_03} />
      <H12 fontFamily={fonts.book} color={text_03} style={styles.text}>
        {text}
      </H12>
    </View>
  );
}

/**
 * `flexShrink` lets a long list of days wrap beside the icon instead of running past the edge.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-03'],
    marginTop: spacing['spacing-03'],
  },
  text: { flexShrink: 1 },
});
