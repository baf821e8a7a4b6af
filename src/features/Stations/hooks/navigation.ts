import { goTo } from '@/navigation/goTo';
import { StationsRoutes } from '@/navigation/routeNames';

export const StationNavigationActions = {
  navigateToStationsSearchResult: goTo(StationsRoutes.StationsSearchResult),
};
