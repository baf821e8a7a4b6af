import { TravelAlertsRoutes } from '@/navigation/routeNames';
import { stack } from '../definitions';
import { late } from '../lateScreen';

export const FavouritesNavigator = stack(TravelAlertsRoutes.TravelAlertsOverview, {
  [TravelAlertsRoutes.TravelAlertsOverview]: { screen: late('TravelAlertsOverview') },
  [TravelAlertsRoutes.TravelAlertTrip]: { screen: late('TravelAlertTrip') },
  [TravelAlertsRoutes.TravelAlertJourney]: { screen: late('JourneyScreen') },
});
