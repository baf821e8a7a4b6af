import { StyleSheet, View } from 'react-native';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { H20 } from '@/designSystem/typography/text';
import type { TicketingLocation } from '@/features/BuyTicket/records';
import type { Receivable } from '@/features/Purchases/records';
import type { ScreenProps } from '@/navigation/screenNavigation';
import type { Instant } from '@/utils/dates/date';

// Each screen takes its parameters along when it comes.
declare module '@/navigation/routes' {
  interface RouteParams {
    ActivateTrip: {
      receivable: Receivable;
      departure?: TicketingLocation;
      destination?: TicketingLocation;
      travelDate?: Instant;
    };
    ActivateTripMessage: { activationSuccessFull: false; receivable: Receivable; errorMessage?: string };
  }
}

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.ui_02 },
  });

/** Stands in for a screen whose feature is still to come: it shows the route's name. */
const PlaceholderScreen = withTheme(
  createStyles,
  ({ navigation, styles, theme }: ScreenProps & Themed<typeof createStyles>) => (
    <View style={styles.screen}>
      <H20 color={theme.colors.text_01} fontFamily={fonts.medium} accessibilityRole="header">
        {navigation.state.routeName}
      </H20>
    </View>
  ),
);

export const coming = { screen: PlaceholderScreen };
