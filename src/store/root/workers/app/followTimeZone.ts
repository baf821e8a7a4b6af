import { call, delay, select, take } from 'typed-redux-saga';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { isLoadingCheckout } from '@/features/BuyTicket/state/selectors';
import { isAuthenticating } from '@/features/MyOrvel/state/profile/selectors';
import { isActivating, isLoadingReceivables } from '@/features/Purchases/state/purchases/selectors';
import { MyOrvelRoutes, RoutePlannerRoutes } from '@/navigation/routeNames';
import { getActiveRoute, getRouterReducer } from '@/navigation/selectors';
import { links } from '@/platform/links';
import { timeZone } from '@/platform/timeZone';
import { setAppState } from '@/store/app/actions';
import { getAppState, getNetworkState, getOnlineSince } from '@/store/app/selectors';
import { exclusively } from '@/store/exclusively';
import { saveNow } from '@/store/saveNow';
import type { RootState } from '@/store/state';
import { takeLatest } from '@/store/watch';
import type { Instant } from '@/utils/dates/date';

/** An app that slept hears of its connection only after the return. */
const UNTIL_CONNECTION_IS_TOLD_MS = 500;

/** Over the tabs lie purchase, activation, vouchers and login, and a ticket that is being shown. */
const isInTabs = (state: RootState) => getRouterReducer(state).routes?.at(-1)?.routeName === 'App';

/** What a new start would break off. A link can lead out of a checkout, and a cancelled activation loads the tickets. */
const isBusy = (state: RootState) =>
  !isInTabs(state) ||
  runningWork.get().count > 0 ||
  getActiveRoute(state).routeName === MyOrvelRoutes.MyOrvelSignup ||
  isAuthenticating(state) ||
  isLoadingCheckout(state) ||
  isActivating(state) ||
  isLoadingReceivables(state);

/**
 * Without a connection, the trip that one has looked up could not be had again: it stays until one goes Home, also when
 * the connection comes meanwhile.
 */
const keepsTrip = (state: RootState, returnedAt: Instant) =>
  getActiveRoute(state).routeName !== RoutePlannerRoutes.Home &&
  (getNetworkState(state)?.isInternetReachable === false || getOnlineSince(state) > returnedAt);

const mustWait = (state: RootState, returnedAt: Instant) => isBusy(state) || keepsTrip(state, returnedAt);

/** What can't be saved is not left behind: the next return tries again. */
function* startAnewUnlessBusy(returnedAt: Instant) {
  if ((yield* saveNow()) && !(yield* select(mustWait, returnedAt))) yield* call(timeZone.startAppAnew);
}

/** All times of the app would stay those of the zone in which it began: so it starts anew in the phone's. */
export function* followTimeZoneSaga() {
  if (!timeZone.hasOtherClock() || (yield* select(getAppState)) !== 'active') return;
  yield* delay(UNTIL_CONNECTION_IS_TOLD_MS);
  const returnedAt = Date.now();
  do {
    while (yield* select(mustWait, returnedAt)) {
      // Who goes Home has left what a link had opened.
      if (yield* select(keepsTrip, returnedAt)) links.forgetInitial();
      yield* take('*');
    }
    // The return may have set off a refresh, whose answer holds the only token that still works.
    yield* exclusively('refresh', () => startAnewUnlessBusy(returnedAt));
  } while (yield* select(mustWait, returnedAt));
}

/** Not among the app's first workers: it can come late, and a browser's clock needs none. */
export function* timeZoneSaga() {
  yield* takeLatest(setAppState, followTimeZoneSaga);
}
