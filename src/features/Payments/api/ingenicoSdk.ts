import { isIngenicoAppIdentifier, isIngenicoProductionMode } from '@/config/settings';
import { paymentSdk } from '@/services/paymentSdk';
import { convertAmountValue, parseAccountsOnFiles } from '@/services/paymentSdk/platformForms';
import type { CardData } from '@/services/paymentSdk/types';
import { readList } from '@/utils/read';
import type { PaymentProduct, PaymentSession } from '../records';
import { askSdk, IngenicoError, IngenicoErrorTypes } from '../rules/IngenicoError';
import { readProduct } from './readProducts';

const productFailure = {
  message: 'Ingenico SDK returns error while getting PaymentProduct with details',
  errorType: IngenicoErrorTypes.PAYMENT_PRODUCT,
};

/** Nothing when the provider gives no details. */
const getPaymentProductById = async (id: number): Promise<PaymentProduct | undefined> =>
  readProduct(await askSdk(() => paymentSdk.getPaymentProductById(String(id)), productFailure));

const getPaymentProducts = async (): Promise<PaymentProduct[]> =>
  readList(await askSdk(() => paymentSdk.getPaymentProducts(), productFailure), readProduct);

const getAccountsOnFile = (): Promise<unknown[]> =>
  askSdk(async () => parseAccountsOnFiles(await paymentSdk.getAccountsOnFile()), {
    message: 'Ingenico SDK returns error while getting accountsOnFile',
    errorType: IngenicoErrorTypes.ACCOUNTS_ON_FILE,
  });

type Context = { /** In cents. */ amountValue?: number; isRecurring?: boolean };

function setPaymentContext({ amountValue, isRecurring = false }: Context): void {
  if (!amountValue) {
    throw new IngenicoError({
      message: '"AmountValue" for setPaymentContext method should not be empty or undefined',
      errorType: IngenicoErrorTypes.PAYMENT_CONTEXT,
    });
  }
  paymentSdk.setPaymentContext({ isRecurring, amountValue: convertAmountValue(amountValue) });
}

function setSessionParams(session: PaymentSession): true {
  const { clientSessionId, customerId, clientApiUrl, assetUrl, region } = session;
  if (![clientSessionId, customerId, clientApiUrl, assetUrl, region].every(Boolean)) {
    throw new IngenicoError({
      message:
        'sessionParams are not correct, check response of Ingenico proxy "createPaymentSession" request',
      errorType: IngenicoErrorTypes.SET_SESSION_PARAMS,
    });
  }
  paymentSdk.setSessionParams({
    ...session,
    isProductionMode: isIngenicoProductionMode(),
    applicationIdentifier: isIngenicoAppIdentifier(),
  });
  return true;
}

/** The provider's SDK, with its answers read and its failures named. */
export const ingenicoSdk = {
  getPaymentProductById,
  getPaymentProducts,
  getAccountsOnFile,
  setPaymentContext,
  setSessionParams,
};

export const encryptPaymentData = (card: CardData): Promise<{ encryptedFields: string }> =>
  askSdk(() => paymentSdk.getEncryptedData(card), {
    message: 'Ingenico SDK returns error when get Encrypted data',
    errorType: IngenicoErrorTypes.ENCRYPT_DATA,
  });
