import { RoutePlannerRoutes, StationsRoutes } from '@/navigation/routeNames';
import { stack } from '../definitions';
import { late } from '../lateScreen';
import { coming } from '../PlaceholderScreen';

export const StationsNavigator = stack('Stations', {
  Stations: coming,
  [StationsRoutes.StationsSearchResult]: coming,
  [StationsRoutes.StationJourneyScreen]: { screen: late('TripScreen') },
  // A train's run opens within this tab.
  [RoutePlannerRoutes.Journey]: { screen: late('JourneyScreen') },
});
