import { renewTrip } from '@/features/RoutePlanner/workers/fetchTrip';
import { TravelAlertsRoutes } from '@/navigation/routeNames';
import { type fetchTravelAlertTrip, setTravelAlertTrip } from '../state/actions';

export function* fetchTravelAlertTripSaga(action: ReturnType<typeof fetchTravelAlertTrip>) {
  yield* renewTrip(action, TravelAlertsRoutes.TravelAlertTrip, setTravelAlertTrip);
}
