import {
  choose,
  isCreation,
  logInAs,
  network,
  openCheckout,
  payByNewCard,
  products,
  send,
  startApp,
  typedCard,
} from '@catalogue/paymentKit';
import type { Tab } from '@catalogue/sessionKit';
import { getIngenicoReturnDeeplink } from '@/config/settings';
import { checkout } from '@/features/BuyTicket/state/actions';
import * as device from '@/platform/device';
import { network as connection } from '@/platform/network';
import { allPayments } from '../../../../sandbox/payments/ledger';
import { travellers } from '../../../../sandbox/profile/travellers';
import { allOrders } from '../../../../sandbox/sales/orderBook';

/* What the request says. How a creation ends is tried with the checkout, which starts it. */

let tab: Tab;

const lastRequest = () => JSON.parse(network.sent.findLast(isCreation)?.body ?? '{}');

const redirectionData = { returnUrl: getIngenicoReturnDeeplink() };
const byCard = (input: object, threeDSecure?: object) => ({
  cardPaymentMethodSpecificInput: {
    authorizationMode: 'SALE',
    transactionChannel: 'ECOMMERCE',
    ...input,
    threeDSecure: {
      challengeIndicator: 'no-preference',
      authenticationFlow: 'browser',
      challengeCanvasSize: 'full-screen',
      redirectionData,
      ...threeDSecure,
    },
  },
});

beforeEach(async () => {
  jest.spyOn(connection, 'ipAddress').mockResolvedValue('192.0.2.7');
  jest.spyOn(device, 'userAgent').mockResolvedValue('A browser');
  jest.spyOn(device, 'windowSize').mockReturnValue({ width: 375, height: 812.7 });
  tab = await logInAs(await startApp(), travellers.withoutCard);
});

test('names order, customer and phone', async () => {
  await payByNewCard(tab);
  const [order] = allOrders();
  const { id, email } = travellers.withoutCard;
  expect(lastRequest().fraudFields).toEqual({ customerIpAddress: '192.0.2.7' });
  expect(lastRequest().order).toMatchObject({
    amountOfMoney: { currencyCode: 'EUR', amount: order?.cents },
    references: { merchantReference: order?.referenceForPayment },
    shipping: { emailAddress: email },
    customer: {
      merchantCustomerId: id,
      account: { authentication: { utcTimestamp: '203104091000' } },
      personalInformation: {
        name: { title: 'Mr.', firstName: 'Tavin', surname: 'Brenmoor' },
        dateOfBirth: '19880302',
        gender: 'male',
      },
      device: { browserData: { screenHeight: '812', screenWidth: '375' }, userAgent: 'A browser' },
      // The order's own ticket is no earlier purchase.
      isPreviousCustomer: false,
    },
  });
});

test('goes out although the phone does not tell its address', async () => {
  jest.mocked(connection.ipAddress).mockRejectedValue(new Error('No interface'));
  await payByNewCard(tab);
  expect(allPayments()).toMatchObject([{ status: 'CAPTURED' }]);
});

const saved = { tokenize: true, token: expect.any(String), isRecurring: true };

test.each([
  {
    way: 'saved card',
    input: byCard(
      { ...saved, recurringPaymentSequenceIndicator: 'recurring', paymentProductId: 1 },
      { skipAuthentication: true },
    ),
  },
  {
    way: 'new card',
    product: products.card,
    input: {
      encryptedCustomerInput: expect.any(String),
      ...byCard({ tokenize: false, paymentProductId: 1 }, { skipAuthentication: false }),
    },
  },
  { way: 'bank app', product: products.bankApp, input: byCard({ paymentProductId: 3012 }) },
  {
    way: 'redirect method',
    product: products.redirect,
    input: { redirectPaymentMethodSpecificInput: { paymentProductId: 841, redirectionData } },
  },
])('says of a $way no more than is its own', async ({ product, input }) => {
  await payByNewCard(tab);
  await openCheckout(tab);
  if (product) choose(tab, product);
  await send(tab, checkout({ cardDetails: { ...typedCard(), tokenize: false } }));

  const { order, fraudFields, ...rest } = lastRequest();
  expect(rest).toEqual(input);
  const isByCard = product !== products.redirect;
  expect('device' in order.customer).toBe(isByCard);
  expect(order.customer.isPreviousCustomer).toBe(isByCard || undefined);
});
