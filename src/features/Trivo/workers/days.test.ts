import { order, orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import { kill, service, startApp, startSignedIn } from '@catalogue/salesKit';
import { hourMs, pass, type Tab } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { syncCodesEnd } from '@/features/Purchases/state/purchases/actions';
import { isLoadingReceivables } from '@/features/Purchases/state/purchases/selectors';
import {
  activateUsageAgreement,
  cancelDayTrip,
  syncAcivationSuccess,
} from '@/features/Purchases/state/purchases/voucherActions';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Receivable } from '@/features/Sales/records/orders';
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

const activation = activateUsageAgreement({ id: 'P', travelDate: '2031-04-09' });
const cancellation = cancelDayTrip({ usageRightId: 'today', usageAgrementId: 'A' });

const tookTooLong = 'This is taking too long. Try again later.';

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

  /** The service makes the ticket, and answers without its code. */
  async function activateDay(made: Receivable) {
    service.receivables.P = subscription();
    const tab = await startSignedIn();
    tab.dispatch(navigate('Purchases'));
    jest.spyOn(salesApi.receivables, 'activateUsage').mockImplementation(async () => {
      service.receivables.P = subscription(made);
      return { success: true, data: [answeredDay] };
    });
    return tab;
  }
  const codeIn = (tab: Tab) => tab.getState().purchases.receivables.P?.passTickets[0]?.base64;

  test('has its code by its order when the list after it fails', async () => {
    const tab = await activateDay(day({ base64: 'code' }));
    jest.spyOn(salesApi.receivables, 'getByCustomer').mockResolvedValue({ success: false });
    activate(tab);
    await pass(1000);
    expect(codeIn(tab)).toBe('code');
  });

  test('has its code by one answer of its order, though the list comes before that', async () => {
    const tab = await activateDay(day({ base64: 'code' }));
    const ask = jest.spyOn(salesApi.receivables, 'getByOrder').mockImplementation(async () => {
      await delayPromise(5000);
      return { success: true, data: Object.values(service.receivables) };
    });
    activate(tab);
    await pass(5000);
    expect(codeIn(tab)).toBe('code');
    await pass(hourMs);
    expect(ask).toHaveBeenCalledTimes(1);
  });

  // That list can be megabytes.
  test.each([
    [1, 1],
    [10, 2],
    [30, 3],
  ])(
    'has its code soon when that is drawn %d seconds late, though only the list of all tells it, asked for %d times',
    async (seconds, count) => {
      service.unknown = ['A'];
      const tab = await activateDay(day({ base64: undefined }));
      // For another ticket.
      tab.dispatch(syncCodesEnd({ askedAt: Date.now() - 1000 }));
      activate(tab);
      await pass(seconds * 1000);
      service.receivables.P = subscription(day({ base64: 'code' }));
      await pass(seconds * 1000 + 5000);
      expect(codeIn(tab)).toBe('code');
      expect(service.asked.filter((question) => question === 'codes')).toHaveLength(count);
    },
  );

  test.each([
    ['is refused', refused, [], undefined],
    ['gets no answer', never, [], tookTooLong],
    ['has lost its answer', never, [day()], undefined],
    ['is done, then repeated and refused', refused, [day()], undefined],
  ])('that %s ends on what has become of the day', async (_, answer, days, message) => {
    service.receivables.P = subscription();
    const tab = await startSignedIn();
    jest.spyOn(salesApi.receivables, 'activateUsage').mockImplementation(answer);
    activate(tab);
    service.receivables.P = subscription(...days);
    await pass(10_000);
    const isActivated = days.length > 0;
    expect([onSuccess.mock.calls.length, onError.mock.calls]).toEqual(
      isActivated ? [1, []] : [0, [[message]]],
    );
    expect(tab.getState().purchases.isCancellationEligible).toBe(isActivated);
    expect(service.asked[0]).toBe('tickets');
    const { routeName, params } = getActiveRoute(tab.getState());
    if (isActivated || message) expect(routeName).not.toBe('VoucherClaimStatus');
    else
      expect([routeName, params]).toEqual([
        'VoucherClaimStatus',
        { status: 'ACTIVATION_ERROR', itemId: 'P', travelDate: '2031-04-09' },
      ]);
  });
});

