import { getFeaturesOfThisRun } from '@/config/featuresOfThisRun';
import { TabRoutes } from '@/navigation/routeNames';
import { once } from '@/utils/once';
import type { RouteMap } from '../definitions';
import { FavouritesNavigator } from './FavouritesNavigator';
import { MyOrvelNavigator } from './MyOrvelNavigator';
import { PurchasesRoot } from './PurchasesRoot';
import { RoutePlannerNavigator } from './RoutePlannerNavigator';
import { StationsNavigator } from './StationsNavigator';

const getTabs = once(() => {
  const { favourites, stations, ticketing } = getFeaturesOfThisRun();
  return {
    [TabRoutes.Journeys]: { navigator: RoutePlannerNavigator },
    ...(favourites && { [TabRoutes.Favourites]: { navigator: FavouritesNavigator } }),
    ...(stations && { [TabRoutes.Stations]: { navigator: StationsNavigator } }),
    ...(ticketing && { [TabRoutes.Purchases]: { navigator: PurchasesRoot } }),
    [TabRoutes.MyORVEL]: { navigator: MyOrvelNavigator },
  } satisfies RouteMap;
});

export const AppTabNavigator = {
  kind: 'tabs',
  initialRoute: TabRoutes.Journeys,
  get routes() {
    return getTabs();
  },
} as const;
