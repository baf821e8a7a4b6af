import { select } from 'typed-redux-saga';
import { getIngenicoRequestTimeoutInterval } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import type { User } from '@/features/MyOrvel/records';
import { getLastLoginTimestamp } from '@/features/MyOrvel/state/profile/selectors';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import type { Order } from '@/features/Sales/records/orders';
import { userAgent } from '@/platform/device';
import { network } from '@/platform/network';
import { inTime } from '@/store/inTime';
import { composePaymentInput } from '../api/paymentInput';
import { composePaymentOrderData } from '../api/paymentOrder';
import type { CardDetails, SelectedPaymentMethod } from '../records';

/** The payment does not depend on it. */
const ifTold = async (answer: Promise<string | null>) => (await answer.catch(() => null)) ?? undefined;

/** The request that creates a payment; nothing when the method allows none. */
export function* composeDataForCreatePaymentRequest(
  order: Order,
  user: User,
  selectedPaymentMethod: SelectedPaymentMethod,
  cardDetails?: CardDetails,
) {
  const [input, agent, ipAddress] = yield* inTime(
    () =>
      Promise.all([
        composePaymentInput(selectedPaymentMethod, cardDetails),
        ifTold(userAgent()),
        ifTold(network.ipAddress()),
      ]),
    {
      type: ErrorTypes.PAYMENTS_CREATE_PAYMENT_ERROR,
      timeoutMs: getIngenicoRequestTimeoutInterval(),
    },
  );
  // The order's own tickets are here before they are paid.
  const boughtBefore = (yield* select(getReceivables)).filter(({ orderId }) => orderId !== order.id);
  const orderData = composePaymentOrderData({
    currentOrder: order,
    selectedPaymentMethod,
    user,
    loginTimestamp: yield* select(getLastLoginTimestamp),
    isPreviousCustomer: boughtBefore.length > 0,
    userAgent: agent,
    ipAddress,
  });
  return input && { ...orderData, ...input };
}
