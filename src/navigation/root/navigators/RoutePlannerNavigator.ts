import { Home } from '@/features/Home/screens/Home';
import { RoutePlannerRoutes } from '@/navigation/routeNames';
import { type RouteMap, stack } from '../definitions';
import { late } from '../lateScreen';

export const RoutePlannerNavigator = stack(RoutePlannerRoutes.Home, {
  [RoutePlannerRoutes.Home]: { screen: Home },
  [RoutePlannerRoutes.RoutePlanner]: { screen: late('RoutePlanner') },
  [RoutePlannerRoutes.Trip]: { screen: late('TripScreen') },
  [RoutePlannerRoutes.Journey]: { screen: late('JourneyScreen') },
  [RoutePlannerRoutes.LocationSearch]: { screen: late('LocationSearch') },
  [RoutePlannerRoutes.SetFavoriteLocation]: { screen: late('SetFavoriteLocation') },
});

export const RoutePlannerModalNavigator = {
  [RoutePlannerRoutes.TravelOptions]: {
    screen: late('TravelOptions'),
    gestures: false,
    transition: 'fromCentre',
  },
} satisfies RouteMap;
