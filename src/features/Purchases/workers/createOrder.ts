import { call, put, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { type CreateOrderInput, travelerCard } from '@/features/BuyTicket/rules/order';
import { getOrderPayload } from '@/features/BuyTicket/state/basketSelectors';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { createOrderFailure, createOrderPending, createOrderSuccess } from '../state/purchases/actions';
import { askSales, needsLogin, notSignedIn } from './askSales';
import { mergeReceivablesSaga } from './receivables';

const type = ErrorTypes.SALES_CREATE_ORDER_ERROR;

const confirmFailedOrder = () =>
  AlertPromise(
    translate('checkout.orderError.alertTitle'),
    translate('checkout.orderError.alertDescription'),
    [{ text: translate('checkout.orderError.alertBtnOk'), value: 'ok' }],
    { cancelable: false },
  );

/** Only a car park's ticket goes on a travel card. */
const withoutCardsOnTickets = (input: CreateOrderInput): CreateOrderInput => ({
  ...input,
  items: input.items.map((item) =>
    item.travelerCard && !item.stalloType ? { ...item, travelerCard: travelerCard('') } : item,
  ),
});

function* orderBasket() {
  if (!(yield* select(isAuthenticated))) throw notSignedIn(type, 'User not authenticated');
  // Before the token, which may take a while: what is ordered is what the traveller saw.
  const input = yield* select(getOrderPayload);
  if (!input) throw notSignedIn(type, 'User information not found');

  return yield* askSales(
    (_, { jwt }) => salesApi.orders.create(withoutCardsOnTickets(input), input.language, jwt),
    { type, ifLate: 'Timeout error', ifEmpty: 'No data in response', showLoginNeededAlert: true },
  );
}

export function* createOrderSaga() {
  yield* put(createOrderPending());
  try {
    const { order, receivables } = yield* orderBasket();
    yield* mergeReceivablesSaga({ receivables });
    yield* put(createOrderSuccess({ order: { ...order, orderedAt: Date.now() } }));
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (!needsLogin(error)) yield* call(confirmFailedOrder);
    yield* put(createOrderFailure(error));
    if (needsLogin(error)) yield* put(navigate(TicketingRoutes.ProductSelection));
  }
}
