import { getBFFApiKey, getPaymentProxyHost } from '@/config/secretSettings';
import { getIngenicoRequestTimeoutInterval } from '@/config/settings';
import { uncached } from '@/platform/network/uncached';
import { fetchAgain } from '@/utils/fetchAgain';
import { letGoAfter } from '@/utils/letGoAfter';
import { appendQueryString } from '@/utils/queryString';
import { readFields, readList, readText } from '@/utils/read';
import type { CreatePaymentResponse, Payment, PaymentProduct, PaymentSession } from '../records';
import { IngenicoError } from '../rules/IngenicoError';
import { ingenicoSdk } from './ingenicoSdk';
import { readCreation, readErrors, readPayment, readSession } from './readPayments';
import { readProduct } from './readProducts';

/** With a body it is a POST. No cache may keep an answer: it holds tokens, and an old status is a wrong one. */
const optionsFor = (body?: object): RequestInit => ({
  ...uncached,
  method: body ? 'POST' : 'GET',
  headers: {
    ...uncached.headers,
    Accept: 'application/json',
    'Content-Type': 'application/json',
    'X-API-KEY': getBFFApiKey() ?? '',
  },
  body: body && JSON.stringify(body),
});

const addressOf = (path: string) => `${getPaymentProxyHost()}${path}`;

/** For all but a payment. That goes for a session, too: one that nobody uses ends by itself. */
const send = (path: string, body?: object) =>
  letGoAfter(getIngenicoRequestTimeoutInterval() + 1000, (signal) =>
    fetchAgain(addressOf(path), { ...optionsFor(body), signal }),
  );

/** Whatever the HTTP status. The parser's own message would quote the answer, and a token with it. */
const jsonOf = (response: Pick<Response, 'json'>): Promise<unknown> =>
  response.json().catch(() => {
    throw new Error('The payment proxy answered no JSON');
  });

const ask = async (path: string) => jsonOf(await send(path));

async function askProducts(path: string, assetUrl?: string): Promise<{ paymentProducts: PaymentProduct[] }> {
  const { paymentProducts } = readFields(await ask(path));
  if (!Array.isArray(paymentProducts)) throw new Error('The payment proxy answered no products');
  return { paymentProducts: readList(paymentProducts, (product) => readProduct(product, assetUrl)) };
}

async function getPaymentProducts(session?: PaymentSession | null) {
  if (!session?.assetUrl) throw new Error('No valid session provided to Ingenico.api.paymentProducts.get');
  return askProducts('payments/products', session.assetUrl);
}

/** The ways to pay on a hosted page, which belong to no session. */
const getDirectPaymentProducts = () => askProducts('payments/direct/products');

const messageOf = (failure: unknown) => readText(readFields(failure).message);

/** The SDK works within the new session at once. An answer that is no session rejects with a mere text. */
async function createPaymentSession({ tokens }: { tokens: readonly string[] }): Promise<PaymentSession> {
  const response = await send('payments/session', { tokens }).catch((error) => {
    throw new IngenicoError({ message: messageOf(error), error });
  });
  try {
    const session = readSession(await jsonOf(response));
    ingenicoSdk.setSessionParams(session);
    return session;
  } catch (failure) {
    throw messageOf(failure);
  }
}

/**
 * An answer with `errors` says that this request has taken nothing: but it may be the repetition of one that has, and in
 * an outage nobody can tell. When it rejects, or has neither `errors` nor `payment`, a card may have been charged.
 */
async function createPayment(request: object): Promise<CreatePaymentResponse> {
  const response = await fetch(addressOf('payments'), optionsFor(request));
  return { ...readCreation(await jsonOf(response)), isOutage: response.status >= 500 || undefined };
}

/** An answer that is neither a payment nor a refusal rejects. */
async function getPaymentStatus(query: { paymentId: string }): Promise<Payment | { errors: unknown[] }> {
  const answer = await ask(appendQueryString('payments', query));
  const errors = readErrors(answer);
  if (errors) return { errors };
  const payment = readPayment(answer);
  if (payment) return payment;
  throw new IngenicoError({ message: 'Ingenico proxy backend return error for "getPaymentStatus" request' });
}

/** What became of a payment on a hosted page: "SUCCESS", "FAILED", or something that says neither. */
async function getHostedCheckoutStatus(query: { paymentId: string }): Promise<{ status?: string }> {
  const response = await send('payments/direct/info', query);
  if (response.status > 201) {
    throw Object.assign(new Error('The payment proxy gave no status'), { status: response.status });
  }
  return { status: readText(readFields(await jsonOf(response)).status) };
}

/** The operator's service in front of the provider. */
export const ingenicoProxy = {
  paymentProducts: { get: getPaymentProducts, getDirect: getDirectPaymentProducts },
  session: { create: createPaymentSession },
  payment: { create: createPayment, get: getPaymentStatus },
  getHostedCheckoutStatus,
};
