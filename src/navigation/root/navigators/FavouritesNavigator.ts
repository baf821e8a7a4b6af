import { TravelAlertsRoutes } from '@/navigation/routeNames';
import { stack } from '../definitions';
import { late } from '../lateScreen';
import { coming } from '../PlaceholderScreen';

export const FavouritesNavigator = stack(TravelAlertsRoutes.TravelAlertsOverview, {
  [TravelAlertsRoutes.TravelAlertsOverview]: coming,
  [TravelAlertsRoutes.TravelAlertTrip]: { screen: late('TravelAlertTrip') },
  [TravelAlertsRoutes.TravelAlertJourney]: { screen: late('JourneyScreen') },
});
