import { order, orderItem, receivable } from '@catalogue/examples/orders';
import { basketItem, carParkQuote, ticketQuote } from '@catalogue/examples/quotes';
import {
  ordersIn,
  orderWithTickets,
  place,
  queueIn,
  service,
  settle,
  startApp,
  startSignedIn,
  ticketsIn,
} from '@catalogue/salesKit';
import { pass, type Tab } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { loading } from '@/designSystem/overlays/loading';
import { fetchQuotesSuccess, fetchStalloQuotesSuccess, setBasket } from '@/features/BuyTicket/state/actions';
import { loadTravelerCardsSuccess } from '@/features/MyOrvel/state/profile/actions';
import { salesApi } from '@/features/Sales/api/salesApi';
import { navigate } from '@/navigation/actions';
import * as actions from '../state/purchases/actions';

jest.mock('@/features/MyOrvel/api/profileApi');
jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

const never = () => new Promise<never>(() => {});
const refuses = async () => ({ success: false, isRefused: true }) as const;

const troubles = [
  ['stalls', never, { category: 'TIME_OUT', message: 'Timeout error', httpStatusCode: 408 }],
  ['refuses', refuses, { category: 'NO_DATA_RETURN', message: 'No data in response' }],
] as const;

describe('creating an order', () => {
  const failures = (tab: Tab) =>
    tab.heard.filter(actions.createOrderFailure.match).map(({ payload }) => payload);

  test("sends a card's number only for a car park, and stores the order with its tickets", async () => {
    const data = { order: order('A'), receivables: [receivable('ticket', 'A', { status: 'PENDING' })] };
    const create = jest.spyOn(salesApi.orders, 'create').mockResolvedValue({ success: true, data });
    const tab = await startSignedIn();
    const ticket = ticketQuote('000', 1050, { product: { name: 'Standard Ticket' } });
    const carPark = carParkQuote(650);
    tab.dispatch(loadTravelerCardsSuccess([{ cardNumber: '123', issueDate: '2030-01-01' }]));
    tab.dispatch(fetchQuotesSuccess({ quotes: [ticket] }));
    tab.dispatch(fetchStalloQuotesSuccess({ stalloQuotes: [carPark] }));
    tab.dispatch(setBasket([basketItem(ticket), basketItem(carPark)]));
    tab.dispatch(actions.createOrder());
    await pass();

    const [input, language] = create.mock.lastCall ?? [];
    const cards = input?.items.map(({ productId, travelerCard }) => [productId, travelerCard?.cardNumber]);
    expect(Object.fromEntries(cards ?? [])).toEqual({ '000': '', [carPark.product.id]: '123' });
    expect(language).toBe('nl');
    expect(tab.getState().purchases.orders.A).toEqual({ ...data.order, orderedAt: Date.now() });
    expect(ticketsIn(tab)).toEqual({ ticket: 'PENDING' });
  });

  test("names what it has made as the basket does, and not in the account's language", async () => {
    const dutch = {
      product: { id: '000', name: 'Standaardbiljet' },
      departure: { id: 'id of Quelmar', name: 'Kelmaar' },
    };
    const data = {
      order: order('A', { items: [orderItem(dutch)] }),
      receivables: [receivable('ticket', 'A', dutch)],
    };
    jest.spyOn(salesApi.orders, 'create').mockResolvedValue({ success: true, data });
    const tab = await startSignedIn();
    const ticket = ticketQuote('000', 1700, { product: { name: 'Standard ticket' } });
    tab.dispatch(fetchQuotesSuccess({ quotes: [ticket] }));
    tab.dispatch(setBasket([basketItem(ticket)]));
    tab.dispatch(actions.createOrder());
    await pass();

    const { orders, receivables } = tab.getState().purchases;
    for (const bought of [orders.A?.items[0], receivables.ticket])
      expect([bought?.product?.name, bought?.departure?.name]).toEqual(['Standard ticket', 'Quelmar']);
  });

  test.each(troubles)(
    'fails when the service %s, once the traveller has read so',
    async (_, trouble, error) => {
      jest.spyOn(salesApi.orders, 'create').mockImplementation(trouble);
      const tab = await startSignedIn();
      tab.dispatch(actions.createOrder());
      await pass(60_000);
      const [title, , buttons] = jest.mocked(alert).mock.lastCall ?? [];
      expect([title, failures(tab)]).toEqual(['Order failed', []]);

      buttons?.[0]?.onPress?.();
      await pass();
      expect(failures(tab)).toMatchObject([{ name: 'SALES_CREATE_ORDER_ERROR', ...error }]);
    },
  );

  test('leads a visitor back to the products, without an alert', async () => {
    const tab = await startApp();
    tab.dispatch(actions.createOrder());
    await pass();
    expect(failures(tab)).toMatchObject([{ message: 'User not authenticated' }]);
    expect(tab.heard).toContainEqual(navigate('ProductSelection'));
    expect(alert).not.toHaveBeenCalled();
  });
});

