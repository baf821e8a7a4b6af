import { memo, type Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { hasFavourites } from '@/config/featuresOfThisRun';
import { spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { Past } from '@/designSystem/theme/Past';
import { SubscriptionDays } from '@/features/TravelAlerts/components/SubscriptionDays';
import { TravelAlertButton } from '@/features/TravelAlerts/components/TravelAlertButton';
import type { TravelAlertSubscription } from '@/features/TravelAlerts/records';
import { getSubscriptionDaysText } from '@/features/TravelAlerts/rules/subscriptions';
import { getOwnSubscriptionId } from '@/features/TravelAlerts/state/selectors';
import { translate } from '@/i18n/translate';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useByTheClock, useTime } from '@/services/clock';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { Trip } from '../../records';
import { getBuyOffer } from '../../rules/buyOffer';
import { tripHasTrain } from '../../rules/legs';
import { getTripSetbacks } from '../../rules/setbacks';
import { generateTripItemAccessibilityValues } from '../../rules/spoken/trip';
import { TravelMessageAlerts } from '../TravelMessageAlerts';
import { AnimatedTripItem } from './AnimatedTripItem';
import { type SwipeableHandle, SwipeableRow } from './SwipeableRow';
import { TripItemBody } from './TripItemBody';
import { TripItemFooter } from './TripItemFooter';

/** All rows of a list share these functions, so that a row is drawn again only when its trip changes. */
export type TripActions = {
  onOpen: (trip: Trip, index?: number) => void;
  onBuy?: (trip: Trip) => void;
  onDeleteAlert?: (subscriptionId: string) => void;
};

type Props = TripActions & {
  ref?: Ref<SwipeableHandle>;
  trip: Trip;
  /** Its place among the trips of its day. */
  index?: number;
  durationPercentage?: number;
  /** Then it is grey, as on its own page. A favourite's row never is: that may be the train that the traveller sits in. */
  hasLeft?: boolean;
  /** The favourite that the row stands for. Its item draws the buttons beside the row and the line below. */
  subscription?: TravelAlertSubscription;
  hideRealtime?: boolean;
  hideStar?: boolean;
  swipeable?: boolean;
  onBegan?: (row: SwipeableHandle) => void;
  onSwipeableOpen?: () => void;
};

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    card: { flexDirection: 'row', backgroundColor: colors.cell_background_ui_01 },
    separator: { borderBottomWidth: 1, borderBottomColor: colors.cell_separator_01 },
    content: { flex: 1 },
    trip: { paddingVertical: 14, paddingLeft: spacing['spacing-05'] },
    pressed: { opacity: 0.8 },
    messages: { marginTop: -6, paddingBottom: 14, paddingLeft: spacing['spacing-05'] },
    message: { gap: spacing['spacing-03'], alignItems: 'center' },
    // Also without a star, so that the arrival times stand under each other.
    starColumn: { width: 56, paddingTop: spacing['spacing-01'], alignItems: 'center' },
    margin: { width: spacing['spacing-05'] },
  });

type ThemedProps = Props & Themed<typeof createStyles>;

const reportStar = () => eventTracking(Events.RoutePlannerOverviewPreferencePanel);

function Card({
  trip,
  index,
  durationPercentage = 100,
  hasLeft = false,
  subscription,
  hideRealtime,
  hideStar,
  onOpen,
  styles,
}: ThemedProps) {
  const open = () => onOpen(trip, index);
  const hasStars = !hideStar && hasFavourites();
  const hasMessages = !hideRealtime && trip.messages.length + trip.notes.length > 0;
  return (
    <View style={[styles.card, !subscription && styles.separator]}>
      <View style={styles.content}>
        <Pressable
          style={({ pressed }) => [styles.trip, pressed && styles.pressed]}
          onPress={open}
          accessibilityRole="button"
          {...generateTripItemAccessibilityValues({
            ...trip,
            isFavourite: Boolean(subscription?.id),
            hideRealtime,
          })}
          accessibilityHint={subscription && getSubscriptionDaysText(subscription)}
          testID="routeplanner.trips.list.item"
        >
          <Past isPast={hasLeft}>
            <TripItemBody trip={trip} durationPercentage={durationPercentage} />
            <TripItemFooter trip={trip} hideRealtime={hideRealtime} />
          </Past>
          {subscription && <SubscriptionDays subscription={subscription} />}
        </Pressable>
        {hasMessages && (
          // A finger on a message means the trip too; keyboards and screen readers have the button above.
          <Pressable onPress={open} accessible={false} tabIndex={-1}>
            <TravelMessageAlerts
              messages={trip.messages}
              notes={trip.notes}
              summarizedView
              isClickable={false}
              transparentBackground
              containerStyle={styles.messages}
              alertContainer={styles.message}
            />
          </Pressable>
        )}
      </View>
      <View style={hasStars ? styles.starColumn : !subscription && styles.margin}>
        {hasStars && tripHasTrain(trip) && (
          <TravelAlertButton trip={trip} icon="star-border" onPress={reportStar} />
        )}
      </View>
    </View>
  );
}

function Row(props: ThemedProps) {
  const { ref, trip, index, hideRealtime, swipeable = true, onBegan, onBuy, onDeleteAlert, theme } = props;
  const hasScreenReader = useAppSelector(isScreenReaderEnabled);
  const alertId = useAppSelector((state) => hasFavourites() && getOwnSubscriptionId(state, trip));

  const buy = {
    text: translate('routeplanner.buyTicket'),
    color: theme.colors.interactive_01,
    onPress: () => onBuy?.(trip),
  };
  const deleteAlert = (id: string) => ({
    text: translate('routeplanner.deleteAlert'),
    color: theme.colors.destructive_text_01,
    onPress: () => onDeleteAlert?.(id),
  });

  // A connection is in danger only until it has left, or would have arrived.
  useByTheClock(() => getTripSetbacks(trip, hideRealtime));
  const isOnSale = getBuyOffer(trip, useTime('day'))?.isDisabled === false;
  const actions = [...(isOnSale ? [buy] : []), ...(alertId ? [deleteAlert(alertId)] : [])];

  return (
    <AnimatedTripItem index={index}>
      {swipeable && !hasScreenReader ? (
        <SwipeableRow ref={ref} actions={actions} onBegan={onBegan} onSwipeableOpen={props.onSwipeableOpen}>
          <Card {...props} />
        </SwipeableRow>
      ) : (
        <Card {...props} />
      )}
    </AnimatedTripItem>
  );
}

/** One trip of a list. */
export const TripItem = memo(withTheme(createStyles, Row));
