/*
 * Draws the whole list of favourites in sections by day, each holding groups that are drawn as a
 * header with rows. The sections, the refreshing state and the permission come from the store,
 * while opening, deleting, refreshing and leaving for the planner are handed in by the parent. The
 * list sits inside the host of the preference panel, so that its rows share one panel. A notice
 * about old times and a warning about the permission stand above the sections when they apply.
 */
import { SectionList, StyleSheet, View } from 'react-native';
import { OldTimes, spacing, useRefreshControl, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { toggleNotificationsPermission } from '@/store/app/actions';
import { getNotificationStatus } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { TravelAlertListGroup, TravelAlertListSection } from '../../records';
import { showPushNotificationsAlert } from '../../rules/notifications';
import { getTimeOfOldNews } from '../../state/favourites';
import { getListData, getSubscriptionsById, isRefreshing } from '../../state/selectors';
import { PreferencePanelHost } from '../preferences/PreferencePanelHost';
import { TravelAlertDayTitle } from './TravelAlertDayTitle';
import { TravelAlertSection } from './TravelAlertSection';
import { TravelAlertsPlaceholder } from './TravelAlertsPlaceholder';
import type { FavouriteActions } from './TravelAlertTripItem';
import { TravelPermissionWarning } from './TravelPermissionWarning';

type Props = FavouriteActions & { onRefresh: () => void; navigateToRouteplanner: () => void };

/**
 * Defined outside the list, so that it stays the same component between renders and the gaps are
 * not mounted anew. It comes between the groups of a day, not after the last one.
 */
const Gap = () => <View style={styles.gap} />;

function NoFavourites({ onPress }: { onPress: () => void }) {
  // The two pictures below are each required by a literal path, because the bundler has to find
  // them before the app runs.
  const isDark = useTheme().themeName === 'dark';
  return (
    <TravelAlertsPlaceholder
      image={
        isDark
          ? require('@/assets/images/favouriteTripsDark.png')
          : require('@/assets/images/favouriteTripsLight.png')
      }
      title={translate('travelAlerts.noSubscriptions.title')}
      description={translate('travelAlerts.noSubscriptions.description')}
      btnText={translate('travelAlerts.noSubscriptions.planJourneyButton')}
      onPress={onPress}
    />
  );
}

/** The favourites, each under the next day on which it travels. */
export function TravelAlertsList({ onRefresh, navigateToRouteplanner, ...actions }: Props) {
  const dispatch = useAppDispatch();
  // An empty array brings up NoFavourites. A section that is there but has no groups gets no
  // title.
  const sections = useAppSelector(getListData);
  // The check runs inside the selector and gives back just its outcome, so that it causes a redraw
  // when the outcome changes and not at each change of what it reads.
  const lacksPermission = useAppSelector((state) =>
    showPushNotificationsAlert(getListData(state), getSubscriptionsById(state), getNotificationStatus(state)),
  );
  // Null means that there is nothing to tell. The comparison below is with null, so that a time of
  // 0 would still count as a time.
  const oldNews = useAppSelector(getTimeOfOldNews);
  const refreshControl = useRefreshControl({ isRefreshing: useAppSelector(isRefreshing), onRefresh });

  return (
    <PreferencePanelHost>
      <SectionList<TravelAlertListGroup, TravelAlertListSection>
        sections={sections}
        keyExtractor={({ items }) => items.map(({ subscriptionId }) => subscriptionId).join('-')}
        renderSectionHeader={({ section: { title, data } }) =>
          data.length > 0 ? <TravelAlertDayTitle title={title} /> : null
        }
        renderItem={({ item }) => <TravelAlertSection item={item} {...actions} />}
        ItemSeparatorComponent={Gap}
        // It scrolls along: in large letters it would leave the favourites no room.
        ListHeaderComponent={
          <>
            {oldNews !== null && <OldTimes heardAt={oldNews} />}
            {lacksPermission && (
              <TravelPermissionWarning onPressLink={() => dispatch(toggleNotificationsPermission({}))} />
            )}
          </>
        }
        ListEmptyComponent={<NoFavourites onPress={navigateToRouteplanner} />}
        stickySectionHeadersEnabled={false}
        refreshControl={refreshControl}
        contentContainerStyle={styles.content}
      />
    </PreferencePanelHost>
  );
}

/**
 * The content grows to the full height when there is little in it, which gives the placeholder
 * room to centre itself. A list longer than the screen is not affected.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: spacing['spacing-06'] },
  gap: { height: 10 },
});
