import { idTokenWith } from '@catalogue/examples/idTokens';
import { trivoBasketItem, trivoOffer, trivoQuote, trivoVoucher } from '@catalogue/examples/vouchers';
import { startApp, startSignedIn } from '@catalogue/salesKit';
import { logIn, pass, type Tab, tokens } from '@catalogue/sessionKit';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { logout } from '@/features/MyOrvel/state/profile/actions';
import {
  fetchTECStops,
  fetchTrivoIVouchers,
  setTecArrival,
  setTecDeparture,
} from '@/features/Purchases/state/purchases/voucherActions';
import { noTrivo } from '@/features/Purchases/state/purchases/voucherCases';
import {
  getTrivoIVouchers,
  hasGetTECStopsFailed,
  tecStopAlphabetical,
} from '@/features/Purchases/state/purchases/voucherSelectors';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { TecStop } from '@/features/Sales/records/products';
import { navigate, reset } from '@/navigation/actions';
import { setAppState, setCurrentLanguage } from '@/store/app/actions';
import { delayPromise } from '@/utils/delay';
import { getSelectedTrivoQuote, updateTrivoVoucherBasket } from '../state/actions';
import { initialState } from '../state/reducer';
import { getTrivoVoucherBasket, isBuyingWithVouchers } from '../state/selectors';

jest.mock('@/features/MyOrvel/api/profileApi');
jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

const never = () => new Promise<never>(() => {});
const stop = (id: number, name = `Stop ${id}`): TecStop => ({ id, name, zone: id * 10 });

describe('a price', () => {
  const spyOnQuote = () =>
    jest
      .spyOn(salesApi.voucher, 'getSelectedTrivoQuote')
      .mockImplementation(async ({ beginValidityDate }) => trivoQuote(beginValidityDate));

  function ask(tab: Tab, selectedDate: string, stops?: object, productId?: string) {
    const offer = trivoOffer({ productId });
    tab.dispatch(getSelectedTrivoQuote({ offer, voucherCode: 'A', selectedDate, ...stops }));
    return pass(500);
  }

  test('is that of the day chosen last, and each offer has one', async () => {
    const tab = await startSignedIn();
    const quote = spyOnQuote();
    for (const day of ['2031-04-09', '2031-04-10']) await ask(tab, day);
    expect(tab.getState().voucher).toMatchObject({ isLoading: true, selectedTrivoQuote: null });
    await pass(500);
    await ask(tab, '2031-04-11');
    await pass(500);
    const { voucher } = tab.getState();
    expect([voucher.isLoading, voucher.selectedTrivoQuote]).toEqual([false, trivoQuote('2031-04-11')]);
    expect(voucher.selectedTrivoQuoteArray).toMatchObject([trivoQuote('2031-04-11')]);
    expect(quote.mock.calls[0]?.[0]).toMatchObject({
      beginValidityDate: '2031-04-09',
      traveler: { id: 'ada' },
    });
    expect(quote.mock.calls[0]?.[0]).not.toHaveProperty('tecSpatials');
  });

  test('between two zones is asked for only with both stops', async () => {
    const tab = await startSignedIn();
    const quote = spyOnQuote();
    await ask(tab, '2031-04-09', { tecDeparture: stop(1) }, 'NEXT');
    expect(quote).not.toHaveBeenCalled();
    expect(tab.getState().voucher).toMatchObject({ isLoading: false, selectedTrivoQuote: null });
    await ask(tab, '2031-04-09', { tecDeparture: stop(1), tecDestination: stop(2) }, 'NEXT');
    expect(quote.mock.calls[0]?.[0].tecSpatials).toEqual({ from: '10', to: '20' });
  });

  test('that does not come takes the last one away', async () => {
    const tab = await startSignedIn();
    spyOnQuote();
    await ask(tab, '2031-04-09');
    await pass(500);
    jest.spyOn(salesApi.voucher, 'getSelectedTrivoQuote').mockImplementation(never);
    await ask(tab, '2031-04-10');
    await pass(10_000);
    expect(tab.getState().voucher).toMatchObject({ isLoading: false, selectedTrivoQuote: null });
  });
});

