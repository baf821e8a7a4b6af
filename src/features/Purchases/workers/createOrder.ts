import { call, put, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { ErrorTypes } from '@/errors/codes';
import type { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { getOrderPayload, getTrivoVoucherOrderPayload } from '@/features/BuyTicket/state/basketSelectors';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import { orderVouchersSaga } from '@/features/Trivo/workers/orderVouchers';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { RootState } from '@/store/state';
import { createOrderFailure, createOrderPending } from '../state/purchases/actions';
import { needsLogin, notSignedIn } from './askSales';
import { orderTicketsSaga } from './orderTickets';

const type = ErrorTypes.SALES_CREATE_ORDER_ERROR;

const unexplained = 'checkout.orderError.alertDescription';

const confirmFailedOrder = ({ messageKey }: OrvelError) =>
  AlertPromise(
    translate('checkout.orderError.alertTitle'),
    translate(messageKey ?? unexplained, { defaults: [{ scope: unexplained }] }),
    [{ text: translate('checkout.orderError.alertBtnOk'), value: 'ok' }],
    { cancelable: false },
  );

/** Before the token, which may take a while: what is ordered is what the traveller saw. */
function* readBasket<Input>(getInput: (state: RootState) => Input | null) {
  if (!(yield* select(isAuthenticated))) throw notSignedIn(type, 'User not authenticated');
  const input = yield* select(getInput);
  if (!input) throw notSignedIn(type, 'User information not found');
  return input;
}

export function* createOrderSaga() {
  yield* put(createOrderPending());
  try {
    if (yield* select(isBuyingWithVouchers))
      yield* call(orderVouchersSaga, yield* readBasket(getTrivoVoucherOrderPayload));
    else yield* orderTicketsSaga(yield* readBasket(getOrderPayload));
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (!needsLogin(error)) yield* call(confirmFailedOrder, error);
    yield* put(createOrderFailure(error));
    if (needsLogin(error)) yield* put(navigate(TicketingRoutes.ProductSelection));
  }
}
