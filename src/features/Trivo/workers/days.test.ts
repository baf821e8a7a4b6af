import { order, orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import { kill, service, startApp, startSignedIn } from '@catalogue/salesKit';
import { hourMs, pass, type Tab } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import type { Receivable } from '@/features/Purchases/records';
import { isLoadingReceivables } from '@/features/Purchases/state/purchases/selectors';
import {
  activateUsageAgreement,
  cancelDayTrip,
  syncAcivationSuccess,
} from '@/features/Purchases/state/purchases/voucherActions';
import { navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { delayPromise } from '@/utils/delay';

jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

const trivoProduct = { id: 'TRIVO_FLEX', name: 'Flex' };
const subscription = (...passTickets: Receivable[]) =>
  passReceivable('P', 'A', { product: undefined, trivoProduct, isTrivo: true, passTickets });

const day = (changes?: Partial<Receivable>) =>
  receivable('today', 'A', {
    type: 'PASS_TICKET',
    product: undefined,
    trivoProduct,
    isTrivo: true,
    ...changes,
  });
/** An answer about the day alone tells neither its status nor its product, and when its subscription was issued. */
const answeredDay = day({
  status: 'PENDING',
  trivoProduct: undefined,
  isTrivo: undefined,
  base64: undefined,
  issuingDateTime: orderedAt - 7 * 24 * hourMs,
});

const refused = async () => ({ success: false, isRefused: true }) as const;
const never = () => new Promise<never>(() => {});

const daysIn = (tab: Tab) =>
  tab.getState().purchases.receivables.P?.passTickets.map(({ id, status }) => [id, status]);

beforeEach(() => jest.mocked(alert).mockClear());

describe('the activation of a day', () => {
  const [onSuccess, onError] = [jest.fn(), jest.fn()];
  beforeEach(() => {
    onSuccess.mockClear();
    onError.mockClear();
  });

  const activate = (tab: Tab) =>
    tab.dispatch(activateUsageAgreement({ id: 'P', travelDate: '2031-04-09', onSuccess, onError }));

  test('shows its ticket at once, and the whole of it with the next list', async () => {
    service.receivables.P = subscription();
    const tab = await startSignedIn();
    const ask = jest.spyOn(salesApi.receivables, 'activateUsage').mockImplementation(async () => {
      await delayPromise(1000);
      service.receivables.P = subscription(day());
      return { success: true, data: [answeredDay] };
    });
    activate(tab);
    activate(tab);
    await pass();
    expect(runningWork.get().count).toBe(1);

    service.answerMs = 500;
    await pass(1000);
    expect([daysIn(tab), runningWork.get().count]).toEqual([[['today', 'PENDING']], 0]);
    expect(tab.getState().purchases.receivables.P?.passTickets).toMatchObject([
      { trivoProduct, issuingDateTime: orderedAt + 6000 },
    ]);
    await pass(500);
    expect(daysIn(tab)).toEqual([['today', 'READY']]);
    expect(ask).toHaveBeenCalledTimes(1);
    expect([onSuccess.mock.calls.length, onError.mock.calls.length]).toEqual([1, 0]);
    expect(tab.heard.find(syncAcivationSuccess.match)?.payload).toMatchObject({
      timestampLastActivation: orderedAt + 6000,
      receivable: [{ id: 'today' }],
    });
  });

  test('that no list shows yet is watched until its ticket is ready', async () => {
    service.receivables.P = subscription();
    const tab = await startSignedIn();
    jest
      .spyOn(salesApi.receivables, 'activateUsage')
      .mockResolvedValue({ success: true, data: [answeredDay] });
    activate(tab);
    await pass(20_000);
    expect(daysIn(tab)).toEqual([['today', 'PENDING']]);

    service.receivables.P = subscription(day());
    await pass(5000);
    expect(daysIn(tab)).toEqual([['today', 'READY']]);
    service.asked = [];
    await pass(hourMs);
    expect(service.asked).toEqual([]);
  });

  test.each([
    ['is refused', refused, []],
    ['gets no answer', never, []],
    ['has lost its answer', never, [day()]],
  ])('that %s ends on what has become of the day', async (_, answer, days) => {
    service.receivables.P = subscription();
    const tab = await startSignedIn();
    jest.spyOn(salesApi.receivables, 'activateUsage').mockImplementation(answer);
    activate(tab);
    service.receivables.P = subscription(...days);
    await pass(10_000);
    const isActivated = days.length > 0;
    expect([onSuccess.mock.calls.length, onError.mock.calls.length]).toEqual(isActivated ? [1, 0] : [0, 1]);
    expect(tab.getState().purchases.isCancellationEligible).toBe(isActivated);
    expect(service.asked).toEqual(['tickets']);
    const { routeName, params } = getActiveRoute(tab.getState());
    if (isActivated) expect(routeName).not.toBe('VoucherClaimStatus');
    else
      expect([routeName, params]).toEqual([
        'VoucherClaimStatus',
        { status: 'ACTIVATION_ERROR', itemId: 'P', travelDate: '2031-04-09' },
      ]);
  });
});

describe('the cancellation of a day', () => {
  const cancelled = subscription(day({ status: 'CANCELED' }));

  test.each([
    [
      'done, though the list still has the day',
      async () => ({ success: true as const, data: { order: order('A'), receivables: [cancelled] } }),
      true,
    ],
    ['refused', refused, false],
    ['unanswered', never, false],
    ['carried out, its answer lost', never, true],
  ])('that is %s', async (_, answer, isCancelled) => {
    service.receivables.P = subscription(day());
    const tab = await startSignedIn();
    const ask = jest.spyOn(salesApi.orders, 'cancelDayTrip').mockImplementation(answer);
    tab.dispatch(cancelDayTrip({ usageRightId: 'today', usageAgrementId: 'A' }));
    tab.dispatch(cancelDayTrip({ usageRightId: 'today', usageAgrementId: 'A' }));
    if (isCancelled && answer === never) service.receivables.P = cancelled;
    await pass(10_000);
    expect(daysIn(tab)).toEqual([['today', isCancelled ? 'CANCELED' : 'READY']]);
    expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(
      isCancelled ? [] : ['Sorry an error occurred during cancellation.'],
    );
    jest.mocked(alert).mock.calls[0]?.[2]?.[0]?.onPress?.();
    await pass();
    expect([isLoadingReceivables(tab.getState()), runningWork.get().count]).toEqual([false, 0]);
    expect(service.asked).toEqual(['tickets']);
    expect(ask).toHaveBeenCalledTimes(1);
  });
});

const activation = activateUsageAgreement({ id: 'P', travelDate: '2031-04-09' });
const cancellation = cancelDayTrip({ usageRightId: 'today', usageAgrementId: 'A' });

async function turnToPurchases(tab: Tab) {
  tab.dispatch(navigate('PurchasesOverview'));
  await pass(1000);
  return daysIn(tab);
}

test.each([
  ['activation', activation, [], 'READY'],
  ['cancellation', cancellation, [day()], 'CANCELED'],
])(
  'the %s of a day that is carried out after all shows at the next look at the purchases',
  async (_, ask, days, status) => {
    service.receivables.P = subscription(...days);
    const tab = await startSignedIn();
    jest.spyOn(salesApi.receivables, 'activateUsage').mockImplementation(never);
    jest.spyOn(salesApi.orders, 'cancelDayTrip').mockImplementation(never);
    tab.dispatch(ask);
    await pass(10_000);
    jest.mocked(alert).mock.calls[0]?.[2]?.[0]?.onPress?.();
    await pass();
    service.receivables.P = subscription(day({ status }));
    expect(await turnToPurchases(tab)).toEqual([['today', status]]);
  },
);

test('so does a cancellation during which the app was closed', async () => {
  service.receivables.P = subscription(day());
  const tab = await startSignedIn();
  jest.spyOn(salesApi.orders, 'cancelDayTrip').mockImplementation(never);
  tab.dispatch(cancellation);
  await kill(tab);
  service.receivables.P = subscription(day({ status: 'CANCELED' }));
  expect(await turnToPurchases(await startApp())).toEqual([['today', 'CANCELED']]);
});
