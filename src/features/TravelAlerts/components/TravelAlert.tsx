/*
 * Draws a trip row under a header with its destination, a message count and an options button. The
 * row reports a press through `onTripSelect`, while the header's buttons each show an alert with
 * the same text that a screen reader speaks for them. Theme and styles are supplied by
 * `withTheme`, so a caller passes only the trip, the handler and, if it likes, a count.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { DotsIcon, fonts, H15, H17, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { alert } from '@/designSystem/overlays/alert';
import { TripItem } from '@/features/RoutePlanner/components/tripRow/TripItem';
import type { Trip } from '@/features/RoutePlanner/records';
import { lastLeg } from '@/features/RoutePlanner/rules/legs';
import { translate } from '@/i18n/translate';

/**
 * Without `messageCount` the header shows 1.
 */
type Props = { trip: Trip; onTripSelect: (trip: Trip) => void; messageCount?: number };

/**
 * The title takes the free width and so pushes both buttons to the right. Their minimum of 44
 * keeps them easy to hit although a digit or the dots are much smaller.
 */
const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: spacing['spacing-05'],
      backgroundColor: colors.cell_background_ui_01,
    },
    title: { flex: 1, color: colors.text_01 },
    button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  });

/**
 * A saved trip under its destination. The two buttons have no screens to open yet: they only say their name. No screen
 * shows it.
 */
export const TravelAlert = withTheme(
  createStyles,
  ({ trip, onTripSelect, messageCount = 1, styles, theme }: Props & Themed<typeof createStyles>) => {
    // Only exactly 1 takes the singular key: 3 ends in `tabLabelPlural`, and so does 0.
    const messages = translate(
      `global.bottomNavigation.accessibility.tabLabel${messageCount === 1 ? '' : 'Plural'}`,
      { notifications: messageCount },
    );
    const options = translate('payments.accessibility.options');
    return (
      <View>
        <View style={styles.header}>
          <H17 fontFamily={fonts.medium} style={styles.title} accessibilityRole="header">
            {translate('journey.tripTo', { location: lastLeg(trip).destination.name })}
          </H17>
          <Pressable
            style={styles.button}
            onPress={() => alert(messages)}
            accessibilityRole="button"
            accessibilityLabel={messages}
          >
            <H15 fontFamily={fonts.bold} color={theme.colors.primary_01}>
              {messageCount}
            </H15>
          </Pressable>
          <Pressable
            style={styles.button}
            onPress={() => alert(options)}
            accessibilityRole="button"
            accessibilityLabel={options}
          >
            <DotsIcon color={theme.colors.text_02} />
          </Pressable>
        </View>
        <TripItem trip={trip} onOpen={() => onTripSelect(trip)} swipeable={false} hideStar />
      </View>
    );
  },
);
