import { join } from 'node:path';
import { askBank } from '../payments/bank';
import { endPayment, isWaiting, type Payment, paymentWithId } from '../payments/ledger';
import { cancelPage, payPage, unknownPaymentPage } from '../payments/pages';
import { problem } from '../payments/problems';
import { productWithId, writeProduct, writeProducts } from '../payments/products';
import { isSession, providerOf } from '../payments/sessions';
import { bankAppLinkOf } from '../payments/writePayment';
import { type Asked, fileAnswer, leadTo, type Service } from '../service';

const folder = join(__dirname, '../payments');

const cancelPath = '/ncol/prod/Order_Cancel_UTF8.asp';

/** What the SDK asks, within its session and for an amount. */
const forSdk =
  (answer: (asked: Asked) => object) =>
  (request: Request, asked: Asked): Response => {
    if (!isSession(asked.parts.customerId ?? '', request.headers.get('X-Session'))) {
      return problem('ACCESS_DENIED', 'The session is not known, or has ended.', 403);
    }
    if (!/^[1-9]\d*$/.test(asked.query.get('amount') ?? ''))
      return problem('INVALID_VALUE', 'amount is not valid.');
    return Response.json(answer(asked));
  };

function productNamed({ parts }: Asked) {
  const product = productWithId(Number(parts.id));
  if (!product) throw problem('UNKNOWN_PRODUCT_ID', 'There is no such product.', 404);
  return product;
}

/**
 * A button of a payment's page, which leads to the next address. Whoever is no page is told that address: the control
 * page, say, which plays the bank app.
 */
const onPage =
  (act: (payment: Payment, request: Request) => string | undefined) =>
  (request: Request, { parts }: Asked): Response => {
    const payment = paymentWithId(parts.id ?? '');
    if (!payment) return problem('UNKNOWN_PAYMENT_ID', 'There is no such payment.', 404);
    const address = act(payment, request);
    const isPage = request.headers.get('Accept')?.includes('text/html');
    return address && isPage ? leadTo(address) : Response.json({ address });
  };

function backToApp({ returnUrl, returnMac, id }: Payment): string {
  const address = new URL(returnUrl);
  if (returnMac) address.searchParams.set('RETURNMAC', returnMac);
  address.searchParams.set(returnMac ? 'hostedCheckoutId' : 'paymentId', id);
  return address.href;
}

/** The payment provider's own host: what its SDK asks, and the pages on which a traveller pays. */
export const service: Service = {
  name: 'provider',
  requests: {
    'GET /client/:customerId/products': forSdk(writeProducts),
    'GET /client/:customerId/products/:id': forSdk((asked) => writeProduct(productNamed(asked))),
    // Saved cards are known by their tokens alone.
    'GET /client/:customerId/accounts': forSdk(() => ({ accountsOnFile: [] })),
    'GET /assets/logos/:id.png': (_request, asked) =>
      fileAnswer(join(folder, 'logos', `${productNamed(asked).id}.png`), 'image/png'),
    'GET /assets/page.js': () => fileAnswer(join(folder, 'page.js'), 'text/javascript; charset=utf-8'),

    'GET /pay/:id': (_request, { parts }) => {
      const payment = paymentWithId(parts.id ?? '');
      if (!payment) return unknownPaymentPage();
      return isWaiting(payment) ? payPage(payment) : leadTo(backToApp(payment));
    },
    // The first two are also the buttons of the bank app.
    'POST /pay/:id/confirm': onPage((payment) => {
      askBank(payment);
      return backToApp(payment);
    }),
    'POST /pay/:id/cancel': onPage((payment, request) => {
      endPayment(payment, 'CANCELLED');
      return payment.status === 'CANCELLED' ? `${providerOf(request)}${cancelPath}` : backToApp(payment);
    }),
    'POST /pay/:id/bankApp': onPage(bankAppLinkOf),
    'POST /pay/:id/wait': onPage((payment) => (isWaiting(payment) ? undefined : backToApp(payment))),
    [`GET ${cancelPath}`]: cancelPage,
  },
};
