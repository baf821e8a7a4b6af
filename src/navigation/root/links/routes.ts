import { hasAccount } from '@/config/featuresOfThisRun';
import { getDeeplinkSchema } from '@/config/settings';
import { openPaymentReturnLink } from '@/features/Payments/state/actions';
import { setRoutePlannerOptionsFromDeeplink } from '@/features/RoutePlanner/state/routeplanner/actions';
import { stationResultClear } from '@/features/Stations/state/actions';
import { navigate } from '@/navigation/actions';
import {
  MyOrvelRoutes,
  PurchasesRoutes,
  RoutePlannerRoutes,
  StationsRoutes,
  TravelAlertsRoutes,
} from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { startValidationSession } from '@/services/validationSession';
import type { AppStore } from '@/store/state';
import { Base64 } from '@/utils/base64';
import { getParameterByName } from '@/utils/queryString';
import { only, parseFormQuery, parseLinkQuery } from './linkQuery';
import { type LinkHandler, linkRouter } from './linkRouter';
import { startPurchase } from './purchaseLink';
import { openVoucher } from './voucherLink';

const open =
  (routeName: 'MyOrvelOverview' | 'RoutePlanner' | 'PurchasesOverview'): LinkHandler =>
  (_, { dispatch }) =>
    dispatch(navigate(routeName));

const signUp: LinkHandler = (_, { dispatch }) =>
  dispatch(navigate(hasAccount() ? MyOrvelRoutes.MyOrvelSignup : MyOrvelRoutes.MyOrvelOverview));

const checkAnalytics: LinkHandler = ({ path }) =>
  startValidationSession(parseLinkQuery(path).adb_validation_sessionid ?? '');

const confirmAccount: LinkHandler = ({ path }, { dispatch, getState }) => {
  const { clientId: id } = parseLinkQuery(path);
  if (id) dispatch(navigate(MyOrvelRoutes.MyOrvelConfirmSuccess, { id, route: getActiveRoute(getState()) }));
};

const searchTrips: LinkHandler = ({ path }, { dispatch }) => {
  const query = parseFormQuery(path);
  if (query.link !== undefined) return;
  const search = only(
    query,
    'departure',
    'departureCoordinate',
    'departureLatitude',
    'departureLongitude',
    'departureName',
    'destination',
    'destinationCoordinate',
    'destinationLatitude',
    'destinationLongitude',
    'destinationName',
    'date',
    'time',
  );
  dispatch(setRoutePlannerOptionsFromDeeplink(search));
  dispatch(navigate(RoutePlannerRoutes.RoutePlanner));
};

const openStation: LinkHandler = ({ path }, { dispatch }) => {
  const query = parseFormQuery(path);
  if (query.link !== undefined) return;
  const board = only(query, 'stationName', 'journeyDate', 'journeyTime', 'dacActive');
  dispatch(stationResultClear());
  dispatch(navigate(StationsRoutes.StationsSearchResult, board));
};

const openTrip: LinkHandler = ({ path }, { dispatch }) => {
  // A "+" that was not encoded has become a blank.
  const ctxRecon = Base64.atob(getParameterByName('reconCtx', path)?.replaceAll(' ', '+'));
  if (ctxRecon) dispatch(navigate(TravelAlertsRoutes.TravelAlertTrip, { ctxRecon, forceSync: true }));
};

/** What begins like these belongs to a feature: where that has no route for it, nothing opens. */
const features = ['/api', '/routeplanner', '/payment', '/purchases', '/auth', '/query', '/stboard'];

const openHome: LinkHandler = ({ path, scheme }, { dispatch }) => {
  const isOfFeature = features.some((feature) => path.startsWith(feature));
  if (scheme === getDeeplinkSchema() && !isOfFeature) dispatch(navigate(RoutePlannerRoutes.Home));
};

/** A text is the whole path, a pattern may stand anywhere in it. The first one that fits gets the link. */
const routes: readonly (readonly [string | RegExp, LinkHandler])[] = [
  // It begins with the bundle id, after which the path keeps its "://".
  [/^:\/\/payment/, (_, { dispatch }) => dispatch(openPaymentReturnLink())],
  [/\/assurance/, checkAnalytics],
  ['/auth/login', open(MyOrvelRoutes.MyOrvelOverview)],
  ['/auth/signup', signUp],
  [/\/voucher/, openVoucher],
  [/\/redeem-voucher/, openVoucher],
  [/\/api\/MyAccount\/ConfirmUserSubscription/, confirmAccount],
  ['/routeplanner', open(RoutePlannerRoutes.RoutePlanner)],
  [/\/query\?/, searchTrips],
  [/\/stboard\?/, openStation],
  [/\/routeplanner\/trip\?/, openTrip],
  ['/purchases', open(PurchasesRoutes.PurchasesOverView)],
  [/\/purchases\/purchase/, startPurchase],
  [/.*/, openHome],
];

/** What each link to the app opens. */
export function registerLinkRoutes(store: AppStore): void {
  for (const [expression, handle] of routes) linkRouter.addRoute(expression, (link) => handle(link, store));
}
