/*
 * Turns a request's body into a payment in the ledger and a 201 answer, or into a refusal. The
 * wish is read first and the card next, and the ledger is touched only once both are in order, so
 * a body that is turned down opens no payment. Refusals met on that way are thrown as ready
 * Response objects, which the caller has to catch and send. After that, the product and the kind
 * of card decide whether the payment waits for the traveller or goes to the bank at once.
 */
import { isRecord } from '../service';
import { situations } from '../situations';
import { askBank } from './bank';
import { cardOfToken, readNewCard, saveCard } from './cards';
import { endPayment, openPayment, type Payment } from './ledger';
import { problem, problemOf } from './problems';
import { type Product, productWithId } from './products';
import { bankAppLinkOf, writePayment } from './writePayment';

/** What stands at "order.references.descriptor", say. */
const at = (value: unknown, path: string): unknown =>
  path.split('.').reduce((inner, name) => (isRecord(inner) ? inner[name] : undefined), value);

const invalid = (path: string) => problem('INVALID_VALUE', `${path} is missing or not valid.`);

function textAt(body: unknown, path: string): string {
  const text = at(body, path);
  if (typeof text !== 'string' || !text) throw invalid(path);
  return text;
}

const byCard = 'cardPaymentMethodSpecificInput';
const byRedirect = 'redirectPaymentMethodSpecificInput';

function readWish(body: unknown) {
  const input = at(body, byCard) ? byCard : byRedirect;
  const product = productWithId(at(body, `${input}.paymentProductId`));
  // Ids are compared strictly, so "1" as text finds no product. The input's name must also start
  // with the product's method: 840 is a 'redirect' product, and is refused within the card input.
  if (!product || !input.startsWith(product.paymentMethod)) throw invalid(`${input}.paymentProductId`);
  const amount = at(body, 'order.amountOfMoney.amount');
  // Number.isInteger turns down text as well, so "1250" is refused just like 12.5 or 0.
  if (!Number.isInteger(amount) || Number(amount) <= 0) throw invalid('order.amountOfMoney.amount');
  const redirection = input === byCard ? `${byCard}.threeDSecure` : byRedirect;
  const wish = {
    merchantReference: textAt(body, 'order.references.merchantReference'),
    amount: Number(amount),
    currencyCode: textAt(body, 'order.amountOfMoney.currencyCode'),
    paymentProductId: product.id,
    returnUrl: textAt(body, `${redirection}.redirectionData.returnUrl`),
  };
  return { product, wish };
}

/** The card that is to be charged, saved or typed, with its token if it has or gets one. */
function readCard(body: unknown, product: Product) {
  // A token that is null or empty still counts as given: textAt refuses it, and the typed card is
  // not tried instead.
  if (at(body, `${byCard}.token`) !== undefined) {
    const token = textAt(body, `${byCard}.token`);
    const card = cardOfToken(token);
    if (!card) throw problem('UNKNOWN_TOKEN', 'The token is not known, or its card has expired.', 404);
    return { ...card, token, isNewToken: false };
  }
  const card = readNewCard(textAt(body, 'encryptedCustomerInput'), product);
  const isNewToken = at(body, `${byCard}.tokenize`) === true;
  // The card is saved before its payment is opened, so this happens even if that payment is then
  // refused.
  return { ...card, token: isNewToken ? saveCard(card) : undefined, isNewToken };
}

type Output = { merchantAction?: object; creationOutput?: object };

function created(payment: Payment, { merchantAction, ...more }: Output, spareAction?: object) {
  // JSON leaves out an undefined merchantAction. The spare action shows only under 'always': a
  // plain card then gets a link to its page, where it would usually get no action.
  const wanted = { usual: merchantAction, missing: undefined, always: merchantAction ?? spareAction };
  const answer = { ...more, merchantAction: wanted[situations.nextStep], payment: writePayment(payment) };
  return Response.json(answer, { status: 201 });
}

/** The provider may name the payment that has come to nothing, or not. */
function refused(payment: Payment) {
  const answer = problemOf('NOT_AUTHORISED', 'The bank has refused the payment.', 402);
  const isNamed = situations.payment !== 'refusedUnnamed';
  return Response.json({ ...answer, ...(isNamed && { payment: writePayment(payment) }) }, { status: 402 });
}

/** `provider` is the host of the pages. A request that is not in order throws its refusal. */
export function createPayment(body: unknown, provider: string): Response {
  const { product, wish } = readWish(body);
  const toPage = ({ id }: Payment) => ({
    actionType: 'REDIRECT',
    redirectData: { redirectURL: `${provider}/pay/${id}` },
  });

  // Without masks there is no card to read, and the payment is left waiting. Product 3012 is of
  // the 'card' method and gets the link into its bank app; 841 gets the page.
  if (!product.masks) {
    const payment = openPayment(wish);
    const toApp = {
      actionType: 'SHOW_FORM',
      showData: [{ key: 'URLINTENT', value: bankAppLinkOf(payment) }],
    };
    return created(payment, { merchantAction: product.paymentMethod === 'card' ? toApp : toPage(payment) });
  }

  const { onFile, kind, token, isNewToken } = readCard(body, product);
  const payment = openPayment({ ...wish, card: onFile, token });
  const creationOutput = { isNewToken, token };
  // Left as REDIRECTED, to be ended from its page. Only a skipAuthentication of exactly true sends
  // such a card straight on to the bank.
  if (kind === 'confirmed' && at(body, `${byCard}.threeDSecure.skipAuthentication`) !== true) {
    return created(payment, { creationOutput, merchantAction: toPage(payment) });
  }

  if (kind === 'refused') endPayment(payment, 'REJECTED');
  else askBank(payment);
  // The outcome is read back from the payment, which endPayment changes in place. Any status but
  // REJECTED is answered as created.
  return payment.status === 'REJECTED'
    ? refused(payment)
    : created(payment, { creationOutput }, toPage(payment));
}

/** For a request that has come again, since the connection broke before the first answer was there. */
export const refuseRepetition = () =>
  problem('DUPLICATE_REQUEST', 'There is a payment with this merchantReference.', 409);
