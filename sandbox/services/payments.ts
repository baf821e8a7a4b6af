import { cardOfToken, resetCards } from '../payments/cards';
import { createPayment, refuseRepetition } from '../payments/createPayment';
import { hostedStatusOf, writeHostedProducts } from '../payments/hosted';
import { allPayments, paymentWithId, paymentWithMac, resetLedger } from '../payments/ledger';
import { onTheWayBack, problem } from '../payments/problems';
import { writeProducts } from '../payments/products';
import { openSession, providerOf } from '../payments/sessions';
import { testCards } from '../payments/testCards';
import { writePayment } from '../payments/writePayment';
import { type Asked, isRecord, readJson, type Service } from '../service';
import { situations } from '../situations';

const withKey = (answer: Service['requests'][string]) => (request: Request, asked: Asked) =>
  request.headers.get('X-API-KEY') ? answer(request, asked) : problem('NO_KEY', 'The key is missing.', 401);

/** The operator's proxy in front of the payment provider, whose own host is the service "provider". */
export const service: Service = {
  name: 'payments',
  requests: {
    // For the control page and the journeys: all payments, the oldest first.
    'GET /': () => Response.json(allPayments()),
    'GET /test-cards': () => Response.json(testCards),
    'GET /payments/products': withKey(() => Response.json(writeProducts())),
    'POST /payments/session': withKey(async (request) => {
      const body = await readJson(request);
      if (!isRecord(body) || !Array.isArray(body.tokens))
        return problem('INVALID_VALUE', 'tokens is missing.');
      const invalidTokens = body.tokens.filter((token) => !cardOfToken(token));
      return Response.json({ ...openSession(request), ...(invalidTokens.length > 0 && { invalidTokens }) });
    }),
    'POST /payments': withKey(async (request) => {
      if (situations.payment === 'requestLost') return Response.error();
      const answer = createPayment(await readJson(request), providerOf(request));
      return situations.payment === 'sentTwice'
        ? refuseRepetition()
        : onTheWayBack(situations.payment, answer);
    }),
    'GET /payments': withKey((_request, { query }) => {
      if (situations.paymentStatus === 'refused') return problem('UNAVAILABLE', 'Try again later.', 503);
      const payment = paymentWithId(query.get('paymentId') ?? '');
      if (!payment) return problem('UNKNOWN_PAYMENT_ID', 'There is no such payment.', 404);
      return onTheWayBack(situations.paymentStatus, Response.json(writePayment(payment)));
    }),
    'GET /payments/direct/products': withKey((request) =>
      Response.json({ paymentProducts: writeHostedProducts(providerOf(request)) }),
    ),
    'POST /payments/direct/info': withKey(async (request) => {
      if (situations.paymentStatus === 'refused') return problem('UNAVAILABLE', 'Try again later.', 503);
      const body = await readJson(request);
      const payment = paymentWithMac(isRecord(body) && body.paymentId);
      if (!payment) return problem('UNKNOWN_PAYMENT_ID', 'There is no such hosted checkout.', 404);
      return onTheWayBack(situations.paymentStatus, Response.json({ status: hostedStatusOf(payment) }));
    }),
  },
  reset: () => {
    resetLedger();
    resetCards();
  },
};