describe('cancelling an order', () => {
  const failures = (tab: Tab) =>
    tab.heard.filter(actions.cancelOrderFailure.match).map(({ payload }) => payload.error);

  test('names it as it is stored, and leaves the others alone', async () => {
    const cancel = jest.spyOn(salesApi.orders, 'cancel').mockImplementation(async ({ orderId }) => {
      settle(orderId, 'CANCELED');
      const data = orderWithTickets(orderId);
      return data ? { success: true, data } : { success: false };
    });
    const tab = await startSignedIn();
    place(tab, 'A');
    place(tab, 'B');
    tab.dispatch(actions.cancelOrder({ orderId: 'A' }));
    await pass();

    expect(cancel.mock.lastCall?.[0]).toEqual({
      orderId: 'A',
      orderIdForPaymentProvider: 'reference of A',
      salesAmount: 1700,
      customerId: 'ada',
    });
    expect([ordersIn(tab), ticketsIn(tab)]).toEqual(Array(2).fill({ A: 'CANCELED', B: 'PENDING' }));
    expect(tab.heard.filter(actions.cancelOrderSuccess.match)).toHaveLength(1);
  });

  test('whose answer leaves out the tickets asks for them', async () => {
    jest.spyOn(salesApi.orders, 'cancel').mockImplementation(async () => {
      settle('A', 'CANCELED');
      return { success: true, data: { order: service.orders.A ?? order('A'), receivables: [] } };
    });
    const tab = await startSignedIn();
    place(tab, 'A');
    tab.dispatch(actions.cancelOrder({ orderId: 'A' }));
    await pass();
    expect([ticketsIn(tab), queueIn(tab)]).toEqual([{ A: 'CANCELED' }, []]);
  });

  test.each([
    ['is ready by now', 'READY', async () => ({ success: true, data: orderWithTickets('A') }) as const, 0],
    ['is lost, though it was done', 'CANCELED', async () => ({ success: false }) as const, 1],
  ])('goes by what the order says: its answer %s', async (_, status, answer, successes) => {
    jest.spyOn(salesApi.orders, 'cancel').mockImplementation(async () => {
      settle('A', status);
      return answer() as ReturnType<typeof salesApi.orders.cancel>;
    });
    const tab = await startSignedIn();
    place(tab, 'A');
    tab.dispatch(actions.cancelOrder({ orderId: 'A' }));
    await pass();
    expect(tab.heard.filter(actions.cancelOrderSuccess.match)).toHaveLength(successes);
    expect(failures(tab)).toHaveLength(1 - successes);
    expect(ordersIn(tab)).toEqual({ A: status });
  });

  test.each(troubles)('fails when the service %s, and uncovers the screen', async (_, trouble, error) => {
    jest.spyOn(salesApi.orders, 'cancel').mockImplementation(trouble);
    const tab = await startSignedIn();
    const [show, hide] = [jest.spyOn(loading, 'show'), jest.spyOn(loading, 'hide')];
    place(tab, 'A');
    tab.dispatch(actions.cancelOrder({ orderId: 'A', showLoading: true }));
    await pass(60_000);
    expect(failures(tab)).toMatchObject([{ name: 'SALES_CANCEL_ORDER_ERROR', ...error }]);
    expect([show.mock.calls.length, hide.mock.calls.length]).toEqual([1, 1]);
    expect(ordersIn(tab)).toEqual({ A: 'PENDING' });
    expect(tab.getState().purchases.orderIdBeingCancelled).toBeNull();
  });

  test('that is not stored asks nothing', async () => {
    const cancel = jest.spyOn(salesApi.orders, 'cancel');
    const tab = await startSignedIn();
    tab.dispatch(actions.cancelOrder({ orderId: 'A' }));
    await pass();
    expect(failures(tab)).toMatchObject([{ category: 'INPUT_ERROR' }]);
    expect(cancel).not.toHaveBeenCalled();
  });
});
