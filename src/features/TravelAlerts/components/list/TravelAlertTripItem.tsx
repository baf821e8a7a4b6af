/*
 * Draws one favourite whose trip is known: the trip, a bell for its notifications and a dots
 * button for its preferences. The parent works out what depends on the clock and passes it in as
 * flags, so that time passing does not by itself redraw a memoised row. The bell dispatches to the
 * store itself, while opening and deleting go through the callbacks of the list. Unless a screen
 * reader is on, the row is wrapped in a swipeable one with a delete action.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { spacing, type Theme, type Themed, TintedImage, useTheme, withTheme } from '@/designSystem';
import { type SwipeableHandle, SwipeableRow } from '@/features/RoutePlanner/components/tripRow/SwipeableRow';
import { TripItem } from '@/features/RoutePlanner/components/tripRow/TripItem';
import { TripItemPlaceHolder } from '@/features/RoutePlanner/components/tripRow/TripItemPlaceHolder';
import type { Trip } from '@/features/RoutePlanner/records';
import { translate } from '@/i18n/translate';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { toggleNotificationsPermission } from '@/store/app/actions';
import { getNotificationStatus, isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { TravelAlertSubscription } from '../../records';
import { toggleMuteTravelAlert } from '../../state/actions';
import { TravelAlertButton } from '../TravelAlertButton';

/** All items share these functions, so that one is drawn again only when its own favourite changes. */
export type FavouriteActions = { onOpen: (trip: Trip) => void; onDelete: (subscriptionId: string) => void };

type Props = FavouriteActions & {
  trip: Trip;
  subscription: TravelAlertSubscription;
  /** The trip is under way. */
  isRealtime: boolean;
  /**
   * Chooses the colour of the stripe: the destructive one when true, the primary one otherwise.
   */
  isDisrupted: boolean;
  /**
   * False hides the realtime details in the trip. The parent passes false for a trip that is over.
   */
  showRealtimeInfo: boolean;
  isLoading: boolean;
  /** The trip has arrived: the row stands for the next run. */
  isOver: boolean;
  isLast: boolean;
  /**
   * Goes to the swipeable wrapper, so it has no part to play while a screen reader is on.
   */
  onBegan: (row: SwipeableHandle) => void;
};

const STRIPE_WIDTH = 5;

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    item: {
      flexDirection: 'row',
      borderBottomWidth: 1,
      borderBottomColor: colors.cell_separator_01,
      backgroundColor: colors.cell_background_ui_01,
    },
    // It lies in the row's margin, so that the times stand under the places with or without it.
    stripe: { position: 'absolute', top: 0, bottom: 0, left: 0, width: STRIPE_WIDTH },
    trip: { flex: 1 },
    options: { paddingTop: spacing['spacing-01'], paddingHorizontal: spacing['spacing-02'] },
  });

/**
 * Gives the icon of 25 points a press area of at least 44 by 44.
 */
const bellStyle = { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' } as const;

/** Mutes a favourite or lets it speak again; without the permission it asks for that. Some browsers have none to give. */
function Bell({ subscription }: { subscription: TravelAlertSubscription }) {
  const dispatch = useAppDispatch();
  const { favourite_selected_01, text_02 } = useTheme().colors;
  const permission = useAppSelector(getNotificationStatus);
  // Stands below the hooks, so that their order stays the same when the permission changes between
  // renders.
  if (permission === 'unavailable') return null;

  const isGranted = permission === 'granted';
  // The full bell needs both the permission and an enabled favourite. With isEnabled true but no
  // permission the bell is an outline, and a press asks for the permission instead of toggling the
  // favourite.
  const isOn = isGranted && subscription.isEnabled;
  return (
    <Pressable
      style={bellStyle}
      onPress={() =>
        dispatch(isGranted ? toggleMuteTravelAlert({ subscription }) : toggleNotificationsPermission({}))
      }
      accessibilityRole="button"
      accessibilityLabel={translate(
        `travelAlerts.pushNotificationStatus.${isOn ? 'subscribed' : 'unSubscribed'}`,
      )}
    >
      <TintedImage
        source={isOn ? require('@/assets/icons/bell.png') : require('@/assets/icons/bell-outline.png')}
        size={25}
        color={isOn ? favourite_selected_01 : text_02}
      />
    </Pressable>
  );
}

/**
 * Kept outside the component, so that the dots button gets the same function on each render.
 */
const reportDots = () => eventTracking(Events.TravelAlertsOverviewPreferencePanel);

function Item(props: Props & Themed<typeof createStyles>) {
  const { trip, subscription, isLoading, styles } = props;
  const { destructive_text_01, primary_01 } = props.theme.colors;

  // Loading alone does not take the trip away: the placeholder needs both isLoading and isOver. A
  // trip that is over but not loading is still drawn. The trip's own swiping is switched off
  // because the row around it has the swipe.
  const item = (
    <View style={styles.item} testID="travelAlerts.item">
      <View style={styles.trip}>
        {/* Times that may still hold stay until there are new ones. */}
        {isLoading && props.isOver ? (
          <TripItemPlaceHolder />
        ) : (
          <TripItem
            trip={trip}
            subscription={subscription}
            hideRealtime={!props.showRealtimeInfo}
            hideStar
            swipeable={false}
            onOpen={props.onOpen}
          />
        )}
      </View>
      <View style={styles.options}>
        <Bell subscription={subscription} />
        <TravelAlertButton trip={trip} subscriptionId={subscription.id} icon="dots" onPress={reportDots} />
      </View>
      {props.isRealtime && !props.isLast && (
        <View
          style={[styles.stripe, { backgroundColor: props.isDisrupted ? destructive_text_01 : primary_01 }]}
          testID="travelAlerts.item.stripe"
        />
      )}
    </View>
  );
  // The hook can stand in this condition because it runs on each render and no other hook follows
  // the early return.
  if (useAppSelector(isScreenReaderEnabled)) return item;

  // Deleting by swipe is disabled while the trip of this favourite is loading.
  const remove = {
    text: translate('global.delete'),
    color: destructive_text_01,
    isDisabled: isLoading,
    // The id is filled in here, so that the list can give the same onDelete to each row. A
    // function made per row by the parent would defeat the memo.
    onPress: () => props.onDelete(subscription.id),
  };
  return (
    <SwipeableRow actions={[remove]} onBegan={props.onBegan}>
      {item}
    </SwipeableRow>
  );
}

/** One favourite: its trip, its bell and its dots. */
export const TravelAlertTripItem = memo(withTheme(createStyles, Item));
