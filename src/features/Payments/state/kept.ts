import { paymentSecrets } from '@/platform/secureStore';
import { apartIn, type Kept, personal, recordOf, whole } from '@/store/kept';
import { hasMembers, isFlag, isListOf, isNumber, isText, orNull } from '@/utils/checks';
import type { MerchantAction, Payment, PaymentProduct, PaymentSession, SavedPaymentMethod } from '../records';
import type { PaymentsState } from './reducer';

const isSavedMethod = hasMembers<SavedPaymentMethod>({
  id: isText,
  isEnabled: isFlag,
  paymentProductId: isNumber,
  lastUsedAt: isNumber,
  customer: hasMembers({ id: isText }),
});
const isProduct = hasMembers<PaymentProduct>({
  id: isNumber,
  displayHints: hasMembers({ label: isText, displayOrder: isNumber }),
  fields: isListOf(hasMembers({ id: isText })),
});
const isSession = hasMembers<PaymentSession>({ clientSessionId: isText, invalidTokens: isListOf(isText) });

/** Payments and saved methods outlast a logout: the traveller finds them again at the next login. */
export const keptOfPayments: Kept<PaymentsState> = {
  data: recordOf(hasMembers<Payment>({ id: isText, status: isText })),
  merchantActions: recordOf(hasMembers<MerchantAction>({ actionType: isText })),
  savedPaymentMethods: recordOf(isSavedMethod),
  tokens: apartIn(paymentSecrets, recordOf(isText)),
  paymentProducts: recordOf(isProduct),
  allowedPaymentProducts: whole(isListOf(isNumber)),
  paymentSession: personal(apartIn(paymentSecrets, whole(orNull(isSession)))),
  // Beside its session: each tab of a browser has its own.
  sessionExpirationTimestamp: personal(apartIn(paymentSecrets, whole(orNull(isNumber)))),
};
