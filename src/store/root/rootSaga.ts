import { all, call } from 'typed-redux-saga';
import { ticketingProductsSaga } from '@/features/BuyTicket/workers';
import { currentLocationSaga, searchSaga } from '@/features/Home/workers';
import { communicationSaga, profileSaga } from '@/features/MyOrvel/workers';
import { paymentsSaga } from '@/features/Payments/workers';
import { purchasesSaga, ticketsSaga } from '@/features/Purchases/workers';
import { routePlannerSaga, tripsSaga } from '@/features/RoutePlanner/workers';
import { stationSaga } from '@/features/Stations/workers';
import { favoritesSaga } from '@/features/TravelAlerts/workers';
import { voucherSaga } from '@/features/Trivo/workers';
import { navigationSaga } from '@/navigation/root/worker';
import { supervise } from './supervise';
import { analyticsSaga } from './workers/analytics';
import { appSaga } from './workers/app';
import { handleErrorSaga } from './workers/errors';

const workers: readonly (() => Generator)[] = [
  ticketingProductsSaga,
  tripsSaga,
  handleErrorSaga,
  searchSaga,
  currentLocationSaga,
  navigationSaga,
  paymentsSaga,
  analyticsSaga,
  profileSaga,
  ticketsSaga,
  favoritesSaga,
  purchasesSaga,
  appSaga,
  routePlannerSaga,
  communicationSaga,
  voucherSaga,
  stationSaga,
];

/** Starts every feature's worker; one that fails does not take the others with it. */
export function* rootSaga() {
  yield* all(workers.map((worker) => call(supervise, worker)));
}
