import { RoutePlannerRoutes, StationsRoutes } from '@/navigation/routeNames';
import { stack } from '../definitions';
import { late } from '../lateScreen';

export const StationsNavigator = stack('Stations', {
  Stations: { screen: late('Stations') },
  [StationsRoutes.StationsSearchResult]: { screen: late('StationsSearchResult') },
  [StationsRoutes.StationJourneyScreen]: { screen: late('TripScreen') },
  // A train's run opens within this tab.
  [RoutePlannerRoutes.Journey]: { screen: late('JourneyScreen') },
});
