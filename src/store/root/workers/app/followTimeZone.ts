import { call, select, take } from 'typed-redux-saga';
import { isAuthenticating } from '@/features/MyOrvel/state/profile/selectors';
import { isActivating, isLoadingReceivables } from '@/features/Purchases/state/purchases/selectors';
import { MyOrvelRoutes } from '@/navigation/routeNames';
import { getActiveRoute, getRouterReducer } from '@/navigation/selectors';
import { timeZone } from '@/platform/timeZone';
import { getAppState } from '@/store/app/selectors';
import { saveNow } from '@/store/saveNow';
import type { RootState } from '@/store/state';

/** Over the tabs lie purchase, activation, vouchers and login, and a ticket that is being shown. */
const isInTabs = (state: RootState) => getRouterReducer(state).routes?.at(-1)?.routeName === 'App';

/** What a new start would break off. A cancelled activation loads the tickets. */
const isBusy = (state: RootState) =>
  !isInTabs(state) ||
  getActiveRoute(state).routeName === MyOrvelRoutes.MyOrvelSignup ||
  isAuthenticating(state) ||
  isActivating(state) ||
  isLoadingReceivables(state);

/** All times of the app would stay those of the zone in which it began: so it starts anew in the phone's. */
export function* followTimeZoneSaga() {
  if (!timeZone.hasOtherClock() || (yield* select(getAppState)) !== 'active') return;
  do {
    while (yield* select(isBusy)) yield* take('*');
    // The next return tries again.
    if (!(yield* saveNow())) return;
  } while (yield* select(isBusy));
  yield* call(timeZone.startAppAnew);
}
