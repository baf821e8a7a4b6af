import { goTo } from '@/navigation/goTo';
import { RoutePlannerRoutes } from '@/navigation/routeNames';
import type { ParamsOf } from '@/navigation/routes';
import type { ScreenNavigation } from '@/navigation/screenNavigation';

export const RoutePlannerNavigationActions = {
  navigateToHome: goTo(RoutePlannerRoutes.Home),
  navigateToRoutePlanner: goTo(RoutePlannerRoutes.RoutePlanner),
  navigateToTrip: goTo(RoutePlannerRoutes.Trip),
  navigateToJourney: goTo(RoutePlannerRoutes.Journey),
  navigateToTravelOptions: goTo(RoutePlannerRoutes.TravelOptions),
  /** Always a new one, also over a place search that is open already. */
  navigateToLocationSearch: (navigation: ScreenNavigation, params: ParamsOf<'LocationSearch'>) =>
    navigation.push(RoutePlannerRoutes.LocationSearch, params),
};
