import { idTokenWith } from '@catalogue/examples/idTokens';
import { orderedAt } from '@catalogue/examples/orders';
import { trivoBasketItem, trivoOffer, trivoQuote, trivoVoucher } from '@catalogue/examples/vouchers';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { PortalHost } from '@/designSystem';
import type { User } from '@/features/MyOrvel/records';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import {
  loadTravelerCardsSuccess,
  loginSuccess,
  logoutSuccess,
} from '@/features/MyOrvel/state/profile/actions';
import type { TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import * as offerState from '@/features/Trivo/rules/offerState';
import {
  getSelectedTrivoQuote,
  getSelectedTrivoQuoteSuccess,
  removeTrivoVoucherFromBasket,
  updateTrivoVoucherBasket,
} from '@/features/Trivo/state/actions';
import { getTrivoVoucherBasket } from '@/features/Trivo/state/selectors';
import { setNetworkState } from '@/store/app/actions';
import { createStore } from '@/store/root/store';
import { fetchTrivoIVouchers, syncTrivoIVouchersSuccess } from '../../state/purchases/voucherActions';
import { PurchasesTab } from './PurchasesTab';
import { VoucherList } from './VoucherList';

const metrics = {
  frame: { x: 0, y: 0, width: 400, height: 800 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

function open() {
  jest.useFakeTimers({ now: orderedAt });
  const store = createStore();
  const idToken = idTokenWith();
  const user = formatUserFromJWT(idToken).user as User;
  const fetched = (...vouchersTrivoI: TrivoVoucherRecord[]) =>
    syncTrivoIVouchersSuccess({ vouchersTrivoI, timestampLastTrivoIVouchersSync: Date.now() });
  store.dispatch(loginSuccess({ user, auth: { idToken }, loginToken: null, timestamp: 0 }));
  store.dispatch(setNetworkState({ type: 'wifi', isConnected: true, isInternetReachable: true }));
  store.dispatch(fetched(trivoVoucher('A'), trivoVoucher('B')));
  const dispatch = jest.spyOn(store, 'dispatch');
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <PortalHost>
          <PurchasesTab activeTab="VOUCHERS">
            <VoucherList navigateToLocations={jest.fn()} />
          </PurchasesTab>
        </PortalHost>
      </SafeAreaProvider>
    </Provider>,
  );
  /** For which voucher and day a price was asked for. */
  const priced = () =>
    dispatch.mock.calls
      .map(([action]) => action)
      .filter(getSelectedTrivoQuote.match)
      .map(({ payload }) => [payload.voucherCode, payload.selectedDate]);
  const countQuestions = () =>
    dispatch.mock.calls.filter(([action]) => fetchTrivoIVouchers.match(action)).length;
  return { store, fetched, priced, countQuestions };
}

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('only the offer whose panel is open asks for a price, and a logout closes that', () => {
  const { store, priced } = open();
  expect(priced()).toEqual([]);
  const [, second] = screen.getAllByText('Use this voucher');
  if (second) fireEvent.press(second);
  expect(priced()).toEqual([['B', '2031-04-09']]);
  screen.getByText('Add to basket');

  act(() => void store.dispatch(logoutSuccess()));
  expect(screen.queryByText('Add to basket')).toBeNull();
  expect(screen.queryAllByText('Use this voucher')).toEqual([]);
  expect(priced()).toHaveLength(1);
});

test('of two vouchers with one offer, the one that was pressed is used', () => {
  const { store } = open();
  const [, second] = screen.getAllByText('Use this voucher');
  if (second) fireEvent.press(second);
  act(() => void store.dispatch(getSelectedTrivoQuoteSuccess({ trivoQuote: trivoQuote('2031-04-09') })));
  fireEvent.press(screen.getByText(/^Add to basket \(/));
  expect(getTrivoVoucherBasket(store.getState())).toMatchObject([{ voucherDetails: { voucherCode: 'B' } }]);
});

test("a partner's product begins with the subscription in the basket, and can't without it", () => {
  const { store, fetched, priced } = open();
  const ofPartner = trivoVoucher('A', { offers: [trivoOffer({ productId: 'HORIZON' })] });
  act(() => {
    store.dispatch(fetched(ofPartner));
    store.dispatch(loadTravelerCardsSuccess([{ cardNumber: '1', expireDate: '2039-12-31' }]));
  });
  expect(screen.queryByText('Use this voucher')).toBeNull();
  act(() => void store.dispatch(updateTrivoVoucherBasket(trivoBasketItem('2031-04-12'))));
  fireEvent.press(screen.getByText('Use this voucher'));
  expect(priced()).toEqual([['A', '2031-04-12']]);

  act(() => void store.dispatch(removeTrivoVoucherFromBasket([])));
  screen.getByText(/^You need a valid/);
  expect(screen.getByRole('button', { name: 'Add to basket' })).toBeDisabled();
  expect(priced()).toHaveLength(1);
});

test('a list that is not here yet is asked for again when the connection is back', () => {
  const { store, countQuestions } = open();
  const connect = (isConnected: boolean) =>
    setNetworkState({ type: 'wifi', isConnected, isInternetReachable: isConnected });
  const idToken = idTokenWith({ b_clientId: 'bo' });
  const user = formatUserFromJWT(idToken).user as User;
  act(() => {
    store.dispatch(connect(false));
    store.dispatch(loginSuccess({ user, auth: { idToken }, loginToken: null, timestamp: 0 }));
  });
  expect(countQuestions()).toBe(1);
  jest.advanceTimersByTime(1000);
  act(() => void store.dispatch(connect(true)));
  expect(countQuestions()).toBe(2);
});

test('a fetch draws only the card of a voucher that has changed', () => {
  const { store, fetched } = open();
  const drawings = jest.spyOn(offerState, 'getOfferState');
  act(() => void store.dispatch(fetched(trivoVoucher('A'), trivoVoucher('B', { status: 'REVOKED' }))));
  expect(drawings.mock.calls.map(([, { voucherCode }]) => voucherCode)).toEqual(['B']);
});
