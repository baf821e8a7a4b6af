import { goTo } from '@/navigation/goTo';
import { TravelAlertsRoutes } from '@/navigation/routeNames';

export const TravelAlertsNavigationActions = {
  navigateToOverview: goTo(TravelAlertsRoutes.TravelAlertsOverview),
  navigateToTrip: goTo(TravelAlertsRoutes.TravelAlertTrip),
  navigateToJourney: goTo(TravelAlertsRoutes.TravelAlertJourney),
};
