import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hasFavourites } from '@/config/featuresOfThisRun';
import { arrowKeys } from '@/designSystem/tabs/arrowKeys';
import { TabBarButtonComponent } from '@/designSystem/tabs/TabBarButtonComponent';
import { spacing } from '@/designSystem/theme/spacing';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { getNumberOfUnreadMessages } from '@/features/MyOrvel/state/communication/selectors';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { getNumberForPurchasesDot } from '@/features/Purchases/state/purchases/selectors';
import { resetRoutePlannerLocations } from '@/features/RoutePlanner/state/routeplanner/actions';
import { getNumberOfDisruptedTrips } from '@/features/TravelAlerts/state/selectors';
import { navigate, popToTop } from '@/navigation/actions';
import { type TabRoute, TabRoutes } from '@/navigation/routeNames';
import { roleInBrowser } from '@/services/accessibility';
import { useTime } from '@/services/clock';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/state';

type TabProps = { routeName: TabRoute; focused: boolean; numberOfTabs: number; tabIndex: number };

type ButtonProps = TabProps & { onPress: () => void };

const counting = (count: (state: RootState) => number) => (props: ButtonProps) => (
  <TabBarButtonComponent {...props} numberOfNotifications={useAppSelector(count)} />
);

const FavouritesTabButton = counting((state) => (hasFavourites() ? getNumberOfDisruptedTrips(state) : 0));
const StationsTabButton = counting(() => 0);
/** Tickets begin and end while nothing else changes. */
function PurchasesTabButton(props: ButtonProps) {
  useTime('minute');
  // Made anew, so that it looks again.
  const count = useAppSelector((state) => (isAuthenticated(state) ? getNumberForPurchasesDot(state) : 0));
  return <TabBarButtonComponent {...props} numberOfNotifications={count} />;
}
const MyOrvelTabButton = counting(getNumberOfUnreadMessages);

const buttons = {
  Journeys: TabBarButtonComponent,
  Favourites: FavouritesTabButton,
  Stations: StationsTabButton,
  Purchases: PurchasesTabButton,
  MyORVEL: MyOrvelTabButton,
};

function AppTabBarButton(props: TabProps) {
  const { routeName, focused } = props;
  const dispatch = useAppDispatch();
  const TabButton = buttons[routeName];

  const openTab = () => {
    // From another tab it leads back to the search, as it was left.
    if (focused && routeName === TabRoutes.Journeys) dispatch(resetRoutePlannerLocations());
    dispatch(focused ? popToTop() : navigate(routeName));
  };

  return <TabButton {...props} onPress={openTab} />;
}

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      backgroundColor: colors.bottom_navigation_ui,
      shadowColor: colors.bottom_navigation_shadow,
      shadowOffset: { width: 0, height: 2 },
      shadowOpacity: 0.2,
      shadowRadius: 10,
      elevation: 4,
    },
  });

type BarProps = { routeNames: readonly string[]; index: number };

/** The tabs at the bottom, with what waits in each. */
export const AppTabBar = withTheme(
  createStyles,
  ({ routeNames, index, styles }: BarProps & Themed<typeof createStyles>) => {
    const { bottom } = useSafeAreaInsets();
    return (
      <View {...roleInBrowser('navigation')}>
        <View
          style={[styles.bar, { paddingBottom: Math.max(bottom, spacing['spacing-03']) }]}
          accessibilityRole="tablist"
          {...arrowKeys}
        >
          {routeNames.map((routeName, tabIndex) => (
            <AppTabBarButton
              key={routeName}
              routeName={routeName as TabRoute}
              focused={tabIndex === index}
              numberOfTabs={routeNames.length}
              tabIndex={tabIndex}
            />
          ))}
        </View>
      </View>
    );
  },
);
