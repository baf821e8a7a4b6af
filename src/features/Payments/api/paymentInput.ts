import { getIngenicoReturnDeeplink } from '@/config/settings';
import type { CardDetails, SelectedPaymentMethod } from '../records';
import { unMaskField, unmaskHolderName } from '../rules/cardFields';
import { BANK_APP_PRODUCT_ID } from '../rules/paymentProducts';
import { ingenicoClient } from './ingenicoClient';

const redirectionData = () => ({ returnUrl: getIngenicoReturnDeeplink() });

const byCard = (input: object, skipAuthentication?: boolean) => ({
  cardPaymentMethodSpecificInput: {
    authorizationMode: 'SALE',
    ...input,
    transactionChannel: 'ECOMMERCE',
    threeDSecure: {
      challengeIndicator: 'no-preference',
      authenticationFlow: 'browser',
      challengeCanvasSize: 'full-screen',
      skipAuthentication,
      redirectionData: redirectionData(),
    },
  },
});

/** What a request says of the way to pay. Nothing for a card that is neither saved nor typed. */
export async function composePaymentInput(
  { paymentProduct, savedPaymentMethod }: SelectedPaymentMethod,
  cardDetails?: CardDetails,
): Promise<object | undefined> {
  const paymentProductId = paymentProduct?.id;
  if (paymentProductId === BANK_APP_PRODUCT_ID) return byCard({ paymentProductId });
  if (paymentProduct?.paymentMethod === 'redirect')
    return { redirectPaymentMethodSpecificInput: { paymentProductId, redirectionData: redirectionData() } };

  const token = savedPaymentMethod?.token;
  if (token) {
    const recurring = { isRecurring: true, recurringPaymentSequenceIndicator: 'recurring' };
    return byCard({ tokenize: true, token, ...recurring, paymentProductId }, true);
  }

  if (!cardDetails) return undefined;
  const { cardNumber, cvc, expiryDate, cardHolderName, tokenize } = cardDetails;
  const { encryptedFields } = await ingenicoClient.utils.encryptPaymentData({
    cardNumber: unMaskField(cardNumber),
    cvc: unMaskField(cvc),
    expiryDate: unMaskField(expiryDate),
    cardHolderName: unmaskHolderName(cardHolderName),
    tokenize,
  });
  return { encryptedCustomerInput: encryptedFields, ...byCard({ tokenize, paymentProductId }, false) };
}
