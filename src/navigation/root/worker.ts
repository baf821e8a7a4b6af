import { call, put, select } from 'typed-redux-saga';
import { resetPurchasePreferences } from '@/features/BuyTicket/state/actions';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { handleDeeplink, popToTop, resetPreviousRoute, setPreviousRoute } from '@/navigation/actions';
import { NAV_ACTIONS } from '@/navigation/constants';
import { MyOrvelRoutes, TicketingRoutes, VoucherRoutes } from '@/navigation/routeNames';
import type { RouterAction } from '@/navigation/router';
import { getActiveRoute } from '@/navigation/selectors';
import { links } from '@/platform/links';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { ofType, takeEvery } from '@/store/watch';
import { debugLog } from '@/utils/debugLog';
import { linkRouter } from './links/linkRouter';
import { screenToTag } from './screenToTag';

function* screenTagger() {
  const { routeName } = yield* select(getActiveRoute);
  if (routeName === 'MyOrvelOverview') {
    const isSignedIn = yield* select(isAuthenticated);
    eventTracking(isSignedIn ? Events.MyOrvelOverviewLoggedIn : Events.MyOrvelOverviewNotLoggedIn);
    return;
  }
  const event = screenToTag(routeName);
  if (event) eventTracking(event);
}

/** What a link has begun here is finished or left, and a reload of the page must not begin it again. */
const begunOnce: readonly string[] = [
  TicketingRoutes.ProductSelection,
  VoucherRoutes.VoucherOverview,
  VoucherRoutes.VoucherClaimStatus,
  MyOrvelRoutes.MyOrvelSignup,
];

/** Reports and remembers the screen that a move has reached. */
function* followNavigation(action: RouterAction) {
  if ('routeName' in action && begunOnce.includes(action.routeName)) links.forgetInitial();
  yield* screenTagger();
  if ('params' in action && action.params?.forced) {
    yield* put(resetPurchasePreferences());
    yield* put({ ...popToTop(), forced: true });
    return;
  }
  yield* put(setPreviousRoute(yield* select(getActiveRoute)));
}

export function* openLink({ payload }: ReturnType<typeof handleDeeplink>) {
  try {
    yield* call(linkRouter.evaluateUrl, payload.url);
  } catch (failure) {
    debugLog.warn('A link could not be opened.', failure);
  }
}

export function* navigationSaga() {
  yield* put(resetPreviousRoute());
  yield* takeEvery(ofType<RouterAction>(...NAV_ACTIONS), followNavigation);
  yield* takeEvery(handleDeeplink, openLink);
}