test('a day that was activated without an answer is not taken for the next one', async () => {
  service.receivables.P = subscription();
  const tab = await startSignedIn();
  const ask = jest.spyOn(salesApi.receivables, 'activateUsage').mockImplementation(never);
  const outcome = jest.fn();
  const press = async (travelDate: string) => {
    const outcomes = { onSuccess: outcome, onError: outcome };
    tab.dispatch(activateUsageAgreement({ id: 'P', pass: subscription(), travelDate, ...outcomes }));
    await pass(10_000);
  };
  await press('2031-04-09');
  outcome.mockClear();
  service.receivables.P = subscription(day());
  await press('2031-04-10');
  expect(jest.mocked(alert).mock.lastCall?.[0]).toMatch(/but not yet this one: 10\/04\/2031\.$/);
  expect([ask.mock.calls.length, outcome.mock.calls]).toEqual([1, []]);
  await press('2031-04-10');
  expect(ask).toHaveBeenCalledTimes(2);
});

/** The only button of the alert that is up. */
async function dismissAlert() {
  jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.();
  await pass();
}

const cancelled = subscription(day({ status: 'CANCELED' }));

test.each([
  [
    'done, though the list still has the day',
    async () => ({ success: true as const, data: { order: order('A'), receivables: [cancelled] } }),
    subscription(day()),
    'CANCELED',
    [],
  ],
  [
    'done, though no list knows the day yet',
    async () => ({ success: true as const, data: { order: order('A'), receivables: [subscription()] } }),
    subscription(),
    'CANCELED',
    [],
  ],
  ['refused', refused, subscription(day()), 'READY', ['Sorry an error occurred during cancellation.']],
  ['unanswered', never, subscription(day()), 'READY', [tookTooLong]],
  ['done, its answer lost', never, cancelled, 'CANCELED', []],
  ['done, then repeated and refused', refused, cancelled, 'CANCELED', []],
])('the cancellation of a day that is %s', async (_, answer, listed, status, alerts) => {
  service.receivables.P = subscription(day());
  const tab = await startSignedIn();
  const ask = jest.spyOn(salesApi.orders, 'cancelDayTrip').mockImplementation(answer);
  tab.dispatch(cancellation);
  tab.dispatch(cancellation);
  service.receivables.P = listed;
  await pass(10_000);
  expect(daysIn(tab)).toEqual([['today', status]]);
  expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(alerts);
  await dismissAlert();
  expect([isLoadingReceivables(tab.getState()), runningWork.get().count]).toEqual([false, 0]);
  expect(service.asked[0]).toBe('tickets');
  expect(ask).toHaveBeenCalledTimes(1);
});

// To cancel twice costs nothing.
describe.each([
  ['activation', activation, [], 'READY', 1],
  ['cancellation', cancellation, [day()], 'CANCELED', 2],
])('the %s of a day without an answer', (_, change, days, status, timesSent) => {
  async function attempt() {
    service.receivables.P = subscription(...days);
    const asked = jest.fn(never);
    jest.spyOn(salesApi.receivables, 'activateUsage').mockImplementation(asked);
    jest.spyOn(salesApi.orders, 'cancelDayTrip').mockImplementation(asked);
    const tab = await startSignedIn();
    const press = async () => {
      tab.dispatch(change);
      await pass(10_000);
      await dismissAlert();
      return asked.mock.calls.length;
    };
    return { tab, press, sent: await press() };
  }

  test(`is sent ${timesSent} times by two presses, and shows by itself when it is done after all`, async () => {
    const { tab, press } = await attempt();
    expect(await press()).toBe(timesSent);
    service.receivables.P = subscription(day({ status }));
    await pass(5000);
    expect(daysIn(tab)).toEqual([['today', status]]);
  });

  test('is sent again when a list does not know of it a minute later', async () => {
    const { press } = await attempt();
    await pass(50_000);
    expect(await press()).toBe(2);
  });

  test('shows after a kill', async () => {
    await kill((await attempt()).tab);
    service.receivables.P = subscription(day({ status }));
    const tab = await startApp();
    await pass(5000);
    expect(daysIn(tab)).toEqual([['today', status]]);
  });
});

test('a day that is activated late can be cancelled as any other', async () => {
  service.receivables.P = subscription();
  const tab = await startSignedIn();
  jest.spyOn(salesApi.receivables, 'activateUsage').mockImplementation(async () => {
    await delayPromise(15_000);
    return { success: true, data: [answeredDay] };
  });
  tab.dispatch(activation);
  await pass(15_000);
  expect(tab.getState().purchases.lastActivationReceivable).toEqual({ today: orderedAt + 20_000 });
});
