import { call, put, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { type CreateOrderInput, travelerCard } from '@/features/BuyTicket/rules/order';
import { getOrderPayload, getTrivoVoucherOrderPayload } from '@/features/BuyTicket/state/basketSelectors';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import { orderVouchersSaga } from '@/features/Trivo/workers/orderVouchers';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { RootState } from '@/store/state';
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

/** Before the token, which may take a while: what is ordered is what the traveller saw. */
function* readBasket<Input>(getInput: (state: RootState) => Input | null) {
  if (!(yield* select(isAuthenticated))) throw notSignedIn(type, 'User not authenticated');
  const input = yield* select(getInput);
  if (!input) throw notSignedIn(type, 'User information not found');
  return input;
}

function* orderTickets() {
  const input = yield* readBasket(getOrderPayload);
  const { order, receivables } = yield* askSales(
    (_, { jwt }) => salesApi.orders.create(withoutCardsOnTickets(input), input.language, jwt),
    { type, ifLate: 'Timeout error', ifEmpty: 'No data in response', showLoginNeededAlert: true },
  );
  yield* mergeReceivablesSaga({ receivables });
  yield* put(createOrderSuccess({ order: { ...order, orderedAt: Date.now() } }));
}

export function* createOrderSaga() {
  yield* put(createOrderPending());
  try {
    if (yield* select(isBuyingWithVouchers))
      yield* call(orderVouchersSaga, yield* readBasket(getTrivoVoucherOrderPayload));
    else yield* orderTickets();
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (!needsLogin(error)) yield* call(confirmFailedOrder);
    yield* put(createOrderFailure(error));
    if (needsLogin(error)) yield* put(navigate(TicketingRoutes.ProductSelection));
  }
}
