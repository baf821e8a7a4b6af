import { getFeaturesOfThisRun } from '@/config/featuresOfThisRun';
import { ticketingProductsSaga } from '@/features/BuyTicket/workers';
import { currentLocationSaga, searchSaga } from '@/features/Home/workers';
import { communicationSaga, profileSaga } from '@/features/MyOrvel/workers';
import { paymentsSaga } from '@/features/Payments/workers';
import { purchasesSaga, ticketsSaga } from '@/features/Purchases/workers';
import { routePlannerSaga, tripsSaga } from '@/features/RoutePlanner/workers';
import { stationSaga } from '@/features/Stations/workers';
import { favoritesSaga } from '@/features/TravelAlerts/workers';
import { voucherSaga } from '@/features/Trivo/workers';
import { superviseAll } from './supervise';
import { timeZoneSaga } from './workers/app/followTimeZone';

/** The workers of the features that are switched on, in the order in which they start, and what else can come late. */
export function featuresSaga() {
  const { favourites, ticketing } = getFeaturesOfThisRun();
  return superviseAll({
    ticketingProductsSaga,
    tripsSaga,
    searchSaga,
    currentLocationSaga,
    paymentsSaga,
    profileSaga,
    ticketsSaga,
    ...(favourites && { favoritesSaga }),
    ...(ticketing && { purchasesSaga }),
    routePlannerSaga,
    communicationSaga,
    ...(ticketing && { voucherSaga }),
    stationSaga,
    timeZoneSaga,
  });
}
