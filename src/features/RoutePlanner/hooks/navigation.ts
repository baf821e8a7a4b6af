import { RoutePlannerRoutes } from '@/navigation/routeNames';
import type { Params } from '@/navigation/router';
import type { ScreenNavigation } from '@/navigation/screenNavigation';

const goTo =
  (routeName: string) =>
  (navigation: ScreenNavigation, params: Params = {}) =>
    navigation.navigate(routeName, params);

export const RoutePlannerNavigationActions = {
  navigateToHome: goTo(RoutePlannerRoutes.Home),
  navigateToRoutePlanner: goTo(RoutePlannerRoutes.RoutePlanner),
  navigateToTrip: goTo(RoutePlannerRoutes.Trip),
  navigateToJourney: goTo(RoutePlannerRoutes.Journey),
  navigateToTravelOptions: goTo(RoutePlannerRoutes.TravelOptions),
  /** Always a new one, also over a place search that is open already. */
  navigateToLocationSearch: (navigation: ScreenNavigation, params: Params = {}) =>
    navigation.push(RoutePlannerRoutes.LocationSearch, params),
};
