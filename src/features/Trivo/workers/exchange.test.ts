import { order, orderItem } from '@catalogue/examples/orders';
import { euros } from '@catalogue/examples/quotes';
import { voucher } from '@catalogue/examples/vouchers';
import { ordersIn, service, settle, startApp, startSignedIn, ticketsIn } from '@catalogue/salesKit';
import { pass, type Tab } from '@catalogue/sessionKit';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { initTicketPurchase, redeemVoucherStart } from '@/features/BuyTicket/state/actions';
import { setOrders } from '@/features/Purchases/state/purchases/actions';
import { salesApi } from '@/features/Sales/api/salesApi';
import { getActiveRoute } from '@/navigation/selectors';
import { delayPromise } from '@/utils/delay';
import { unique } from '@/utils/list';
import { failureText, failureTitle } from '../rules/failureText';
import { exchangeVoucher, fetchVoucher, resetVoucherState } from '../state/actions';

jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

const never = () => new Promise<never>(() => {});
const opened = (tab: Tab) => getActiveRoute(tab.getState());

const spyOnLookUp = () =>
  jest.spyOn(salesApi.voucher, 'getVoucher').mockImplementation(async (code) => {
    await delayPromise(500);
    return { success: true, data: voucher(code) };
  });

/** The service issues the ticket, and then says so after a second. */
const spyOnExchange = () =>
  jest.spyOn(salesApi.voucher, 'exchangevoucher').mockImplementation(async ({ voucherCode }) => {
    settle(voucherCode);
    await delayPromise(1000);
    return { success: true, data: order(voucherCode, { status: 'READY' }) };
  });

async function lookUp(tab: Tab, voucherCode: string) {
  tab.dispatch(redeemVoucherStart());
  tab.dispatch(fetchVoucher({ voucherCode }));
  await pass(1500);
}

beforeEach(spyOnLookUp);

test('a voucher becomes a ticket, once for two presses', async () => {
  const tab = await startSignedIn();
  const exchange = spyOnExchange();
  await lookUp(tab, 'A');
  tab.dispatch(exchangeVoucher());
  tab.dispatch(exchangeVoucher());
  await pass();
  expect(runningWork.get().count).toBe(1);

  await pass(1000);
  tab.dispatch(exchangeVoucher());
  expect([runningWork.get().count, ordersIn(tab)]).toEqual([1, { A: 'READY' }]);
  await pass(2000);
  expect(runningWork.get().count).toBe(0);
  expect(opened(tab)).toMatchObject({
    routeName: 'PurchaseStatus',
    params: { purchaseId: 'A', freeTicket: true, isVoucherExchange: true },
  });
  expect(ticketsIn(tab)).toEqual({ A: 'READY' });
  expect(tab.getState().purchase.isPurchaseActive).toBe(false);
  expect(exchange).toHaveBeenCalledTimes(1);
  expect(exchange.mock.calls[0]?.[0]).toMatchObject({
    voucherCode: 'A',
    firstname: 'Ada',
    customerId: 'ada',
  });
});

const bo = { firstname: 'Bo', lastname: 'Kestrin' };

test.each([
  ['in the name of the first whom it was issued to', [bo, { firstname: 'Cleo' }], bo],
  ["in the traveller's own where it has none", [{ lastname: '' }], { firstname: 'Ada', lastname: 'Verlo' }],
])('it is exchanged %s', async (_, holders, name) => {
  const tab = await startSignedIn();
  jest
    .spyOn(salesApi.voucher, 'getVoucher')
    .mockResolvedValue({ success: true, data: voucher('A', { holders }) });
  const exchange = spyOnExchange();
  await lookUp(tab, 'A');
  tab.dispatch(exchangeVoucher());
  await pass();
  expect(exchange.mock.calls[0]?.[0]).toMatchObject({ ...name, customerId: 'ada' });
});

/** Of the exchange of that voucher. */
const exchanged = (id: string) =>
  order(id, {
    status: 'READY',
    creationDateTime: Date.now(),
    items: [orderItem({ priceCovered: euros(1700) })],
  });

