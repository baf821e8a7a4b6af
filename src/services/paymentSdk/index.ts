import { appendQueryString } from '@/utils/queryString';
import { readFields } from '@/utils/read';
import { encipherCard } from './encipherCard';
import { isSoundInput } from './inputs';
import type { PaymentContext, PaymentSdk, SessionParams } from './types';

let session: SessionParams | undefined;
let context: PaymentContext | undefined;

function sessionSet(): SessionParams {
  if (!session) throw new Error('No session is set');
  return session;
}

async function askProvider(path: string): Promise<unknown> {
  const { clientApiUrl, customerId, clientSessionId } = sessionSet();
  if (!context) throw new Error('No payment context is set');
  const address = appendQueryString(`${clientApiUrl}/${encodeURIComponent(customerId)}/${path}`, {
    amount: context.amountValue,
    isRecurring: context.isRecurring,
  });
  const response = await fetch(address, { headers: { 'X-Session': clientSessionId } });
  if (!response.ok) throw new Error(`The provider answered ${response.status}`);
  return response.json();
}

/** The development SDK, which talks to the sandbox's provider. A real one replaces this file. */
export const paymentSdk: PaymentSdk = {
  setSessionParams: (params) => {
    session = params;
  },
  setPaymentContext: (wanted) => {
    context = wanted;
  },
  getPaymentProductById: (id) => askProvider(`products/${encodeURIComponent(id)}`),
  getPaymentProducts: async () => readFields(await askProvider('products')).paymentProducts,
  getAccountsOnFile: async () => {
    const { accountsOnFile } = readFields(await askProvider('accounts'));
    return Array.isArray(accountsOnFile) ? accountsOnFile : [];
  },
  getEncryptedData: async (card) => ({ encryptedFields: encipherCard(card, sessionSet()) }),
  validateInput: async (input) => ({ isValid: isSoundInput(input) }),
};
