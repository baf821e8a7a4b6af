import { configureStore, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import dayjs from 'dayjs';
import createSagaMiddleware from 'redux-saga';
import { isTrivoIndustrializationEnabled } from '@/config/settings';
import { alert } from '@/designSystem/overlays/alert';
import { checkout, initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { ticketingProductsSaga } from '@/features/BuyTicket/workers';
import { reset } from '@/navigation/actions';
import { getActiveRoute, getRouterReducer } from '@/navigation/selectors';
import { getSalesClient } from '@/services/graphql';
import { AEPAssurance } from '@/services/validationSession/AEPAssurance';
import { combinedReducer } from '@/store/root/rootReducer';
import { delayPromise } from '@/utils/delay';
import { linkRouter } from './linkRouter';
import { registerLinkRoutes } from './routes';

jest.mock('@/config/settings', () => ({
  ...jest.requireActual('@/config/settings'),
  getDeeplinkSchema: () => 'rail://',
  isTrivoIndustrializationEnabled: jest.fn(() => false),
}));
jest.mock('@/platform/storage', () => ({ storage: {} }));
jest.mock('@/designSystem/overlays/alert', () => ({ alert: jest.fn() }));
jest.mock('@/services/validationSession/AEPAssurance', () => ({ AEPAssurance: { startSession: jest.fn() } }));
jest.mock('@/services/graphql', () => ({
  ...jest.requireActual('@/services/graphql'),
  getSalesClient: jest.fn(),
}));

const actions: UnknownAction[] = [];
const workers = createSagaMiddleware();
const store = configureStore({
  reducer: combinedReducer,
  middleware: () =>
    new Tuple(
      () => (next: (action: unknown) => unknown) => (action: unknown) => {
        actions.push(action as UnknownAction);
        return next(action);
      },
      workers,
    ),
});
workers.run(ticketingProductsSaga);
const payloadOf = (type: string) => actions.find((action) => action.type === type)?.payload;
const opened = () => {
  const { routeName, params } = getActiveRoute(store.getState());
  return params ? [routeName, params] : [routeName];
};

registerLinkRoutes(store);
for (const scheme of ['rail://', 'test.rail.app', 'https']) linkRouter.addScheme(scheme);
linkRouter.start();

const startScreen = { routeName: 'SplashScreen' } as const;
beforeEach(() => {
  store.dispatch(reset([startScreen, { routeName: 'App' }, { routeName: 'ViewTicket' }]));
  actions.length = 0;
});
const untouched = ['ViewTicket'];

test.each<[string, [string, object?]]>([
  ['auth/login?utm_source=mail', ['MyOrvelOverview']],
  ['auth/signup', ['MyOrvelSignup']],
  ['voucher?voucherId=A%2F1', ['VoucherOverview', { voucherCode: 'A/1', appWasAlreadyOpen: true }]],
  ['redeem-voucher?voucherId=A', ['VoucherOverview', { voucherCode: 'A', appWasAlreadyOpen: true }]],
  ['voucher?voucherId=A+1', ['VoucherOverview', { voucherCode: 'A+1', appWasAlreadyOpen: true }]],
  ['stboard?stationName=Quelmar+Strand%2B', ['StationsSearchResult', { stationName: 'Quelmar Strand+' }]],
  ['routeplanner', ['RoutePlanner']],
  ['query?departure=Quelmar&forced=1&loadData=true', ['RoutePlanner']],
  [
    'stboard?stationName=Quelmar%20Strand&dacActive=DEPARTURES&stationSearch=x&__proto__=y',
    ['StationsSearchResult', { stationName: 'Quelmar Strand', dacActive: 'DEPARTURES' }],
  ],
  ['routeplanner/trip?reconCtx=+/v8+Q==', ['TravelAlertTrip', { ctxRecon: 'ûûüù', forceSync: true }]],
  [
    'routeplanner/trip?reconCtx=%2B%2Fv8%2BQ%3D%3D',
    ['TravelAlertTrip', { ctxRecon: 'ûûüù', forceSync: true }],
  ],
  ['purchases', ['PurchasesOverview']],
  ['purchases/', ['PurchasesOverview']],
  ['stboard/?stationName=Quelmar/', ['StationsSearchResult', { stationName: 'Quelmar/' }]],
  ['nothing-here', ['Home']],
  ['', ['Home']],
])('rail://%s', async (path, target) => {
  await linkRouter.evaluateUrl(`rail://${path}`);
  expect(opened()).toEqual(target);
});

test.each([
  'rail://payment?status=done',
  'rail://auth/other',
  'rail://stboard?stationName=A&link=https%3A%2F%2Frail.test',
  'rail://voucher?link=x',
  'rail://api/MyAccount/ConfirmUserSubscription',
  'rail://routeplanner/trip?reconCtx=',
  'https://rail.test/nothing-here',
  'test.rail.app://payment',
])('%s opens nothing', async (url) => {
  await linkRouter.evaluateUrl(url);
  expect(opened()).toEqual(untouched);
  expect(alert).not.toHaveBeenCalled();
});

test.each(['rail://stboard?stationName=%E0%A4%A', 'rail://routeplanner/trip?reconCtx=abcde'])(
  '%s can not be read and opens nothing',
  async (url) => {
    await expect(linkRouter.evaluateUrl(url)).rejects.toThrow();
    expect(opened()).toEqual(untouched);
  },
);

test('a link to a station keeps nothing of the one before', async () => {
  await linkRouter.evaluateUrl('rail://stboard?stationName=A&dacActive=DEPARTURES');
  await linkRouter.evaluateUrl('rail://stboard?stationName=B');
  expect(opened()).toEqual(['StationsSearchResult', { stationName: 'B' }]);
});

test('a journey link gives the planner its own parameters only', async () => {
  await linkRouter.evaluateUrl(
    'rail://query?departure=Quelmar+Strand&destination=Zevrany&time=9:05&forced=1',
  );
  expect(payloadOf('ORVEL/SET_ROUTE_PLANNER_OPTIONS_FROM_DEEPLINK')).toEqual({
    departure: 'Quelmar Strand',
    destination: 'Zevrany',
    time: '9:05',
  });
});

test('a confirmation knows where the traveller was', async () => {
  const route = getActiveRoute(store.getState());
  await linkRouter.evaluateUrl('rail://api/MyAccount/ConfirmUserSubscription?clientId=7a');
  expect(opened()).toEqual(['MyOrvelConfirmSuccess', { id: '7a', route }]);
});

test('a validation session starts for an id that adds nothing to the address', async () => {
  for (const id of ['', 'a%26b', 'a%23b', '5e-7F%5F1']) {
    await linkRouter.evaluateUrl(`rail://assurance?adb_validation_sessionid=${id}`);
  }
  expect(jest.mocked(AEPAssurance.startSession).mock.calls).toEqual([
    ['vazoreroruvavid://griffondeeplink?adb_validation_sessionid=5e-7F_1'],
  ]);
  expect(opened()).toEqual(untouched);
});

describe('a voucher link', () => {
  test('leaves the voucher to its worker where zone subscriptions are sold', async () => {
    jest.mocked(isTrivoIndustrializationEnabled).mockReturnValueOnce(true);
    await linkRouter.evaluateUrl('rail://purchases/voucher?voucherId=A');
    expect(payloadOf('VOUCHER/FETCH_TRIVO_VOUCHER')).toEqual({ voucherCode: 'A' });
    expect(opened()).toEqual(untouched);
  });

  test('without a code says so, over the tabs', async () => {
    store.dispatch(reset([startScreen]));
    await linkRouter.evaluateUrl('rail://voucher');
    expect(alert).toHaveBeenCalledWith('Incorrect link (no valid voucher code).');
    expect(opened()).toEqual(['Home']);
  });

  test('that starts the app tells the voucher so', async () => {
    store.dispatch(reset([startScreen]));
    await linkRouter.evaluateUrl('rail://voucher?voucherId=A');
    expect(opened()).toEqual(['VoucherOverview', { voucherCode: 'A', appWasAlreadyOpen: false }]);
    expect(getRouterReducer(store.getState()).routes.map(({ routeName }) => routeName)).toEqual([
      'SplashScreen',
      'App',
      'VoucherOverview',
    ]);
  });
});

describe('a purchase link', () => {
  const query = jest.fn();
  const town = { id: '1', name: 'Quelmar' };
  afterEach(() => jest.useRealTimers());
  beforeEach(() => {
    jest.useFakeTimers();
    jest.mocked(getSalesClient).mockReturnValue({ query, mutate: query, lastAnswer: () => undefined });
    query.mockResolvedValue({ data: { departureLocation: town, destinationLocation: null }, errors: [{}] });
  });
  const day = (text: string) => dayjs(text).valueOf();
  const today = dayjs().startOf('day').valueOf();

  test.each<[string, object, object, string[] | null]>([
    [
      '?departure=0012345&destination=7740001&date=20300110&returnDate=20300112&products=A,B',
      { departureExtId: '12345', destinationExtId: '7740001' },
      {
        travelClass: 'SECOND',
        itinerary: 'ROUNDTRIP',
        travelDate: day('2030-01-10'),
        returnDate: day('2030-01-12'),
      },
      ['A', 'B'],
    ],
    [
      '?travelClass=first&date=20300110',
      { departureExtId: 'NaN', destinationExtId: 'NaN' },
      {
        travelClass: 'FIRST',
        itinerary: 'SINGLE',
        travelDate: day('2030-01-10'),
        returnDate: day('2030-01-10'),
      },
      null,
    ],
    ['', {}, { travelClass: 'SECOND', itinerary: 'SINGLE', travelDate: today, returnDate: today }, null],
  ])('%s starts a purchase', async (parameters, ends, purchase, rebuyProductIds) => {
    await linkRouter.evaluateUrl(`rail://purchases/purchase${parameters}`);
    await jest.advanceTimersByTimeAsync(0);
    expect(query.mock.calls[0][1]).toMatchObject({ language: 'en', ...ends });
    expect(payloadOf('ORVEL/INIT_TICKET_PURCHASE')).toEqual({
      ...purchase,
      departure: expect.objectContaining(town),
      destination: null,
    });
    expect(opened()).toEqual(['ProductSelection', { rebuyProductIds }]);
  });

  test.each([
    'departure=123456',
    'destination=',
    'date=20230229',
    'date=Invalid%20Date',
    'returnDate=2030-01-12',
    'travelClass=BUSINESS',
    'itinerary=TWICE',
  ])('%s is wrong and opens Home', async (parameter) => {
    await linkRouter.evaluateUrl(`rail://purchases/purchase?${parameter}`);
    expect(query).not.toHaveBeenCalled();
    expect(opened()).toEqual(['Home']);
  });

  test.each([
    ['begun another purchase', initTicketPurchase({})],
    ['pressed the pay button', checkout()],
  ])('whose stations come late replaces nothing for a traveller who has %s', async (_, action) => {
    const answer = await query();
    query.mockImplementation(() => delayPromise(5000).then(() => answer));
    await linkRouter.evaluateUrl('rail://purchases/purchase');
    store.dispatch(action);
    actions.length = 0;
    await jest.advanceTimersByTimeAsync(5000);
    expect(payloadOf('ORVEL/INIT_TICKET_PURCHASE')).toBeUndefined();
  });

  test.each([
    ['does not answer', () => Promise.reject(new TypeError('Network request failed'))],
    ['stalls', () => new Promise(() => {})],
    ['knows nothing', async () => ({ errors: [{ message: 'Busy' }] })],
  ])('says that it failed when the service %s', async (_, answer) => {
    query.mockImplementation(answer);
    await linkRouter.evaluateUrl('rail://purchases/purchase');
    await jest.advanceTimersByTimeAsync(10_000);
    expect(payloadOf('ORVEL/SHOW_TOAST')).toEqual({ text: 'Unexpected problem. Try again later.' });
    expect(opened()).toEqual(untouched);
  });
});