test('the stops are those asked for last, by name; a request without an answer is a failure', async () => {
  const tab = await startApp();
  const ask = jest.spyOn(salesApi, 'getTECStops').mockImplementation(async (_, near) => {
    await delayPromise(1000);
    return near ? [stop(2, 'Quelmar'), stop(3, 'Ondervael')] : [stop(1)];
  });
  tab.dispatch(fetchTECStops());
  tab.dispatch(fetchTECStops(1));
  await pass(1000);
  expect(tecStopAlphabetical(tab.getState())?.map(({ name }) => name)).toEqual(['Ondervael', 'Quelmar']);

  ask.mockImplementationOnce(never);
  tab.dispatch(fetchTECStops());
  await pass(10_000);
  expect([hasGetTECStopsFailed(tab.getState()), tab.getState().purchases.isLoadingTECStops]).toEqual([
    true,
    false,
  ]);
  tab.dispatch(fetchTECStops());
  await pass();
  expect(hasGetTECStopsFailed(tab.getState())).toBe(false);
});

async function startWithVouchers() {
  const tab = await startSignedIn();
  jest
    .spyOn(salesApi.voucher, 'getTrivoIVouchers')
    .mockResolvedValue({ success: true, data: [trivoVoucher('A')] });
  tab.dispatch(fetchTrivoIVouchers());
  tab.dispatch(setTecDeparture({ departure: stop(1) }));
  tab.dispatch(setTecArrival({ arrival: stop(2) }));
  tab.dispatch(updateTrivoVoucherBasket(trivoBasketItem('2031-04-09')));
  await pass();
  expect([getTrivoIVouchers(tab.getState()).length, isBuyingWithVouchers(tab.getState())]).toEqual([1, true]);
  return tab;
}

test('the list comes also when it takes 20 seconds, and in the language of by then', async () => {
  const tab = await startSignedIn();
  jest.spyOn(salesApi.voucher, 'getTrivoIVouchers').mockImplementation(async (_, { language = 'en' }) => {
    await delayPromise(20_000);
    return { success: true, data: [trivoVoucher(language)] };
  });
  const codes = () => getTrivoIVouchers(tab.getState()).map(({ voucherCode }) => voucherCode);
  tab.dispatch(fetchTrivoIVouchers({ isInBackground: true }));
  await pass(20_000);
  expect(codes()).toEqual(['en']);
  tab.dispatch(fetchTrivoIVouchers({ isInBackground: true }));
  await pass();
  tab.dispatch(setCurrentLanguage('fr'));
  await pass(20_000);
  expect(codes()).toEqual(['fr']);
});

test('the list that can not be fetched stays', async () => {
  const tab = await startWithVouchers();
  jest.spyOn(salesApi.voucher, 'getTrivoIVouchers').mockResolvedValue({ success: false });
  tab.dispatch(fetchTrivoIVouchers());
  await pass();
  expect(getTrivoIVouchers(tab.getState())).toHaveLength(1);
  expect(tab.getState().purchases.isLoadingTrivoIVouchers).toBe(false);
});

test('a use leaves the basket with its day, unless it is being paid', async () => {
  jest.setSystemTime(new Date(2031, 3, 9, 23));
  const tab = await startWithVouchers();
  const tomorrow = trivoBasketItem('2031-04-10');
  tab.dispatch(updateTrivoVoucherBasket(tomorrow));
  tab.dispatch(setAppState('active'));
  tab.dispatch(navigate('PaymentProcessing'));
  jest.setSystemTime(new Date(2031, 3, 10, 7));
  tab.dispatch(setAppState('active'));
  expect(getTrivoVoucherBasket(tab.getState())).toHaveLength(2);
  tab.dispatch(reset([{ routeName: 'App' }]));
  tab.dispatch(setAppState('active'));
  expect(getTrivoVoucherBasket(tab.getState())).toEqual([tomorrow]);
});

test('whoever sets out to buy a ticket pays for no voucher, and keeps theirs', async () => {
  const tab = await startWithVouchers();
  tab.dispatch(initTicketPurchase({}));
  const { voucher, purchases } = tab.getState();
  expect(voucher).toEqual(initialState);
  expect(purchases).toMatchObject({ selectedTECDeparture: null, selectedTECArrival: null });
  expect(purchases.vouchersTrivoI).toHaveLength(1);
});

test.each([
  ['a logout', async (tab: Tab) => void tab.dispatch(logout())],
  [
    'somebody who signs in over the traveller',
    (tab: Tab) => logIn(tab, { ...tokens(1), idToken: idTokenWith({ b_clientId: 'bo' }) }),
  ],
])('%s leaves nothing of the vouchers', async (_, change) => {
  const tab = await startWithVouchers();
  await change(tab);
  await pass();
  expect(tab.getState().voucher).toEqual(initialState);
  expect(tab.getState().purchases).toMatchObject(noTrivo);
});