test('an exchange that has lost its answer ends on the ticket, not on one that was bought', async () => {
  const tab = await startSignedIn();
  jest.spyOn(salesApi.voucher, 'exchangevoucher').mockImplementation(() => {
    for (const id of ['bought', 'A']) settle(id);
    service.orders.A = exchanged('A');
    return never();
  });
  await lookUp(tab, 'A');
  tab.dispatch(exchangeVoucher());
  await pass(12_000);
  expect(opened(tab)).toMatchObject({ routeName: 'PurchaseStatus', params: { purchaseId: 'A' } });
  expect([tab.getState().voucher.error, ticketsIn(tab).A]).toEqual([null, 'READY']);
});

test.each([
  ['the first of two requests has made', 10, true],
  ['another voucher has brought', 90, false],
])('a refused exchange, beside an order that %s %i seconds ago', async (_, seconds, isOurs) => {
  const tab = await startSignedIn();
  service.orders.A = { ...exchanged('A'), creationDateTime: Date.now() - seconds * 1000 };
  jest.spyOn(salesApi.voucher, 'exchangevoucher').mockResolvedValue({ success: false, isRefused: true });
  await lookUp(tab, 'A');
  tab.dispatch(exchangeVoucher());
  await pass(5000);
  expect(opened(tab).routeName === 'PurchaseStatus').toBe(isOurs);
});

test('an exchange that takes its time is waited for', async () => {
  const tab = await startSignedIn();
  jest.spyOn(salesApi.voucher, 'exchangevoucher').mockImplementation(async () => {
    await delayPromise(25_000);
    return { success: true, data: exchanged('A') };
  });
  await lookUp(tab, 'A');
  tab.dispatch(exchangeVoucher());
  await pass(30_000);
  expect(opened(tab)).toMatchObject({ routeName: 'PurchaseStatus', params: { purchaseId: 'A' } });
});

test.each([
  ['refused', true, 'Voucher activation failed'],
  ['unanswered', false, 'Unexpected problem. Try again later.'],
])('an exchange that is %s says what is known, and looks for tickets', async (_, isRefused, title) => {
  const tab = await startSignedIn();
  service.orders.before = exchanged('before');
  tab.dispatch(setOrders({ orders: [exchanged('before')] }));
  jest.spyOn(salesApi.voucher, 'exchangevoucher').mockResolvedValue({ success: false, isRefused });
  await lookUp(tab, 'A');
  tab.dispatch(exchangeVoucher());
  await pass(35_000);
  const { error, isRedeemingVoucher } = tab.getState().voucher;
  expect(error).toMatchObject({ message: 'No response when exchanging voucher', skipLogging: false });
  expect([isRedeemingVoucher, error && failureTitle(error)]).toEqual([false, title]);
  expect(error && failureText(error)).toContain('when trying to activate your voucher');
  expect(tab.getState().purchase.isPurchaseActive).toBe(false);
  expect(service.asked.filter(unique)).toEqual(['orders', 'tickets']);
});

test('a visitor is led back to the voucher, and to the login from there', async () => {
  const tab = await startApp();
  const exchange = spyOnExchange();
  await lookUp(tab, 'A');
  tab.dispatch(exchangeVoucher());
  await pass();
  expect(opened(tab).routeName).toBe('VoucherOverview');
  expect(tab.getState()).toMatchObject({
    voucher: { voucher: { id: 'A' }, isRedeemingVoucher: false },
    purchase: { isPurchaseActive: true },
  });
  expect(exchange).not.toHaveBeenCalled();
});

test.each([
  ['cancelled it', resetVoucherState()],
  ['set out to buy a ticket', initTicketPurchase({})],
])('a voucher that comes late stays away from a traveller who has %s', async (_, leave) => {
  const tab = await startApp();
  tab.dispatch(fetchVoucher({ voucherCode: 'A' }));
  tab.dispatch(leave);
  await pass(5000);
  expect(tab.getState().voucher).toMatchObject({ voucher: null, isLoading: false });
  await lookUp(tab, 'B');
  expect(tab.getState().voucher.voucher).toMatchObject({ id: 'B' });
});
