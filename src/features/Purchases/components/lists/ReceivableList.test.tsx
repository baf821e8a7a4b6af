import { idTokenWith } from '@catalogue/examples/idTokens';
import { order, orderedAt, receivable } from '@catalogue/examples/orders';
import { euros } from '@catalogue/examples/quotes';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import * as icons from '@/features/BuyTicket/rules/ticketIcon';
import type { User } from '@/features/MyOrvel/records';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { loginSuccess } from '@/features/MyOrvel/state/profile/actions';
import type { Order, Receivable } from '@/features/Sales/records/orders';
import { createStore } from '@/store/root/store';
import { createOrderSuccess, setReceivables } from '../../state/purchases/actions';
import { ReceivableList } from './ReceivableList';

const actions = {
  refresh: jest.fn(),
  navigateToActivatePassTicket: jest.fn(),
  rebuyTicket: jest.fn(),
  contactSupport: jest.fn(),
};

const ticket = (id: string, changes?: Partial<Receivable>) =>
  receivable(id, id, { product: { id, name: id }, ...changes });

afterEach(() => jest.restoreAllMocks());

function openStore(...receivables: Receivable[]) {
  jest.useFakeTimers({ now: orderedAt });
  const store = createStore();
  const user = formatUserFromJWT(idTokenWith()).user as User;
  store.dispatch(loginSuccess({ user, auth: {}, loginToken: null, timestamp: 0 }));
  store.dispatch(setReceivables({ receivables }));
  return store;
}

test('a fetch draws no row anew, and a ticket that has changed only its own', () => {
  const store = openStore(ticket('A'), ticket('B'));
  const list = (isLoading: boolean) => (
    <Provider store={store}>
      <ReceivableList activeTab="VALID" isLoading={isLoading} {...actions} />
    </Provider>
  );
  const { rerender } = render(list(false));
  expect(screen.getAllByRole('header')).toHaveLength(2);

  const drawings = jest.spyOn(icons, 'getTicketIcon');
  rerender(list(true));
  expect(drawings).not.toHaveBeenCalled();
  const changed = ticket('B', { controlNumber: '7' });
  act(() => void store.dispatch(setReceivables({ receivables: [ticket('A'), changed] })));
  expect(drawings.mock.calls).toEqual([['B']]);
});

test.each<[string, Partial<Order>, RegExp]>([
  ['a free order waits for no payment', { price: euros(0) }, /^Generating your order/],
  ['a paid order that has failed promises the money back', { status: 'REIMBURSE' }, /You will be reimbursed/],
])('%s', (_, changes, told) => {
  const store = openStore(ticket('A', { status: 'PENDING' }));
  store.dispatch(createOrderSuccess({ order: order('A', changes) }));
  render(
    <Provider store={store}>
      <ReceivableList activeTab="VALID" isLoading={false} {...actions} />
    </Provider>,
  );
  expect(screen.getByText(told)).toBeOnTheScreen();
});
