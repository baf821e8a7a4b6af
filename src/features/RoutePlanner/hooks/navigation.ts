import { RoutePlannerRoutes } from '@/navigation/routeNames';
import type { ParamsArgument, ParamsOf, RouteName } from '@/navigation/routes';
import type { ScreenNavigation } from '@/navigation/screenNavigation';

const goTo =
  <Name extends RouteName>(routeName: Name) =>
  (navigation: ScreenNavigation, ...params: ParamsArgument<Name>) =>
    navigation.navigate(routeName, ...params);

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
