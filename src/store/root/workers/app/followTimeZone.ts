import { call, delay, select, take } from 'typed-redux-saga';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { isLoadingCheckout } from '@/features/BuyTicket/state/selectors';
import { isAuthenticating } from '@/features/MyOrvel/state/profile/selectors';
import { isActivating, isLoadingReceivables } from '@/features/Purchases/state/purchases/selectors';
import { MyOrvelRoutes, PurchasesRoutes, RoutePlannerRoutes } from '@/navigation/routeNames';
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

/** No event tells of a new time zone on every phone. */
const BETWEEN_LOOKS_MS = 5000;

/** Over the tabs lie purchase, activation, vouchers and login, and a ticket that is being shown. */
const isInTabs = (state: RootState) => getRouterReducer(state).routes?.at(-1)?.routeName === 'App';

/** Pages of the tabs on which one is not disturbed: a form to sign up with, and tickets that an inspector may be reading. */
const undisturbed: readonly string[] = [MyOrvelRoutes.MyOrvelSignup, PurchasesRoutes.PurchasesOverView];

/** What a new start would break off. A link can lead out of a checkout, and a cancelled activation loads the tickets. */
const isBusy = (state: RootState) =>
  !isInTabs(state) ||
  runningWork.get().count > 0 ||
  undisturbed.includes(getActiveRoute(state).routeName) ||
  isAuthenticating(state) ||
  isLoadingCheckout(state) ||
  isActivating(state) ||
  isLoadingReceivables(state);

/**
 * What one has looked up stays until one goes Home: after a return without a connection, for it could not be had again,
 * also when the connection comes meanwhile; and without a return, for the zone has changed under one's eyes.
 */
const keepsTrip = (state: RootState, returnedAt: Instant | null) =>
  getActiveRoute(state).routeName !== RoutePlannerRoutes.Home &&
  (returnedAt === null ||
    getNetworkState(state)?.isInternetReachable === false ||
    getOnlineSince(state) > returnedAt);

const mustWait = (state: RootState, returnedAt: Instant | null) =>
  isBusy(state) || keepsTrip(state, returnedAt);

/** What can't be saved is not left behind: the next return tries again. */
function* startAnewUnlessBusy(returnedAt: Instant | null) {
  if ((yield* saveNow()) && !(yield* select(mustWait, returnedAt))) yield* call(timeZone.startAppAnew);
}

/** All times of the app would stay those of the zone in which it began: so it starts anew in the phone's. */
export function* followTimeZoneSaga() {
  if ((yield* select(getAppState)) !== 'active') return;
  const hasTravelled = timeZone.hasOtherClock();
  // Whoever has just landed may open the app before the phone learns the time of the place from its network.
  while (!timeZone.hasOtherClock()) yield* delay(BETWEEN_LOOKS_MS);
  yield* delay(UNTIL_CONNECTION_IS_TOLD_MS);
  const returnedAt = hasTravelled ? Date.now() : null;
  // What a link had opened before that has been seen.
  if (!hasTravelled) links.forgetInitial();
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

/** Not among the app's first workers: it can come late. */
export function* timeZoneSaga() {
  if (timeZone.isFixed) yield* takeLatest(setAppState, followTimeZoneSaga);
}
